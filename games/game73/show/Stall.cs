/*
 * Builds a framed price list with a row for each kind it is given: a lamp, three icons and an
 * amount. Rows stand in the order passed in, but lamps and Amounts are indexed by the kind's
 * value, so SetAmounts and Glow find a row wherever it stands. SetAmounts goes through AllKinds,
 * so the order must contain all of those.
 */
using Engine;
using Games.Kit;

namespace Game73;

/// <summary>A market stall beside the board that lists what each kind of line pays.</summary>
public sealed class Stall
{
    public const float X = 508;
    public const float Y = -22;

    private const float PriceListX = -494;
    /// <summary>
    /// One more than the highest index, as a kind's value is its place in the arrays.
    /// </summary>
    private const int Kinds = (int)enuRatioKind.SevenAny + 1;
    private const int RowHeight = 35;

    private readonly Sprite[] lamps = new Sprite[Kinds];

    /// <param name="order">The kinds from top to bottom.</param>
    public Stall(SlotScene kit, Node parent, string title, IEnumerable<enuRatioKind> order)
    {
        // AddFrame puts the node at Y; the next line lifts it by 18 and enlarges it, which leaves
        // the stilts alone, as they belong to parent.
        var node = AddFrame(kit, parent, PriceListX, title);
        (node.LocalPosition, node.LocalScale) = (new(PriceListX, Y + 18, 0), new(1.1f, 1.1f, 1));
        foreach (var (place, kind) in order.Index())
        {
            // Place 0 is at 132, place 1 at 97, place 2 at 62.
            var row = node.AddNode("Row", 0, 132 - place * RowHeight);
            var lamp = lamps[(int)kind] = row.AddLight("glow", 0, 0, 0, "#ffd040");
            lamp.SetSize(300, 70);
            lamp.Alpha = 0;
            foreach (var (i, icon) in IconsOf(kind).Index())
                row.AddSprite(SymbolNames.Picture(icon), -88 + i * 33, 0, 38, 38, kit.Bundle);
            Amounts[(int)kind] = ScoreNumber.Create(kit, row, 51, 0, 26, 98);
        }
    }

    /// <summary>By kind.</summary>
    public ScoreNumber[] Amounts { get; } = new ScoreNumber[Kinds];

    /// <summary>
    /// GetValues sorts by value, so Take cuts off what follows SevenAny, provided the values run
    /// from 0 without gaps.
    /// </summary>
    public static IEnumerable<enuRatioKind> AllKinds => Enum.GetValues<enuRatioKind>().Take(Kinds);

    public static Node AddFrame(SlotScene kit, Node parent, float x, string title)
    {
        foreach (var side in (int[])[-1, 1])
            parent.AddSprite("stilt", x + side * 112, Y - 290, 14, 180, kit.Bundle);
        var node = parent.AddSprite("stall", x, Y, atlas: kit.Bundle).Node;
        kit.AddWord(node, title, 0, 222, 58, 220);
        return node;
    }

    /// <summary>A line of this kind.</summary>
    public static int[] IconsOf(enuRatioKind kind) =>
        kind == enuRatioKind.SevenAny ? [0, 1, 0] : [(int)kind, (int)kind, (int)kind];

    public void SetAmounts(Func<enuRatioKind, long> amountOf)
    {
        foreach (var kind in AllKinds)
            Amounts[(int)kind].Set(amountOf(kind));
    }

    /// <summary>A row lights up and goes out again.</summary>
    public void Glow(enuRatioKind kind, float seconds)
    {
        var lamp = lamps[(int)kind];
        // Half a sine wave: 0, then 1 at half the time, then 0. MathF.PI is a little above pi, so
        // the last sine is just below zero, and Max keeps that out of the alpha.
        Tween.Value(0, MathF.PI, seconds, angle => lamp.Alpha = MathF.Max(0, MathF.Sin(angle))).Bind(lamp);
    }
}
