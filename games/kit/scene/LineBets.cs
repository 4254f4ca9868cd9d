using Engine;
using Games.Kit;

namespace Game03;

/// <summary>The buttons at the ends of the eight lines: each says how many units are bet on its line.</summary>
public sealed class CornerBets
{
    public const int BET_UNIT = 8000;

    private readonly Label[] m_txtConnerBets;

    public CornerBets(SlotScene kit, float margin)
    {
        var cells = kit.Shape.Cells;
        var (left, bottom) = (-kit.Shape.Size.X / 2 - margin, -kit.Shape.Size.Y / 2 - margin);
        var layer = SlotScene.AddLayer(kit.Board, "Bets", 4);
        (float X, float Y)[] places =
        [
            .. Enumerable.Range(0, 3).Select(row => (left, cells[3 * row].Y)),
            .. Enumerable.Range(0, 3).Select(column => (cells[column].X, bottom)),
            (-left, bottom),
            (left, bottom),
        ];
        m_txtConnerBets =
        [
            .. places.Select(place =>
                layer
                    .AddSprite("bet", place.X, place.Y, atlas: kit.Bundle)
                    .Node.AddLabel("", 0, 0, 20, TextStyle.Title, 30)
            ),
        ];
    }

    public void Show(int totalBet)
    {
        foreach (var label in m_txtConnerBets)
            label.Text = totalBet >= BET_UNIT ? $"{totalBet / BET_UNIT}" : "";
    }
}
