/*
 * Sets game 35 up when BuildScene is called: it registers the pace, builds a SlotScene, furnishes
 * it, and ends by opening the kit with CGame35Main. The board's view, CNormalGameMachina, is made
 * before that, because the main component is given it as its View. Both work on the same kit, and
 * the view also receives the lamps.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game35;

/// <summary>The King and the Queen of cards marry among roses: cards of one rank link arms.</summary>
public sealed class Scene : IGame
{
    public const int Game = 35;

    /// <summary>So many heart lamps hang on each side of the board.</summary>
    private const int LampRows = 3;

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        GameSpeedFactory.Register<GameSpeed_G35>(Game);
        var kit = new SlotScene(scene, Game, new(Card.Form.Columns, Card.Form.Rows, 118, 148), boardY: 14)
        {
            OfflineDeals = ["long cascade", "bonus game", "plain", "free games", "great group"],
        };
        kit.PlaceTitle(-Garden.Side, 206, 0.86f);
        kit.TakeCollectorCorner();
        Garden.Furnish(kit);
        kit.BuildPanel([.. Help(kit, new(kit))]);
        CRateBoard.AddTo(kit);
        var view = kit.Root.Add<CNormalGameMachina>(it =>
            (it.Kit, it.Lamps, it.Gaps) = (
                kit,
                [.. Enumerable.Range(0, LampRows).Select(row => AddLamps(kit, row))],
                new(kit, Garden.Side, -85)
            )
        );
        kit.Open(
            kit.Root.Add<CGame35Main>(root =>
                (root.Panel, root.View, root.m_juxGameSpeedMode) = (kit.Panel, view, EGameSpeedMode.X1)
            )
        );
    }

    /// <summary>
    /// Gives back the lit pictures, not the lamps they lie on, the left one first. They start
    /// unseen, so raising Alpha lights them. Row 0 hangs at -132 and row 2 at 132, the order from
    /// below that CLightMachina expects.
    /// </summary>
    private static Sprite[] AddLamps(SlotScene kit, int row) =>
        [
            .. ((int[])[-1, 1]).Select(side =>
            {
                var lamp = kit.Front.AddSprite("lamp", side * 311, (row - 1) * 132, atlas: kit.Bundle).Node;
                var light = lamp.AddSprite("lamp_on", atlas: kit.Bundle);
                light.Node.AddLight("glow", 0, 0, 150, "#ff80a8c0");
                light.Alpha = 0;
                return light;
            }),
        ];

    /// <summary>
    /// The rules are spelled out by hand, so a change to CResult.Least, Card.BouquetsNeeded,
    /// Card.RingsNeeded or CSingleBonus.Times has to be made in these texts too. The 121, for
    /// instance, is an ace matched exactly: 11 times 11.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(SlotScene kit, HelpPages pages) =>
        [
            page => RatePage.AddAll(page, kit),
            pages.Feature(
                "牽手",
                [2, 16, 2],
                "點數相同的牌，不分花色，有 3 張以上相鄰就牽手得獎，並留在桌上。其餘的牌重新發過，只要有新的牌加入就再發一次。"
                    + "變大的一組，會依新的張數再次全額計獎。"
            ),
            pages.Feature(
                "免費遊戲",
                [13, 27, 13],
                "第一次發牌時有 3 張以上的捧花，就獲得 3 次免費遊戲，捧花並留在桌上直到發完牌。免費遊戲照樣牽手計獎，但不再出現捧花與戒指。"
            ),
            pages.Feature(
                "良緣盛宴",
                [28, 28, 28, 28],
                "第一次發牌時有 4 枚戒指，就促成 3 對良緣；每多一枚，就多一對。燈光停在哪張牌，就贏得總押注乘以牌的點數：A 為 11，J、Q、K 為 10。"
                    + "與等候的牌完全相同時，點數再乘以自己，最高 121 倍。"
            ),
        ];
}
