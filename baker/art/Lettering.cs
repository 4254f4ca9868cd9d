using System.Collections.Concurrent;
using SkiaSharp;

namespace Baker.Art;

/// <summary>The first three have Chinese letters; the others take them from the one that suits them.</summary>
internal enum Face
{
    Sans,
    Serif,
    Round,
    Antique,
    Comic,
    Western,
    Plump,
    Spooky,
    Poster,
    Future,
    Script,
    Block,
}

/// <summary>Display letters as shapes, so that they can be filled, outlined and raised.</summary>
internal sealed class Lettering(Pantry pantry)
{
    public const string Black = Fonts + "noto-sans-tc/900Black/NotoSansTC_900Black.ttf";

    /// <summary>Of what is traced: large, so that the shapes stay smooth at any size.</summary>
    public const float Size = 100;

    private const string Fonts = "@expo-google-fonts/";

    private static readonly Dictionary<Face, (string File, Face Chinese)> Faces = new()
    {
        [Face.Sans] = (Black, Face.Sans),
        [Face.Serif] = (Fonts + "noto-serif-tc/900Black/NotoSerifTC_900Black.ttf", Face.Sans),
        [Face.Round] = (Fonts + "noto-sans-tc/400Regular/NotoSansTC_400Regular.ttf", Face.Sans),
        [Face.Antique] = (Fonts + "cinzel-decorative/900Black/CinzelDecorative_900Black.ttf", Face.Serif),
        [Face.Comic] = (Fonts + "luckiest-guy/400Regular/LuckiestGuy_400Regular.ttf", Face.Round),
        [Face.Western] = (Fonts + "rye/400Regular/Rye_400Regular.ttf", Face.Serif),
        [Face.Plump] = (Fonts + "lilita-one/400Regular/LilitaOne_400Regular.ttf", Face.Round),
        [Face.Spooky] = (Fonts + "creepster/400Regular/Creepster_400Regular.ttf", Face.Serif),
        [Face.Poster] = (Fonts + "abril-fatface/400Regular/AbrilFatface_400Regular.ttf", Face.Serif),
        [Face.Future] = (Fonts + "orbitron/900Black/Orbitron_900Black.ttf", Face.Sans),
        [Face.Script] = (Fonts + "lobster/400Regular/Lobster_400Regular.ttf", Face.Round),
        [Face.Block] = (Fonts + "bungee/400Regular/Bungee_400Regular.ttf", Face.Sans),
    };

    private readonly ConcurrentDictionary<Face, Lazy<SKTypeface>> typefaces = new();

    /// <summary>The text's outline, with the middle of a capital or of a Chinese letter at height 0.</summary>
    /// <param name="arch">How far the middle of the text stands above its ends; the letters lean along the bow.</param>
    public SKPath Trace(string text, Face face, float arch = 0)
    {
        var letters = text.EnumerateRunes().Select(letter => Trace(letter.ToString(), face, text)).ToArray();
        var (width, x) = (letters.Sum(letter => letter.Advance), 0f);
        using var line = new SKPathBuilder();
        foreach (var (shape, advance) in letters)
        {
            var along = (2 * x + advance) / width - 1;
            var lean = SKMatrix.CreateRotation(MathF.Atan(4 * arch * along / width), advance / 2, 0);
            shape.Transform(lean.PostConcat(SKMatrix.CreateTranslation(x, arch * (along * along - 0.4f))));
            line.AddPath(shape);
            shape.Dispose();
            x += advance;
        }
        return line.Detach();
    }

    public float Width(string text, Face face, float height)
    {
        using var letters = Trace(text, face);
        return letters.TightBounds.Width * height / Size;
    }

    private (SKPath Shape, float Advance) Trace(string letter, Face face, string text)
    {
        var typeface = typefaces.Once(face, () => SKTypeface.FromFile(pantry.Find(Faces[face].File)));
        using var font = new SKFont(typeface, Size);
        if (!font.ContainsGlyphs(letter))
        {
            return face == Face.Sans
                ? throw new BakeException($"The font has no letter \"{letter}\" (in \"{text}\").")
                : Trace(letter, Faces[face].Chinese, text);
        }
        font.MeasureText("H", out var capital);
        var shape = font.GetTextPath(letter, new SKPoint(0, -capital.MidY));
        if (face != Face.Round)
            return (shape, font.MeasureText(letter));

        // a thin face, drawn with a round pen
        using (shape)
        using (var pen = new SKPaint { Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round })
        {
            pen.StrokeWidth = 5.5f;
            var bold = pen.GetFillPath(shape);
            if (Edge(bold) > 0.85f * Edge(shape))
                return (bold, font.MeasureText(letter) + 3);
            bold.Dispose();
        }
        // the pen has filled the gaps between many strokes; the black face is drawn with room for them
        return Trace(letter, Face.Sans, text);
    }

    /// <summary>How long the edge of what a shape covers is; gaps that are filled no longer count.</summary>
    private static float Edge(SKPath shape)
    {
        using var covered = new SKPath();
        shape.Simplify(covered);
        using var measure = new SKPathMeasure(covered);
        var length = measure.Length;
        while (measure.NextContour())
            length += measure.Length;
        return length;
    }
}
