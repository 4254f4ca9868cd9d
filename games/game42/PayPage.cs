/*
 * Builds a page with one card per sweet, in three columns, and on each card the pay from both
 * tables. The figures are read from PayTable and PayLine, so the page follows the rules.
 */
using System.Globalization;
using Engine;
using Games.Kit;

namespace Game42;

/// <summary>The help's first page: what each sweet of a group pays, on the table and in the cauldron.</summary>
public static class PayPage
{
    private const int Columns = 3;

    public static Action<Node> Build(SlotScene kit) =>
        page =>
        {
            page.AddLabel($"相連 {PayLine.LeastCells} 顆以上，每顆可得總押注的倍數", 0, 188, 30, TextStyle.Gold);
            for (var candy = CandyIndex.MELON; candy <= CandyIndex.CHOCO; candy++)
            {
                // Counted down from CHOCO, so that CHOCO comes first and MELON last. Place 4 is in
                // the middle column, x = 0, of the second row, y = 76 - 196 = -120.
                var place = CandyIndex.CHOCO - candy;
                var card = page.AddSprite(
                        "panel_inset",
                        (place % Columns - 1) * 296,
                        76 - place / Columns * 196,
                        284,
                        184
                    )
                    .InLivery("field")
                    .Node;
                card.AddSprite(SymbolNames.Of(candy), -70, 0, 128, 128, kit.Bundle);
                AddPay(card, 42, "盤面", PayTable.Main, candy);
                AddPay(card, -42, "泡泡大鍋", PayTable.Bonus, candy);
            }
        };

    private static void AddPay(Node card, float y, string name, PayTable table, int candy)
    {
        card.AddLabel(name, 66, y + 20, 20, TextStyle.Outlined);
        // One sweet at a bet of 100 gives the multiple in hundredths: a pay of 150 is shown as
        // ×1.5.
        var pay = table.getPay(100, candy, count: 1) / 100f;
        card.AddLabel("×" + pay.ToString("0.##", CultureInfo.InvariantCulture), 66, y - 10, 34, TextStyle.Amount);
    }
}
