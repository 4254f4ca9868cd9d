/*
 * Introduces game 66 to the engine and builds its scene from scenery, characters and frame to the
 * panel with its help pages. The order at the end matters: the view needs the kit and its sounds,
 * and the root needs both panel and view before the kit opens it.
 */
using Engine;
using Games.Kit;
using Jux;
using static Game66.GameBasicData;

namespace Game66;

/// <summary>An obsidian cavern overgrown with crystals, and the golem that strikes its gems.</summary>
public sealed class Scene : IGame
{
    public const int Game = 66;

    private static readonly BoardShape Shape = new(Form, 140, 102) { FillsColumns = true };

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // GameView looks the table up by this number in Prepare, so it is registered before the
        // view exists.
        GameSpeedFactory.Register<GameSpeed_G66>(Game);
        var kit = new SlotScene(scene, Game, Shape);
        kit.AddScenery();
        kit.Home.AddMist("#9050e040");
        // between the board's crystals and the window's edge
        foreach (
            var (spirit, y, size) in ((string, float, int)[])[("dark", 374, 128), ("fire", 230, 108), ("water", 96, 98)]
        )
        {
            // The ledge takes its height from its spirit, 11 units up: fire is at 230 and its
            // ledge at 241.
            kit.Home.Ground.AddSprite("ledge", 672, y + 11, 390, 92, kit.Bundle);
            kit.AddCharacter(spirit, 545, size, kit.Home, y);
        }
        kit.AddWorld("bonus").AddMotes("#ffb060", rise: 40);
        kit.Home.Ground.AddSprite("tablet", -526, -16, 290, 120, kit.Bundle);
        kit.AddCharacter("hero", -530, 312, kit.Home, y: 22).Add(Acts.Rock());
        foreach (var side in (int[])[-1, 1])
        {
            // One picture serves both sides by mirroring. The facets are flipped on the right,
            // where side 1 gives a scale of -1, and the cluster on the left.
            kit.Frame.Node.AddSprite("facets", side * 225, 0, atlas: kit.Bundle).Node.LocalScale = new(-side, 1, 1);
            kit.Frame.Node.AddSprite("cluster", side * 408, -160, 116, 126, kit.Bundle).Node.LocalScale = new(
                side,
                1,
                1
            );
        }
        kit.BuildPanel([.. Help(new(kit))]);
        var sounds = new SoundHolder(kit);
        var view = kit.Root.Add<GameView>(view => (view.Kit, view.Sounds) = (kit, sounds));
        kit.Open(kit.Root.Add<GameRoot>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    /// <summary>
    /// The pay page divides PayOf by 100, so 250 would read 2.5. The texts state the rules in words
    /// and must be changed along with them: 384 ways are 2 × 3 × 4 × 4 × 4 cells.
    /// </summary>
    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays([8, 7, 6, 5, 4, 3, 2, 1, 0], Form.Columns, (kind, length) => PayOf(kind, length) / 100f),
            pages.Feature(
                "384 路",
                [0, Wild, IconOf(7, isBoosted: true)],
                "滾輪由左至右有 2、3、4、4、4 格。由最左滾輪起，相鄰滾輪出現相同圖案即得獎，每一路各算一次，最多 384 路。"
                    + "百搭可代替一般圖案。標有 +20% 的圖案，每個讓經過它的路多得 20%。"
            ),
            pages.Feature(
                "元素輪轉",
                [Bonus, Bonus, Bonus],
                "第 3 至 5 滾輪出現 3 個魔晶開啟元素輪轉。每次重轉後，巨像擊打轉到面前的寶石："
                    + "寶石碎裂，它的圖案從滾輪上消失，之後的獎金愈來愈高。"
            ),
            pages.Feature(
                "幸運通關",
                [Bonus],
                "擊中已碎裂的寶石時遊戲結束。轉完第 9 回合就是幸運通關，只剩最後一種圖案。"
            ),
        ];
}
