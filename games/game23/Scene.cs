/*
 * Builds everything that game 23 shows and wires it together. BuildScene makes the worlds and
 * their figures first, then the panel with its help pages, then the view, and last the root, which
 * needs both panel and view. GameView later changes to the world "wheel" by the name given here.
 */
using Engine;
using Games.Kit;
using Jux;

namespace Game23;

/// <summary>A Persian evening: equal symbols melt into giant carpets, and the genie's smoke draws the winning lines.</summary>
public sealed class Scene : IGame
{
    public const int Game = 23;

    /// <summary>
    /// Cells are 122 wide and 104 high. SlotBar's top speed of 52 is half that height, so the two
    /// belong together.
    /// </summary>
    private static readonly BoardShape Shape = new(Icons.Form, 122, 104);

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // Must precede the view's preparation, which asks for this table under the same number.
        GameSpeedFactory.Register<GameSpeed_G23>(Game);
        var kit = new SlotScene(scene, Game, Shape);
        kit.AddScenery();
        var night = kit.AddWorld("free");
        night.AddMotes("#c8d8ff");
        kit.AddWorld("wheel").AddMotes("#ffd890");
        // The base game and the free games are separate worlds, so each gets a genie, smoke and
        // lamp of its own.
        AddGenie(kit, kit.Home);
        AddGenie(kit, night);
        kit.TakeCollectorCorner();
        kit.AddCharacter("camel", 512, 290, kit.Home, y: 60);
        kit.BuildPanel([.. Help(new(kit))]);
        var sounds = new SoundHolder(kit);
        // The callback fills in Kit and Sounds, which GameView.Prepare relies on.
        var view = kit.Root.Add<GameView>(view => (view.Kit, view.Sounds) = (kit, sounds));
        kit.Open(kit.Root.Add<GameRoot>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    /// <summary>He floats in the smoke of his lamp.</summary>
    private static void AddGenie(SlotScene kit, World world)
    {
        kit.AddCharacter("hero", -494, 330, world, y: 74).Add(Acts.Hover(), Acts.Rock());
        world
            .Ground.AddNode("Smoke", -500, 84)
            .Add<Particles>(smoke =>
            {
                (smoke.Atlas, smoke.SpriteNames, smoke.Material) = (Atlas.Find("ui"), ["glow"], Material.Additive);
                (smoke.Rate, smoke.Life, smoke.Speed, smoke.Direction) = (16, (1.2f, 1.8f), (40, 70), (60, 120));
                (smoke.Size, smoke.Tints) = ((0.25f, 0.5f), [Color.FromHex("#40d8d090")]);
                (smoke.SizeOverLife, smoke.AlphaOverLife) = (new((0, 0.4f), (1, 2.4f)), new((0, 0), (0.3f, 1), (1, 0)));
                // Comes after the settings that it runs with. Two is more than the longest life of
                // 1.8, so the smoke is already at full strength when first seen.
                smoke.Prewarm(2);
            });
        world.Stand("lamp", -500, 138, sway: 0, sunk: 8);
    }

    /// <summary>
    /// Pays are kept in hundredths, so 250 is shown as 2.5. The texts state rules that the code
    /// applies elsewhere, such as the giants' sizes in MergeMegaIconMgr, and must be changed along
    /// with them.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays([6, 5, 4, 3, 2, 1, 0], 5, (icon, length) => PayLines.PayOf(icon, length) / 100f),
            pages.Feature(
                "巨型圖案",
                [3, 4, 5, Icons.Wild],
                "相鄰的相同圖案會融合成巨型圖案：一般遊戲 2×2，免費遊戲 3×3 與 4×4，也可能只露出一部分。"
                    + "每一格都照常計算連線。百搭可代替一般圖案，兩個以上的百搭開頭時，取獎金較高的一種。"
            ),
            pages.Feature(
                "免費遊戲",
                [Icons.Free],
                "盤面上每一格月亮得 1 次免費遊戲，免費遊戲中也一樣。飛毯之夜的巨型圖案最大可達 4×4。"
            ),
            pages.Feature(
                "寶石輪盤",
                [Icons.Bonus, Icons.Bonus, Icons.Bonus, Icons.Bonus],
                "4 格以上的魔戒開啟寶石輪盤。每根指針得到寶石 × 倍數 × 總押注。"
                    + "第一根指針停在鑰匙時多開一根指針（最多 4 根），停在鎖時少一根，停在岩石時是最後一回合。"
            ),
            pages.Lines(PayLines.Lines),
        ];
}
