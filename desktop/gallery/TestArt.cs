/*
 * Draws four coloured discs side by side into one texture and offers them as an atlas, disc0 to
 * disc3. Make lays out the strip and the sprite records, and Disc writes the pixels of one square.
 */
using Engine;

namespace Desktop;

/// <summary>A few shapes made in code, for scenes that measure drawing and want no bundle.</summary>
internal static class TestArt
{
    private const int Size = 64;

    public static Atlas Atlas { get; } = Make();

    private static Atlas Make()
    {
        string[] colors = ["#ffd54a", "#e6497a", "#48b5f0", "#7be06a"];
        var pixels = new byte[Size * Size * colors.Length * 4];
        var sprites = new List<SpriteInfo>();
        var page = new Texture(Size * colors.Length, Size, pixels);
        for (var i = 0; i < colors.Length; i++)
        {
            Disc(pixels, i * Size, Size * colors.Length, Color.FromHex(colors[i]));
            // UVs are fractions of the strip: disc1 starts at 0.25 and is 0.25 wide.
            var uv = new Rect((float)i / colors.Length, 0, 1f / colors.Length, 1);
            sprites.Add(new($"disc{i}", page, Size / 2, Size / 2, uv, new(12, 12, 12, 12)));
        }
        return new(sprites);
    }

    private static void Disc(byte[] pixels, int left, int width, Color color)
    {
        for (var y = 0; y < Size; y++)
        for (var x = 0; x < Size; x++)
        {
            var (dx, dy) = (x + 0.5f - Size / 2, y + 0.5f - Size / 2);
            var distance = MathF.Sqrt(dx * dx + dy * dy);
            // Full cover up to a distance of 30, none from 31 on; 30.5 gives 0.5, which softens
            // the edge.
            var cover = Math.Clamp(Size / 2 - 1 - distance, 0, 1);
            // Past 25.6 lies a darker rim. Inside it, light falls with y, from 1.1 at row 0 to 0.9
            // at row 32.
            var light = distance > Size * 0.4f ? 0.7f : 1.1f - (float)y / Size * 0.4f;
            var at = (y * width + left + x) * 4;
            // Light can lift a channel above 1, so it is capped before the cast to byte. Colour is
            // multiplied by cover, which makes the alpha premultiplied.
            pixels[at] = (byte)(Math.Min(1, color.R * light) * cover * 255);
            pixels[at + 1] = (byte)(Math.Min(1, color.G * light) * cover * 255);
            pixels[at + 2] = (byte)(Math.Min(1, color.B * light) * cover * 255);
            pixels[at + 3] = (byte)(cover * 255);
        }
    }
}
