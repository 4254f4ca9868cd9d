using SkiaSharp;

namespace Engine;

/// <summary>The weights that texts are set in.</summary>
public enum FontWeight
{
    Regular = 400,
    Medium = 500,
    Bold = 700,
    Black = 900,
}

/// <summary>
/// The typefaces, by weight. A weight that isn't there is drawn in the nearest one that is; without any, letters are
/// boxes of a plausible size.
/// </summary>
public static class Fonts
{
    private static readonly List<Typeface> Faces = [];
    private static readonly Dictionary<FontWeight, Typeface> Nearest = [];

    /// <summary>Counts the changes of what texts look like; what has set a text compares it.</summary>
    internal static int Version { get; private set; }

    /// <param name="file">It stays open, and letters are read when they are first drawn: whole fonts are large.</param>
    public static void Register(FontWeight weight, string file)
    {
        var face = SKTypeface.FromStream(new SKFileStream(file)) ?? throw new InvalidDataException("This is no font.");
        Faces.RemoveAll(known => known.Weight == weight);
        Faces.Add(new(weight, face));
        Changed();
    }

    internal static Typeface Get(FontWeight weight)
    {
        // asked for every letter of every new text: the search, which allocates, stays out of here
        if (!Nearest.TryGetValue(weight, out var face))
            Nearest[weight] = face = Find(weight);
        return face;
    }

    private static Typeface Find(FontWeight weight) =>
        Faces.MinBy(known => Math.Abs(known.Weight - weight)) ?? new Typeface(weight, SKTypeface.Empty);

    /// <summary>Every text is set again before it is next drawn.</summary>
    internal static void Changed()
    {
        Nearest.Clear();
        Version++;
    }
}
