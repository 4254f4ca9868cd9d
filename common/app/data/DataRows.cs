using System.Globalization;
using Engine;

/// <summary>Reads the downloaded tables: a header line, then rows of fields between TABs.</summary>
public static class DataRows
{
    /// <returns>Each row's line, counted from the header, and its fields: never fewer than asked for.</returns>
    public static IEnumerable<(int Line, string[] Fields)> Read(string text, int columns)
    {
        var lines = text.Replace("\r", "").Split('\n');
        for (var line = 1; line < lines.Length; line++)
        {
            if (lines[line] == "")
                continue;
            var fields = lines[line].Split('\t');
            if (fields.Length < columns)
            {
                Log.Error($"A row of {fields.Length} columns where {columns} are needed: {lines[line]}");
                fields = [.. fields, .. Enumerable.Repeat("", columns - fields.Length)];
            }
            yield return (line, fields);
        }
    }

    public static bool TryInt(string text, out int value) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    /// <summary>Reads "2026/12/31 23:59:59" and its like the same on every device.</summary>
    public static bool TryDate(string text, out DateTime value) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, out value);

    /// <summary>The date, or another one and a line in the log where the text is none.</summary>
    public static DateTime Date(string text, DateTime otherwise)
    {
        if (TryDate(text, out var value))
            return value;
        Log.Error($"讀取時間資料【{text}】失敗");
        return otherwise;
    }
}
