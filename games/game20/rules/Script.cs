using Communication;

namespace Game20;

/// <summary>
/// The steps of a round as bytes: of each board the lines, then the stars, then the change that leads to the next one.
/// <code>
/// line     [201 to 220: line][10 x (3 x (rate - 1) + dishes - 3) + dish][pay with the rate, 2]
/// stars    [233 to 235: 3 to 5 stars][rate][their cells]
/// change   [254][lines in one colour][number of the change][a cell each, 255 where no plate comes]
/// </code>
/// </summary>
public static class Script
{
    private const int LineTag = 200;
    private const int StarTag = 230;
    private const int ChangeTag = 254;

    private const int LineLength = 4;
    private const int StarHead = 2;
    private const int ChangeHead = 3;

    public static byte[] Write(IReadOnlyList<Board> boards) =>
        [
            .. boards[0].WriteWins(),
            .. boards
                .Zip(boards.Skip(1), (board, next) => (byte[])[.. WriteChange(board, next), .. next.WriteWins()])
                .SelectMany(bytes => bytes),
        ];

    /// <summary>What is missing at the end counts as zeros.</summary>
    /// <exception cref="FormatException">A step is of no known kind.</exception>
    public static List<Step> Read(byte[] script)
    {
        List<Step> steps = [];
        byte[] padded = [.. script, .. new byte[ChangeHead + Board.Form.Count]];
        for (var at = 0; at < script.Length; )
        {
            var (step, length) = ReadStep(padded[at..]);
            steps.Add(step);
            at += length;
        }
        return steps;
    }

    private static IEnumerable<byte> WriteWins(this Board board)
    {
        foreach (var win in board.Wins)
        {
            var code = 3 * (board.Rate - 1) + win.g_iListLinePosition.Length - Board.Fewest;
            yield return (byte)(LineTag + 1 + win.g_iLineIndex);
            yield return (byte)(10 * code + win.g_iRepeatIcon);
            foreach (var half in 封包解析.數值轉byte_2((int)win.g_fLineScore * board.Rate))
                yield return half;
        }
        if (board.Stars.Length < Board.Fewest)
            yield break;
        int[] stars = [.. board.Stars.Take(Board.MostStars)];
        yield return (byte)(StarTag + stars.Length);
        yield return (byte)board.Rate;
        foreach (var cell in stars)
            yield return (byte)cell;
    }

    private static byte[] WriteChange(Board board, Board next) =>
        [
            ChangeTag,
            (byte)board.ColourLines.Length,
            (byte)next.Number,
            .. next.Cells.Zip(board.Taken, (cell, isNew) => isNew ? cell : Change.Kept),
        ];

    private static (Step Step, int Length) ReadStep(byte[] bytes) =>
        (int)bytes[0] switch
        {
            > LineTag and <= LineTag + 20 and var tag => (ReadLine(tag - LineTag - 1, bytes), LineLength),
            >= StarTag + Board.Fewest and <= StarTag + Board.MostStars and var tag => (
                ReadStars(tag - StarTag, bytes),
                StarHead + tag - StarTag
            ),
            ChangeTag => (ReadChange(bytes), ChangeHead + Board.Form.Count),
            var tag => throw new FormatException($"A round has no step {tag}."),
        };

    /// <summary>A code above that of the highest rate tells neither the number of dishes nor the rate.</summary>
    private static LineWin ReadLine(int line, byte[] bytes)
    {
        var (code, pay) = (bytes[1] / 10, bytes[2] << 8 | bytes[3]);
        var isKnown = code < 3 * Board.MostRate;
        var count = isKnown ? Board.Fewest + code % 3 : 0;
        return new(line, new(bytes[1] % 10, count, pay, isKnown ? 1 + code / 3 : 0));
    }

    private static StarWin ReadStars(int count, byte[] bytes) =>
        new(
            [.. bytes.Skip(StarHead).Take(count)],
            new(Board.Star, count, Board.PayOfStars(count) * bytes[1], bytes[1])
        );

    private static Change ReadChange(byte[] bytes) =>
        new(
            bytes[2],
            bytes[ChangeHead..(ChangeHead + Board.Form.Count)],
            new(Win.Plates, Board.Form.Columns, Board.ColourPay * bytes[1], 1)
        );
}
