namespace Baker.Sounds;

/// <summary>Pitches are numbers of half tones: 60 is the middle C, 69 the A of 440 hertz.</summary>
internal static class Pitch
{
    private const string Names = "C D EF G A B";

    public static double Hertz(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);

    /// <summary>The half tones above C that a key begins on: "C", "F#", "Bb".</summary>
    public static int Key(string name)
    {
        var step = name.Length > 0 && name[0] != ' ' ? Names.IndexOf(name[0]) : -1;
        if (step < 0 || name.Length > 2 || (name.Length == 2 && name[1] is not ('#' or 'b')))
            throw new BakeException($"\"{name}\" is no key.");
        return step
            + (
                name.Length == 1 ? 0
                : name[1] == '#' ? 1
                : -1
            );
    }

    /// <summary>The same note in the octave nearest to a pitch.</summary>
    public static int Near(int pitch, int place) => place + ((pitch - place + 6) % 12 + 12) % 12 - 6;
}
