using Engine;
using Games.Kit;
using Jux;
using TwinWindows;
using static Game46.CDataMgr;
using static TwinWindows.TwinBoard;

namespace Game46;

/// <summary>A street of gas lamps in the fog, with a broad window of reels and a tall one.</summary>
public sealed class Scene : IGame
{
    public const int Game = 46;

    private const float BoardY = -12;

    public static Windows Windows { get; } =
        new(
            new(false, new(-272, 0), new(Reels, LeftRows, 128, 122), 0.84f, 122, "broad_"),
            new(true, new(224, 2), new(Reels, RightRows, 84, 44), 0.8f, 50, "slim_")
        );

    public int Number => Game;

    public GameTraits Traits => new() { ResumedDeal = null };

    /// <summary>Beside the tall window, on something that lifts it above the spin button.</summary>
    public static Character AddFigure(SlotScene kit, World world, string figure, string stand, int size)
    {
        world.Ground.AddSprite(stand, 545, 40, atlas: kit.Bundle);
        return kit.AddCharacter(figure, 530, size, world, y: 68);
    }

    public void BuildScene(Node scene)
    {
        GameSpeedFactory.Register<GameSpeed_G46>(Game);
        // as wide as both windows, so that a swipe works on either
        var kit = new SlotScene(scene, Game, new(Reels, LeftRows, 180, Windows.Left.Size.Y / LeftRows), BoardY);
        kit.TakeCollectorCorner();
        Windows.AddCabinets(kit);
        kit.Title.Node.LocalPosition += new System.Numerics.Vector3(Windows.Left.Middle, 0);
        AddStreet(kit);
        kit.BuildPanel([.. Help(new HelpPages(kit))]);
        var view = kit.Root.Add<GameView>(show => show.Kit = kit);
        var history = kit.AddHistory(x: -602);
        kit.Open(
            kit.Root.Add<Game46Main>(root =>
                (root.Panel, root.View, root.m_HistoricalInfo) = (kit.Panel, view, history)
            )
        );
    }

    private static void AddStreet(SlotScene kit)
    {
        var street = kit.Home;
        foreach (var x in (int[])[-604, 760])
        {
            street.Ground.AddSprite("lamp", x, 214, atlas: kit.Bundle);
            street.Ground.AddLight("glow", x, 380, 180, "#ffd070").Breathing(0.6f, 1.7f);
        }
        street.Ground.AddSprite("cat", -740, 44, 110, 110, kit.Bundle);
        // so tall that in a jump the bar would hide his hat
        AddFigure(kit, street, "hero", "kerb", 440).Add(Acts.Rock());
        // smaller than the kit's mist: two windows leave less light to spend
        foreach (var x in (int[])[-620, 600])
            street.Ground.AddLight("glow", x, 50, 0, "#b0e0d090").Breathing(0.4f, 5).SetSize(420, 150);
        street.AddMotes("#ffe0a0", rise: 8);
    }

    private static IEnumerable<Action<Node>> Help(HelpPages pages) =>
        [
            .. pages.Pays(
                [INT_WILD_ICON, .. Enumerable.Range(0, INT_WILD_ICON)],
                Reels,
                (icon, n) => Rules.Pay(icon, n) / 100f
            ),
            pages.Feature(
                "百搭探照",
                [INT_WILD_ICON],
                "放大鏡可代替免費與搜查以外的任何圖案。左窗一整輪都是放大鏡時，右窗的同一輪也全部變成百搭。神探與怪盜的長圖，每一格都算一個圖案。"
            ),
            pages.Feature(
                "免費遊戲",
                [INT_FREE_ICON],
                "兩窗的第 1、3、5 輪之中，有三輪以上出現鬧鐘即可進入免費遊戲，每個鬧鐘送一次。免費遊戲的連線獎金全部加倍。"
            ),
            pages.Feature(
                "線索搜查",
                [INT_BONUS_ICON],
                $"兩窗合計出現 8 枚以上指紋即開始搜查。每回轉出 5 樣物品，每命中一樣線索，依回數贏得總押注的 {string.Join("、", m_BonusRatio)} 倍。一回全數落空，或 15 樣線索找齊時結束。"
            ),
            .. Windows.LinePages(pages),
        ];
}
