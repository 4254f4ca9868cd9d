using Engine;
using Games.Kit;
using Public;
using TwinWindows;
using static Game44.GameRules;
using static TwinWindows.TwinBoard;

namespace Game44;

/// <summary>A ghost town by moonlight: the reels turn in a courtyard's gate and in the pagoda beside it.</summary>
public sealed class Scene : IGame
{
    private const float BoardY = 4;

    /// <summary>The game's name stands on the gate's roof, from the middle of the board.</summary>
    public const float NameY = 246;

    public static Windows Windows { get; } =
        new(
            new(false, new(-188, -4), new(Reels, LeftRows, 128, 120), 0.86f, 118, "broad_"),
            new(true, new(288, -4), new(Reels, RightRows, 82, 44), 0.78f, 50, "slim_")
        );

    public int Number => GameRules.Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    public void BuildScene(Node scene)
    {
        // as wide as both windows, so that a swipe works on either
        var kit = new SlotScene(
            scene,
            GameRules.Game,
            new(Reels, LeftRows, 180, Windows.Left.Size.Y / LeftRows),
            BoardY
        )
        {
            OfflineDeals = ["bonus game"],
        };
        kit.TakeCollectorCorner();
        AddBuildings(kit);
        AddTown(kit);
        kit.BuildPanel([.. Help(new HelpPages(kit))]);
        var view = kit.Root.Add<MainGame>(show => show.Kit = kit);
        kit.Open(kit.Root.Add<GameRoot>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    /// <summary>The kit's cabinet is the gate on the left, with the game's name on its roof; the pagoda stands beside it.</summary>
    private static void AddBuildings(SlotScene kit)
    {
        Windows.AddCabinets(kit);
        kit.PlaceTitle(Windows.Left.Middle.X, NameY, 1);
        // they guard the outer posts, in front of these
        var ground = kit.Frame.Node.Parent!.AddEdge("Ground", bottom: SlotPanelScene.Height);
        AddHunter(kit, ground, "exorcist", 385, -550, -8);
        // above the spin button
        ground.AddSprite("plinth", 546, 46, 138, 122, kit.Bundle);
        AddHunter(kit, ground, "swordswoman", 362, 546, 84);
    }

    private static void AddHunter(SlotScene kit, Node ground, string figure, int size, float x, float y)
    {
        var hunter = Character.Create(ground, kit.Bundle, figure, size, x, y);
        kit.Won.Add(win =>
        {
            if (!kit.IsSmall(win))
                hunter.Play(Acts.CheerName);
        });
    }

    private static void AddTown(SlotScene kit)
    {
        var town = kit.Home;
        town.AddMotes("#b8ffb0", rise: 10);
        foreach (var x in (int[])[-690, 690])
            town.Hang("lantern", x, 110);
    }

    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays([.. Enumerable.Range(0, BonusIconIndex)], Reels, (icon, n) => Rules.Pay(icon, n) / 100f),
            pages.Feature(
                "封符百搭",
                [WildIconIndex],
                "符咒可代替除魔與免費以外的任何圖案。左窗一整輪都是符咒時，右窗的同一輪也全部變成百搭。道長與女俠的長圖，每一格都算一個圖案。"
            ),
            pages.Feature(
                "滿盤大獎",
                [0, 1, 3, 4, 5, 6],
                $"兩窗 80 格全是道長與女俠，贏得總押注的 {FullPrizeOf(FullBoard.Heroes)} 倍；全是匕首、寶鏡、羅盤與銅鈴，贏得 {FullPrizeOf(FullBoard.Relics)} 倍。滿盤時不另計連線。"
            ),
            pages.Feature(
                "免費遊戲",
                [FreeIconIndex],
                "兩窗的第 1、3、5 輪之中，有三輪以上出現太極即可進入免費遊戲，每個太極送一次。免費遊戲的獎金全部加倍。"
            ),
            pages.Feature(
                "封妖除魔",
                [BonusIconIndex],
                "兩窗合計出現 8 個以上妖魔即開始除魔。中間三輪在一條線上出現相同的妖怪，就被符咒封住，收進牠的罈子。每封住一條線，就贏得總押注乘以罈上的數字。"
            ),
            pages.Feature(
                "決戰妖王",
                [BonusIconIndex, 0, 1],
                $"一次出現兩個以上妖王時，雙俠與妖王決戰。符咒封住妖王，贏得總押注的 {DuelPrize / 100} 倍。不論勝負，決戰之後除魔就此結束。"
            ),
            .. Windows.LinePages(pages),
        ];
}
