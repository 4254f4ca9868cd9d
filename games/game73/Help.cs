/*
 * Builds the help as a list of page builders, each called with the node to fill. The first page is
 * a table of pays by kind and count, drawn by AddPays, and the others explain lines, whole boards,
 * doubling and the piggy bank. Figures come from GameData and DoubleGameData, so they follow the
 * rules when those change, while the wording around them does not.
 */
using Engine;
using Games.Kit;
using static Game73.enuRatioKind;

namespace Game73;

/// <summary>The pages of the help.</summary>
public static class Help
{
    public static Action<Node>[] Pages(SlotScene kit)
    {
        var pages = new HelpPages(kit);
        return
        [
            page => AddPays(kit, page),
            pages.Lines(GameData.m_LineMap, title: "8 條連線：橫、直、斜皆可"),
            pages.Feature(
                "全盤獎",
                [(int)SevenBlue, (int)Star, (int)Watermelon, (int)Litchi],
                $"九格全是同一種圖案，或全是 7，即得全盤獎。九格各不相同，可得 {GameData.CountPay(AllDifferent, GameData.Cells):N0} 注。開出全盤獎時，不再另計連線與任意數量。"
            ),
            pages.Feature(
                "比倍",
                [.. Enumerable.Range(0, GameData.Symbols)],
                $"手動遊戲得獎後可以比倍：三籃選一籃與莊家比大小，上列圖案由大到小。贏了分數翻倍，最多連過 {DoubleGameData.MostRounds} 關；平手留下一半；輸了歸零。莊家較常開出大的圖案。"
            ),
            pages.Feature(
                "撲滿",
                [(int)Bell, (int)Bell, (int)Bell],
                $"比倍平手時，另一半存入撲滿，離開遊戲也會保留。玩家的三籃相同或全是 7，不論輸贏，都可得原始贏分的 {DoubleGameData.m_DGRatioMap.Min()} 至 {DoubleGameData.m_DGRatioMap.Max()} 倍，並領回整個撲滿。"
            ),
        ];
    }

    private static void AddPays(SlotScene kit, Node page)
    {
        page.AddSprite("panel_inset", 0, 0, 890, 430).InLivery("field");
        page.AddLabel(
            $"一注為總押注的 1/{GameData.BetUnit}。連線與任意位置的數量合併計獎",
            0,
            -196,
            20,
            TextStyle.Outlined
        );
        // Column 2 does not stand for a count of two but borrows the slot for the line pays.
        // Columns 3 to 9 are real counts, the last being a whole board.
        for (var count = 2; count <= GameData.Cells; count++)
        {
            // Columns lie 96 apart, from about -278 for column 2 to about 394 for column 9.
            var x = (count - 4.9f) * 96;
            var heading = count switch
            {
                2 => "連線",
                GameData.Cells => "全盤",
                _ => $"{count} 個",
            };
            page.AddLabel(heading, x, 190, 23, TextStyle.Gold);
            foreach (var kind in Stall.AllKinds)
            {
                var pay = count == 2 ? GameData.LinePay(kind) : GameData.CountPay(kind, count);
                // A pay of 0 is shown as a dash.
                page.AddLabel(pay > 0 ? $"{pay:N0}" : "-", x, RowY(kind), 22, TextStyle.Amount);
            }
        }
        foreach (var kind in Stall.AllKinds)
        {
            // Repeats are dropped, so a kind made of one symbol shows one icon.
            int[] icons = [.. Stall.IconsOf(kind).Distinct()];
            // Icons lie 30 apart around x = -383: a single one sits there, and two sit at -398 and
            // -368.
            foreach (var (i, icon) in icons.Index())
                page.AddSprite(
                    SymbolNames.Picture(icon),
                    -368 + i * 30 - icons.Length * 15,
                    RowY(kind),
                    42,
                    42,
                    kit.Bundle
                );
        }
    }

    /// <summary>
    /// The kind's number is its row, so kind 2 lies at 154 - 70 = 84. Headings, pays and icons rely
    /// on kinds numbered from 0 without gaps.
    /// </summary>
    private static float RowY(enuRatioKind kind) => 154 - (int)kind * 35;
}
