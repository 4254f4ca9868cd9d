using Engine;
using Games.Kit;
using static Games.ValuedCells.GameData;

namespace Games.ValuedCells;

/// <summary>The symbol that stands two cells tall. Each of its halves draws all of it, shifted towards the other.</summary>
public sealed class TallSymbol
{
    /// <summary>Stand for its halves among the icons of a board.</summary>
    public const int Upper = 13;
    public const int Lower = 14;

    private const int HeadSize = 120;
    private const int HeadY = 48;

    private readonly float halfCell;

    /// <summary>Hidden until it is placed.</summary>
    public TallSymbol(SlotScene kit, Node parent)
    {
        halfCell = kit.Shape.CellHeight / 2;
        var body = parent.AddSprite("tall", atlas: kit.Bundle);
        Node = body.Node;
        Head = Node.AddSprite(SymbolNames.Picture(BIG_ICON_INDEX), 0, HeadY, HeadSize, HeadSize, kit.Bundle);
        (body.Depth, Head.Depth, Node.Active) = (1, 1, false);
    }

    public Node Node { get; }

    public Sprite Head { get; }

    public static bool IsHalf(int look) => look is Upper or Lower;

    /// <summary>Turns the cells of the tall symbol into its halves, each column from the bottom up.</summary>
    /// <param name="cuts">
    /// A half without a partner has it outside the board. Otherwise it stays the plain icon, which is the small form.
    /// </param>
    public static int[] Pair(int[] icons, bool cuts) =>
        [.. icons.Chunk(Rows).SelectMany(column => PairColumn(column, cuts))];

    /// <summary>Shows it for a half, and hides it for any other look.</summary>
    public void Place(int look) =>
        (Node.Active, Node.LocalPosition) = (IsHalf(look), new(0, look == Upper ? -halfCell : halfCell, 0));

    private static int[] PairColumn(int[] column, bool cuts)
    {
        var atBottom = Rows - 1 - Array.FindLastIndex(column, icon => icon != BIG_ICON_INDEX);
        var isUpperDue = cuts && atBottom % 2 == 1;
        for (var row = Rows - 1; row >= 0; row--)
        {
            var hasPartnerAbove = row == 0 ? cuts : column[row - 1] == BIG_ICON_INDEX;
            if (column[row] == BIG_ICON_INDEX && (isUpperDue || hasPartnerAbove))
                column[row] = isUpperDue ? Upper : Lower;
            isUpperDue = column[row] == Lower;
        }
        return column;
    }
}
