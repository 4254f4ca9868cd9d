using System.Globalization;
using Engine;
using Utility;

namespace Games.Kit;

/// <summary>
/// The glass of a one-line machine: what each win pays for the present bet. The one that has come lights up. The theme
/// draws the sprites "glass" and "lamp", and for a symbol whose caption would be too small here a "glass_08".
/// </summary>
public sealed class PayGlass
{
    private readonly List<(PayRow Pay, Node Lamp, Label Amount)> fields = [];
    private readonly int amountSize;

    /// <param name="grid">Its cells take the pays, column by column. In narrow ones the amount stands under the pictures.</param>
    public PayGlass(SlotScene kit, float x, float y, BoardShape grid, IEnumerable<PayRow> pays)
    {
        Node = kit.Frame.Node.Parent!.AddSprite("glass", x, y, atlas: kit.Bundle).Node;
        var (width, height) = ((int)grid.CellWidth, (int)grid.CellHeight);
        var isStacked = width < 2 * height;
        var size = isStacked ? height * 3 / 5 : height;
        var step = size * 6 / 7;
        amountSize = isStacked ? height / 3 : height * 3 / 5;
        var (left, raised) = isStacked ? (-1.5f * step, height / 5f) : (8 - width / 2f, 0);
        foreach (var (pay, place) in pays.Zip(grid.CellsByColumns))
        {
            var field = Node.AddNode("Pay", place.X, place.Y);
            var lamp = field.AddSprite("lamp", 0, 0, width - 6, height, kit.Bundle).Breathing(0.45f, 0.35f).Node;
            lamp.Active = false;
            foreach (var (i, icon) in pay.Icons.Index())
                field.AddSprite(PictureOf(kit, icon), left + (i + 0.5f) * step, raised, size, size, kit.Bundle);
            var amount = isStacked
                ? field.AddLabel("", 0, -height * 0.3f, amountSize, TextStyle.Gold, width - 8)
                : field.AddLabel("", width / 2f - 9, 0, amountSize, TextStyle.Gold, width - 3 * step - 22, Align.Right);
            amount.MaxLines = 1;
            fields.Add((pay, lamp, amount));
        }
        kit.Panel.onBtnBetEvent.Add(() => ShowPays(kit.Panel.TotalBetValue));
    }

    public Node Node { get; }

    /// <summary>The page of the help with the same pays, the greatest first.</summary>
    public static Action<Node> HelpPage(SlotScene kit, IReadOnlyList<PayRow> pays) =>
        page =>
        {
            var columns = pays.Count > 9 ? 4 : 3;
            var rows = (pays.Count + columns - 1) / columns;
            var grid = new BoardShape(columns, rows, 888 / columns, 426 / rows);
            var size = (int)Math.Min(grid.CellWidth * 0.28f, grid.CellHeight * 0.6f);
            var last = (rows - 1) * columns;
            foreach (var (i, pay) in pays.OrderByDescending(pay => pay.Times).Index())
            {
                var place = grid.Cells[i];
                // the last row may have fewer, and stands in the middle too
                var aside = i < last ? 0 : (rows * columns - pays.Count) * grid.CellWidth / 2;
                var field = page.AddSprite(
                        "panel_inset",
                        place.X + aside,
                        place.Y,
                        (int)grid.CellWidth - 8,
                        (int)grid.CellHeight - 6
                    )
                    .InLivery("field")
                    .Node;
                foreach (var (at, icon) in pay.Icons.Index())
                    field.AddSprite(SymbolNames.Of(icon), (at - 1) * (size + 4), 16, size, size, kit.Bundle);
                var times = pay.Times.ToString("#,0.##", CultureInfo.InvariantCulture);
                field.AddLabel($"{(pay.IsMix ? "任意組合 " : "")}×{times}", 0, -size / 2f, 24, TextStyle.Gold);
            }
        };

    /// <summary>Puts all other lamps out.</summary>
    public void Light(int? win)
    {
        foreach (var (pay, lamp, _) in fields)
            lamp.Active = pay.Win == win;
    }

    private static string PictureOf(SlotScene kit, int icon) =>
        kit.Art?.Get($"glass_{icon:00}")?.Name ?? SymbolNames.Picture(icon);

    /// <summary>All as large as the longest can be.</summary>
    private void ShowPays(long totalBet)
    {
        foreach (var (pay, _, amount) in fields)
            (amount.Text, amount.FontSize) = (ZibUtility.GetNumberWithComma((long)(pay.Times * totalBet)), amountSize);
        var least = (int)fields.Min(field => field.Amount.PrintedFontSize);
        foreach (var (_, _, amount) in fields)
            amount.FontSize = least;
    }
}
