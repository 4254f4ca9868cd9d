using System.Numerics;
using Engine;
using Games.Kit;

namespace Game49;

/// <summary>Where the cells of the board lie around the middle of the nest, and how large they are.</summary>
public static class Layout
{
    /// <summary>From one cell of the nest to the next.</summary>
    public const int NestStep = 88;

    public const int NestIcon = 80;

    /// <summary>The four cells in the middle of the nest, as one.</summary>
    public const int BigIcon = 2 * NestStep - 6;

    public const int SideWidth = 106;
    public const int SideStep = 104;
    public const int SideIcon = 100;

    /// <summary>From the middle of the nest to that of the reels on either side.</summary>
    public const int SideX = 318;

    public const int SideY = -22;

    private const int SideRows = 3;

    /// <summary>What the whole board covers.</summary>
    public static BoardShape Shape { get; } = new(8, 4, SideWidth, NestStep);

    public static Vector3[] Cells { get; } = [.. Enumerable.Range(0, Nest.Cells).Select(PlaceOf)];

    /// <summary>The windows of the three parts of the board.</summary>
    public static Rect[] Ground { get; } =
    [
        Rect.Around(new(-SideX, SideY), new(2 * SideWidth, SideRows * SideStep)),
        Rect.Around(Vector2.Zero, new(4 * NestStep, 4 * NestStep)),
        Rect.Around(new(SideX, SideY), new(2 * SideWidth, SideRows * SideStep)),
    ];

    /// <summary>Each row of the nest has a window of its own, so that nothing is seen between the rows.</summary>
    public static Rect[] NestRows { get; } =
    [
        .. Enumerable
            .Range(0, 4)
            .Select(row => Rect.Around(new(0, (1.5f - row) * NestStep), new(4 * NestStep, NestStep - 4))),
    ];

    public static Rect Heart { get; } = Rect.Around(Vector2.Zero, new(BigIcon, BigIcon));

    public static int SizeOf(int cell) => Nest.IsInside(cell) ? NestIcon : SideIcon;

    private static Vector3 PlaceOf(int cell)
    {
        if (Nest.IsInside(cell))
        {
            var place = cell - Nest.First;
            return new((place % 4 - 1.5f) * NestStep, (1.5f - place / 4) * NestStep, 0);
        }
        var isLeft = cell < Nest.First;
        var number = isLeft ? cell : cell - Nest.First - Nest.Size;
        return new(
            (isLeft ? -SideX : SideX) + (number / SideRows - 0.5f) * SideWidth,
            SideY + (1 - number % SideRows) * SideStep,
            0
        );
    }
}
