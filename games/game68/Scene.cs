/*
 * Builds the scene of game 68 and hands control to its main component. BuildScene sets up the kit,
 * then the hillside, the help pages and the panel, whose first page AddPays fills. The view needs
 * the kit and the hillside, and GameMain needs the panel and the view, so they are made in that
 * order before the kit opens GameMain. The help takes its figures from GameData, so the multiples
 * on the pages follow the rules.
 */
using Engine;
using Games.Kit;
using static Game68.enuIconKind;

namespace Game68;

/// <summary>A machine of sevens and bars on a hill of pinwheels, the largest of which is its bonus wheel.</summary>
public sealed class Scene : IGame
{
    public int Number => 68;

    public GameTraits Traits => new() { ResumedDeal = null, MeasuredRounds = 2_000_000 };

    public void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, GameData.Shape) { SymbolGrowth = 22 };
        var hillside = Hillside.Create(kit);
        var pages = new HelpPages(kit);
        kit.BuildPanel([
            page => AddPays(kit, page),
            pages.Feature(
                "百搭",
                [(int)Wild3X, (int)Wild2X],
                "只看中央一條線。7BAR 既是 7，也是 BAR。一個百搭就有獎：3X 得 3 倍，2X 得 2 倍；其餘圖案是同一種 7 或 BAR 時，再乘以它的倍數。兩個相同的百搭視同一個；3X 與 2X 同時出現得 100 倍，再乘以第三個圖案的倍數。"
            ),
            pages.Feature("幸運風車", [(int)Bonus, (int)Bonus, (int)Bonus], WheelRule(isSuper: false)),
            pages.Feature("超級風車", [(int)Bonus, (int)Bonus, (int)SuperBonus], WheelRule(isSuper: true)),
        ]);
        // the lights of a big win, and those of a super win
        kit.Panel.m_listBigWinInfo.AddRange([new(9, 0), new(29, 0)]);
        var view = kit.Root.Add<GameView>(view => (view.Kit, view.Hillside) = (kit, hillside));
        kit.Open(kit.Root.Add<GameMain>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    private static string WheelRule(bool isSuper)
    {
        // AwardOf gives 2, 10, 6, 8, 12, 4 for the normal wheel and ten times that for the super
        // one. Index 0 is the award that grants a second turn, so the text names it apart and
        // sorts the rest: 4, 6, 8, 10, 12.
        int[] awards =
        [
            .. Enumerable.Range(0, GameData.BONUS_INDEX_MAX).Select(index => GameData.AwardOf(index, isSuper)),
        ];
        return $"中央線出現這三個圖案即可轉動大風車，贏得總押注的 {string.Join("、", awards[1..].Order())} 倍。"
            + $"第一次停在「再轉」算 {awards[0]} 倍，可再轉一次，兩次的倍數相乘。";
    }

    private static void AddPays(SlotScene kit, Node page)
    {
        (enuIconKind Kind, enuIconKind[] Icons)[] wins =
        [
            (Wild3X3X2X, [Wild3X, Wild3X, Wild2X]),
            (Wild2X2X3X, [Wild2X, Wild2X, Wild3X]),
            .. Enum.GetValues<enuIconKind>()[..(int)Bonus].Select(icon => (icon, (enuIconKind[])[icon, icon, icon])),
            (AnySeven, [SevenRed, SevenBlue, SevenWhite]),
            (AnyBar, [Bar3, Bar2, Bar1]),
            (Any1Wild3X, [Wild3X]),
            (Any1Wild2X, [Wild2X]),
        ];
        // Fifteen wins fill five rows of three: place 4 gives column 0 and row 1, so x is 0 and y
        // is 86. More than fifteen would need a sixth row below -172.
        foreach (var (place, (kind, icons)) in wins.Index())
        {
            var field = page.AddSprite("panel_inset", (place % 3 - 1) * 298, (2 - place / 3) * 86, 292, 82)
                .InLivery("field")
                .Node;
            foreach (var (i, icon) in icons.Index())
                field.AddSprite(SymbolNames.Of((int)icon), -104 + i * 60, 0, 60, 60, kit.Bundle);
            // Mixed sevens or bars show three sample icons, so the word marks them as any of their
            // group.
            var any = kind is AnySeven or AnyBar ? "任意" : "";
            field.AddLabel($"{any}×{GameData.GetLineScore(kind):N0}", 132, 0, 26, TextStyle.Gold, 84, Align.Right);
        }
    }
}
