namespace Games.Kit;

/// <summary>The two ways in which servers put two cells into one byte.</summary>
public static class HalfBytes
{
    /// <summary>The first of a pair takes the low half; an odd last cell is paired with 0.</summary>
    public static byte[] Pack(IEnumerable<int> cells) =>
        [.. cells.Chunk(2).Select(pair => (byte)(pair[0] | pair.ElementAtOrDefault(1) << 4))];

    public static int[] Unpack(byte[] bytes) => [.. bytes.SelectMany(pair => (int[])[pair & 0xF, pair >> 4])];

    /// <summary>The first of a pair takes the high half; an odd last cell takes a whole byte.</summary>
    public static byte[] PackHighFirst(IEnumerable<int> cells) =>
        [.. cells.Chunk(2).Select(pair => (byte)(pair is [var high, var low] ? high << 4 | low : pair[0]))];

    /// <summary>
    /// So many cells. Missing bytes count as 0. Where an odd last cell is sent in the high half, ask for one more and drop it.
    /// </summary>
    public static int[] UnpackHighFirst(byte[] bytes, int count)
    {
        var cells = new int[count];
        for (var cell = 0; cell < count; cell++)
        {
            var both = bytes.ElementAtOrDefault(cell / 2);
            cells[cell] =
                cell % 2 == 1 ? both & 0xF
                : cell == count - 1 ? both
                : both >> 4;
        }
        return cells;
    }
}
