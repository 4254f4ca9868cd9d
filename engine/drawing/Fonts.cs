using System.Runtime.InteropServices;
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

    /// <summary>Takes every font of the bundle; their names end in the weight: "NotoSansTC-700.ttf".</summary>
    public static void Load(Bundle bundle)
    {
        foreach (var name in bundle.Names.Where(name => name.EndsWith(".ttf")))
            if (int.TryParse(Path.GetFileNameWithoutExtension(name).Split('-')[^1], out var weight))
                Register((FontWeight)weight, bundle.ReadBytes(name));
    }

    public static void Register(FontWeight weight, byte[] font)
    {
        // a font is read in place: several megabytes each are not worth a second copy
        var pin = GCHandle.Alloc(font, GCHandleType.Pinned);
        using var data = SKData.Create(pin.AddrOfPinnedObject(), font.Length, (_, _) => pin.Free());
        Faces.RemoveAll(face => face.Weight == weight);
        Faces.Add(new(weight, SKTypeface.FromData(data) ?? throw new InvalidDataException("This is no font.")));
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
