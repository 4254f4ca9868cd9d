/*
 * Carries a colour from hex text, bytes or plain floats through blending and tinting to the packed
 * integer that a vertex holds. FromHex and TryHex read text and build their result with FromBytes.
 * Nothing is clamped on construction, so parts may leave 0 to 1 until Packed limits them.
 */
using System.Globalization;

namespace Engine;

/// <summary>A colour with straight (not premultiplied) alpha; each part runs from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Gray = new(0.5f, 0.5f, 0.5f);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>"#rrggbb" or "#rrggbbaa"; the sign may be missing.</summary>
    public static Color FromHex(string hex) =>
        TryHex(hex, out var color) ? color : throw new FormatException($"'{hex}' is no colour");

    public static bool TryHex(ReadOnlySpan<char> hex, out Color color)
    {
        // Stays white when parsing fails, so the result alone tells failure from a real white.
        color = White;
        hex = hex.TrimStart('#');
        if (
            hex.Length is not (6 or 8)
            || !uint.TryParse(hex, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits)
        )
            return false;
        // Six digits gain an opaque alpha: 336699 becomes 336699ff, and both lengths unpack alike.
        if (hex.Length == 6)
            bits = bits << 8 | 0xff;
        color = FromBytes((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return true;
    }

    public static Color FromBytes(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    public static Color Lerp(Color from, Color to, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new(
            from.R + (to.R - from.R) * t,
            from.G + (to.G - from.G) * t,
            from.B + (to.B - from.B) * t,
            from.A + (to.A - from.A) * t
        );
    }

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Four bytes as the vertex buffer takes them: premultiplied, red in the lowest.</summary>
    internal uint Packed(float alpha)
    {
        // Scaling each part by the clamped alpha keeps it from exceeding the alpha byte. The cast
        // truncates, so adding 0.5 rounds: full red at alpha 0.5 gives 127.5, stored as 128 in
        // both bytes.
        alpha = Math.Clamp(A * alpha, 0, 1);
        var full = 255 * alpha;
        return (uint)(Math.Clamp(R, 0, 1) * full + 0.5f)
            | (uint)(Math.Clamp(G, 0, 1) * full + 0.5f) << 8
            | (uint)(Math.Clamp(B, 0, 1) * full + 0.5f) << 16
            | (uint)(full + 0.5f) << 24;
    }
}
