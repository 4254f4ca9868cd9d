/*
 * Builds a table of prices with a row for each ball colour and a column for each line length, and
 * keeps every cell in a dictionary under colour and length. The constructor leaves the cells
 * without numbers, so UpdateWinScore has to run with a bet before they tell anything, and again
 * when the bet changes. Point then looks up the cell of a winning line and lets it beat.
 */
using Engine;
using Games.Kit;

namespace Game30;

/// <summary>Tells beside the plate what each line wins at the present bet.</summary>
public sealed class PriceBoard
{
    private const int Longest = Step.Side;
    private const float Seconds = 1.1f;
    private const float RowHeight = 62;
    private const float ColumnWidth = 64;

    /// <summary>Between the highest bet's prices.</summary>
    private const float Gap = 7;

    /// <summary>Of the longest lines, which every player looks for.</summary>
    private static readonly Color Long = Color.FromHex("#ffd868");

    /// <summary>
    /// Place is what Point scales. The number hangs one node deeper, under the one with NumberFit,
    /// so the beat doesn't touch the node that keeps the width.
    /// </summary>
    private readonly Dictionary<(int Color, int Amount), (Node Place, AbstractSpriteNumber Number)> txtOdds = [];

    public PriceBoard(SlotScene kit, Node layer, float x, float y)
    {
        var board = layer.AddNode("Prices", x, y);
        board.AddSprite("prices", 0, 0, atlas: kit.Bundle);
        for (var amount = Line.Least; amount <= Longest; amount++)
        {
            var head = kit.AddNumber(board, XOf(amount), 152, 30, figures: "great");
            head.SetNumber($"x{amount}");
            head.SetColor(ColorOf(amount));
        }
        for (var color = 1; color <= Step.Colours; color++)
        {
            // The last colour has the top row at 98 and each one before it lies 62 lower, so the
            // last but one is at 36.
            var height = 98 - RowHeight * (Step.Colours - color);
            var rule = board.AddSprite("white", 0, height + RowHeight / 2, 292, 2);
            rule.Color = Color.FromHex("#ffffff30");
            board.AddSprite(SymbolNames.Of(color), -131, height, 40, 42, kit.Bundle);
            for (var amount = Line.Least; amount <= Longest; amount++)
            {
                var place = board.AddNode("Odds", XOf(amount), height);
                var fit = place.AddNode("Fit").Add<NumberFit>(it => it.Width = ColumnWidth - Gap);
                txtOdds[(color, amount)] = (place, kit.AddNumber(fit.Node, 0, 0, 19));
            }
        }
    }

    public void UpdateWinScore(long bet)
    {
        foreach (var ((color, amount), (_, number)) in txtOdds)
        {
            number.SetNumber(Line.WinOf(color, amount, bet));
            number.SetColor(ColorOf(amount));
        }
    }

    /// <summary>The price that a line has won beats in the colour of its balls.</summary>
    public void Point(Line line)
    {
        // Throws if the line's colour or length has no cell, so the length must lie between
        // Line.Least and Longest.
        var (place, number) = txtOdds[(line.m_iColor, line.m_iAmount)];
        Tween
            .Value(
                0,
                1,
                Seconds,
                share =>
                {
                    // The absolute sine over a full turn gives two beats, highest at shares 0.25
                    // and 0.75. It is back near 0 at the end, which leaves the usual size and
                    // colour.
                    var beat = MathF.Abs(MathF.Sin(share * MathF.Tau));
                    place.LocalScale = new(1 + 0.1f * beat, 1 + 0.1f * beat, 1);
                    number.SetColor(Color.Lerp(ColorOf(line.m_iAmount), Scraps.Colors[line.m_iColor], beat));
                }
            )
            .Bind(number);
    }

    /// <summary>
    /// The shortest length stands at -81, the next at -17 and the one after at 47.
    /// </summary>
    private static float XOf(int amount) => -81 + ColumnWidth * (amount - Line.Least);

    private static Color ColorOf(int amount) => amount == Longest ? Long : Color.White;
}
