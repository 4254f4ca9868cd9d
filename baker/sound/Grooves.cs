namespace Baker.Sounds;

/// <summary>Drum patterns by name: for each drum a row of quarter beats, loud (X), plain (x), soft (-) or silent (.).</summary>
internal static class Grooves
{
    private static readonly Dictionary<string, Dictionary<string, string>> Known = Tables.Read<
        Dictionary<string, Dictionary<string, string>>
    >("sound/grooves.json");

    /// <summary>Every hit of so many beats.</summary>
    public static IEnumerable<(string Drum, double Beat, float Strength)> Play(string name, int beats)
    {
        if (!Known.TryGetValue(name, out var groove))
            throw new BakeException($"There is no groove \"{name}\".");
        foreach (var (drum, row) in groove)
            for (var step = 0; step < beats * 4; step++)
                if (row[step % row.Length] is var hit and not '.')
                    yield return (
                        drum,
                        step / 4.0,
                        hit == 'X' ? 1
                        : hit == 'x' ? 0.7f
                        : 0.35f
                    );
    }

    /// <summary>Four growing hits that lead from each part of a piece to the next.</summary>
    public static IEnumerable<(string Drum, double Beat, float Strength)> Fill(Song song, int beats)
    {
        var part = Form.PartBars * song.Beats;
        for (var end = part; end <= beats; end += part)
        for (var hit = 0; hit < 4; hit++)
            yield return (song.Boom, end - 1 + hit / 4.0, 0.5f + 0.12f * hit);
    }
}
