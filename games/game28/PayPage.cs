/*
 * Returns an action that, once given a page node, lays out a card for each suit with its pay.
 */
using System.Globalization;
using Engine;
using Games.Kit;

namespace Game28;

/// <summary>The help's first page: what four of each suit pay, on playing cards.</summary>
public static class PayPage
{
    public static Action<Node> Build(SlotScene kit) =>
        page =>
        {
            page.AddLabel("四個相同花色連成一線，可得總押注的倍數", 0, 176, 30, TextStyle.Gold);
            for (var kind = 0; kind < Plate.Kinds; kind++)
            {
                var card = page.AddSprite("panel_inset", (kind - 2) * 176, 10, 168, 250).InLivery("field").Node;
                card.AddRays(0, 30, 190, "#ffc86070");
                card.AddSprite(SymbolNames.Of(kind), 0, 30, 136, 136, kit.Bundle);
                // Pays count in parts of the bet, one part per line, so with ten lines a pay of 25
                // parts shows as ×2.5 of the total bet.
                var times = (float)Pays.OfLine(kind) / Plate.Lines.Length;
                card.AddLabel("×" + times.ToString("0.#", CultureInfo.InvariantCulture), 0, -84, 42, TextStyle.Amount);
            }
            page.AddLabel("星星可代替任何花色；同時連成的每一條線都計獎。", 0, -164, 27);
        };
}
