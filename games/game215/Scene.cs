/*
 * Builds the scene of game 215 and wires its parts together. BuildScene lays out the slot kit
 * first, then the worlds "free" and "choose", then the panel with its help pages. The view and the
 * root come after these because the root is handed both, and Open takes the root at the end. Help
 * text and pay tables are made from the same Paytable and GameData that the game uses.
 */
using Engine;
using Games.Kit;
using Public;

namespace Game215;

/// <summary>A vase of blue and white porcelain with reels in it, and a treasure bowl that fills with coins.</summary>
public sealed class Scene : IGame
{
    public int Number => 215;

    public GameTraits Traits => new() { Bot = new("Coin"), ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(
            scene,
            Number,
            new(GameData.verticleReelCount, GameData.MostCells, ReelController.CellWidth, 54),
            boardY: -43
        );
        kit.PlaceTitle(-486, 258, 0.8f);
        kit.TakeCollectorCorner();
        kit.AddScenery();
        kit.Worlds.Curtain = Curtain.Swarm(kit, "#0c2470", "symbol_16", "symbol_04");
        var night = kit.AddWorld("free");
        night.AddMotes("#ffd890");
        // Both ships end at x 220, so speed follows from start and time: 720 units in 60 seconds
        // is 12 a second, 460 in 34 about 13.5. The larger ship is thus also the faster one.
        AddJunk(night, from: 940, -80, 120, seconds: 60);
        AddJunk(night, from: 680, -96, 190, seconds: 34);
        var dusk = kit.AddWorld("choose");
        dusk.AddMotes("#ffe8b0");
        dusk.AddRays("#ffe8a060", -170, 0, 1100);
        kit.AddCharacter("hero", -544, 210, dusk);
        var panel = kit.BuildCanvasPanel([.. Help(new(kit))]);
        var view = kit.Root.Add<GameMain>(main => (main.Kit, main.Sounds) = (kit, new(kit)));
        var game = kit.Root.Add<GameRoot>(root => (root.Panel, root.View) = (panel, view));
        // GameRoot asks its Tester for results offline without a null check, so it has to be set
        // before the game opens.
        if (GameControlPanel.OfflineMode)
            game.Tester = kit.Root.Add<Game215Tester>(tester => tester.gameRoot = game);
        kit.Open(game);
    }

    /// <summary>A ship with a lamp, which sails in behind the board again and again.</summary>
    private static void AddJunk(World lake, float from, float y, int size, float seconds)
    {
        // The lamp is a child of the ship and sized from it, so it sails along and scales with the
        // size given.
        var junk = lake.Node.AddSprite("junk", from, y, size, size, "game215").Node;
        junk.AddLight("glow", size * 0.1f, -size * 0.2f, size / 2, "#ffb050ff");
        junk.Add<TweenPosition>(sail =>
        {
            (sail.From, sail.To, sail.Duration) = (new(from, y, 0), new(220, y, 0), seconds);
            sail.Style = TweenStyle.Loop;
        });
    }

    /// <summary>
    /// The pay page takes the icons numbered below Wild, best first by what they pay on all
    /// standing reels. Wild is left out there and has a page of its own. The page texts repeat
    /// numbers such as 8, 10 and 12 free games as plain words, so a change of the rules has to be
    /// made here too.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays(
                [
                    .. Enumerable
                        .Range(0, (int)Icon.Wild)
                        .OrderByDescending(icon => Paytable.GetPayRatio((Icon)icon, GameData.verticleReelCount)),
                ],
                GameData.verticleReelCount,
                (icon, reels) => (float)Paytable.GetPayRatio((Icon)icon, reels)
            ),
            pages.Feature(
                "變幻滾輪",
                [(int)Icon.Wild],
                "六條滾輪每局各有 2 至 7 格，上方的橫向滾輪替中間四條各添一格。由最左滾輪起，相鄰的滾輪出現相同圖案即得獎，每一路各算一次。"
                    + "得獎的瓷磚會碎裂，由新圖案補上，直到不再得獎。百搭可代替蓮花以外的圖案，不會出現在第一條滾輪。"
            ),
            pages.Feature(
                "聚寶盆",
                [(int)Icon.GoldenCoin],
                "每出現一個百搭，就有一枚金幣飛進聚寶盆。聚寶盆滿了就能選金幣：三枚相同的金幣決定免費遊戲的次數與起始倍數。"
                    + "盆中的金幣依當時的押注計算，提高押注後要多收集一些才會開盆；降低押注後開盆，獎金也會變少。"
            ),
            pages.Feature(
                "免費遊戲",
                [(int)Icon.FreeGame],
                "蓮花由最左滾輪起連續出現在 4、5、6 條滾輪，得 8、10、12 次免費遊戲；免費遊戲中 3、4、5、6 條再加 8、10、12、15 次。"
                    + "每次得獎後倍數加 1，直到免費遊戲結束。"
            ),
            pages.Feature(
                "黃金圖案",
                [0, 1, 2, 3, 4],
                "押注越高，越多圖案變成黃金，獎金也越高。點一下右側的架子，就能依圖案選擇押注。"
            ),
        ];
}
