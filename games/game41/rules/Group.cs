namespace Game41;

/// <summary>Touching triangles of one colour, and the wilds among them.</summary>
/// <param name="Cells">In the order in which they were found.</param>
public sealed record Group(int Color, int[] Cells, long TotalBet)
{
    /// <summary>For each triangle of a colour, in hundredths of the total bet.</summary>
    public static int[] MainGameRate { get; } = [65, 55, 45, 35, 25, 15, 5];

    public long Money => MainGameRate[Color] * Cells.Length * TotalBet / 100;

    /// <summary>The edges inside the group.</summary>
    public int[] Lines =>
        [
            .. Cells
                .SelectMany(cell => Triangles.Neighbours[cell].Where(Cells.Contains), Triangles.GetLineIndex)
                .Distinct(),
        ];
}
