/*
 * Turns the downloaded card table into a list as soon as the reader is constructed: DataRows
 * splits the text and pads short rows, and each row becomes one card. A field that can't be read
 * is logged and replaced by 0 or false, so the row stays.
 */
using Engine;
using Game79;

/// <summary>Reads the cards of the scratch-card game.</summary>
public sealed class ScratchDataReader(string text)
{
    private const int Columns = 9;

    public List<ScratchCardData> listScratchCardData { get; } =
    [.. DataRows.Read(text, Columns).Select(row => Read(row.Line, row.Fields))];

    /// <summary>
    /// The line becomes the place in the shop window, so an empty line in the table leaves a gap in
    /// the numbers. An empty fourth field still splits into one piece and gives the single index 0,
    /// with an error in the log.
    /// </summary>
    private static ScratchCardData Read(int line, string[] fields) =>
        new(
            line,
            tryParseInt(fields[0]),
            tryParseInt(fields[1]),
            tryParseInt(fields[2]),
            [.. fields[3].Split(',').Select(tryParseInt)],
            tryParseInt(fields[4]),
            fields[5],
            fields[6].Replace("\\n", "\n"),
            tryParseBool(tryParseInt(fields[7])),
            tryParseInt(fields[8])
        );

    private static int tryParseInt(string text)
    {
        // A failed parse leaves 0 in value, which is then returned.
        if (!DataRows.TryInt(text, out var value))
            Log.Error("刮刮樂資料轉換器的Int轉換失敗!!!");
        return value;
    }

    private static bool tryParseBool(int number)
    {
        // Another number, such as 2, is logged and counts as false.
        if (number is not (0 or 1))
            Log.Error("刮刮樂資料轉換器的Bool超出格式範圍!!!");
        return number == 1;
    }
}
