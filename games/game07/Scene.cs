/*
 * Builds the game's scene and wires its parts together. BuildScene makes a SlotScene, dresses its
 * sky, fills the panel with help pages, and hangs the dial, the horoscope and the lamp ring on one
 * shared clock node. The GameView gets these parts along with the sounds and pool signs that they
 * share. Last, the panel and the view go to Game07Center, with which the kit opens.
 */
using System.Numerics;
using Engine;
using Games.Kit;
using Jux;

namespace Game07;

/// <summary>A brass clock of the heavens between the goddess of the stars and her temple.</summary>
public sealed class Scene : IGame
{
    public const int Game = 7;

    /// <summary>
    /// JackpotShow opens its title by the same text that the title was built with, so both must
    /// come from these constants.
    /// </summary>
    public const string LinePool = "連線彩金";
    public const string SevenPool = "七星彩金";

    public const string Visit = "女神降臨";

    private const string Several = "眾星齊耀";

    public static readonly Vector2 DialPlace = new(0, 22);
    public static readonly Vector2 TemplePlace = new(488, -78);

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null, MeasuredRounds = 2_000_000 };

    public void BuildScene(Node scene)
    {
        GameSpeedFactory.Register<GameSpeed_G07>(Game);
        var kit = new SlotScene(scene, Game, new(1, 1, 740, 420), DialPlace.Y);
        kit.PlaceTitle(-506, 236, 0.74f);
        kit.TakeCollectorCorner();
        Dress(kit);
        kit.BuildPanel([.. Help(kit, new(kit))]);
        var sounds = new SoundHolder(kit);
        var clock = kit.Symbols.AddNode("Clock");
        clock.AddSprite("dial", atlas: kit.Bundle);
        var sides = SlotScene.AddLayer(kit.Root, "Sides", 3);
        var seven = new PoolSign(sides, kit, "planet", SevenPool, 508, 228);
        // In the order of Jackpot: index 0 is the line pool, index 1 the seven pool. The second is
        // made beforehand because VisitStars needs its node.
        PoolSign[] pools = [new(sides, kit, "comet", LinePool, 508, 98), seven];
        PoolBet.Create(kit, sides, 508, 32, 17, 200);
        var view = kit.Root.Add<GameView>(show =>
        {
            (show.Kit, show.Sounds, show.Pools) = (kit, sounds, pools);
            (show.Dial, show.Horoscope) = (new(clock, kit), Horoscope.Create(clock, kit.Bundle));
            (show.Ring, show.WinSign) = (LampRing.Create(clock, kit.Bundle), new(kit));
            show.Temple = Temple.Create(kit);
            show.Temple.Sounds = sounds;
            show.Title = new(kit, Visit) { Place = new(0, 205) };
            show.VisitStars = new(seven.Node, kit, sounds);
            show.Goddess = Goddess.Create(kit);
            show.JackpotShow = JackpotShow.Create(kit, sounds);
        });
        kit.Open(kit.Root.Add<Game07Center>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    private static void Dress(SlotScene kit)
    {
        kit.AddWorld("goddess").AddMotes("#ffd0f0", rise: 40);
        // two layers of stars that drift against each other, in every world
        AddStars(kit.Scenery, 0, "dot", 0.3f);
        AddStars(kit.Scenery, 180, "sparkle", 0.17f);
    }

    /// <summary>
    /// The stars drift from one side to the other: 50 a second for 36 seconds makes 1800, the way
    /// from -900 to 900. Speed and life must therefore change together.
    /// </summary>
    private static void AddStars(Node sky, float direction, string sprite, float size) =>
        sky.AddNode("Stars", direction == 0 ? -900 : 900, 130)
            .Add<Particles>(stars =>
            {
                (stars.Atlas, stars.SpriteNames, stars.Material) = (Atlas.Find("ui"), [sprite], Material.Additive);
                (stars.Rate, stars.Life, stars.Speed, stars.Direction) = (
                    2,
                    (36, 36),
                    (50, 50),
                    (direction, direction)
                );
                (stars.Size, stars.Spread) = ((size / 2, size), new(0, 380));
                // One full life, so that stars are spread over the whole way from the start.
                stars.Prewarm(36);
            });

    /// <summary>
    /// The least jackpots are read from Croupier, but the 28 lamps, the four fixed signs and the 2
    /// to 4 signs are plain text that must be kept in step with Zodiac and ScriptWriter. The ÷ 12
    /// is what Zodiac.PayOf comes to: multiplier 60 at a total bet of 120 pays 60 × 1 × 10 = 600.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(SlotScene kit, HelpPages pages) =>
        [
            page => SignPage.AddTo(page, kit),
            pages.Feature(
                "星光輪轉",
                [1, 2, 3],
                "彗星繞行 28 盞星燈，停在哪個星座，就贏得該星座的倍數 × 總押注 ÷ 12。"
                    + "前四個星座的倍數固定，其餘八個每局重新排列。"
            ),
            pages.Feature(
                Visit,
                [0, 5, 5],
                "彗星停在星雲時，女神可能降臨，轉動神殿的三格轉輪。只要女神出現在轉輪中，她就點亮一個星座；"
                    + "轉輪中每有一個相同的星座，獎金加倍。之後她會再轉一次，直到三格都沒有女神為止。"
            ),
            pages.Feature(
                Several,
                [0, 0, 0],
                "女神有時一次點亮 2 到 4 個星座，每個都得獎。三格都是女神時，她接著再點亮 3 個星座！"
            ),
            pages.Feature(
                LinePool,
                [8, 8, 8],
                $"神殿的三格轉輪出現三個相同的星座，即贏得連線彩金，至少為總押注的 {Croupier.JackpotTimes[Jackpot.Line]:N0} 倍。"
                    + "最高押注可得全額，較低的押注依比例領取。"
            ),
            pages.Feature(
                SevenPool,
                [0],
                "女神每在轉輪中出現一次，就點亮一顆星。同一局點亮七顆星，北斗相連，即贏得七星彩金，"
                    + $"至少為總押注的 {Croupier.JackpotTimes[Jackpot.Seven]:N0} 倍。"
            ),
        ];
}
