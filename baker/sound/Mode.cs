namespace Baker.Sounds;

/// <summary>The notes of a kind of music, and the ways that its harmony likes to go.</summary>
/// <param name="Scale">Seven steps, from which the chords are built.</param>
/// <param name="Tune">The steps that a melody takes.</param>
/// <param name="Ways">Four chords each, by their steps; an M makes a chord major.</param>
/// <param name="Contrasts">The same for the middle part.</param>
/// <param name="Close">The chord that leads home.</param>
internal sealed record Mode(int[] Scale, int[] Tune, string[] Ways, string[] Contrasts, string Close)
{
    private static readonly Dictionary<string, Mode> Known = Tables.Read<Dictionary<string, Mode>>("sound/modes.json");

    public static Mode Find(string name) =>
        Known.GetValueOrDefault(name) ?? throw new BakeException($"There is no mode \"{name}\".");

    /// <summary>The half tones of a chord above the keynote, from its root.</summary>
    public int[] Chord(string name)
    {
        var root = name[0] - '1';
        if (root is < 0 or > 6 || name[1..] is not ("" or "M"))
            throw new BakeException($"\"{name}\" is no chord.");
        int Step(int number) => Scale[number % 7] + number / 7 * 12;
        return name.EndsWith('M')
            ? [Step(root), Step(root) + 4, Step(root) + 7]
            : [Step(root), Step(root + 2), Step(root + 4)];
    }
}
