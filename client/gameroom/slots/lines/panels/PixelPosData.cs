using System.Globalization;
using System.Numerics;

namespace Public;

/// <summary>A column of a line's picture: its place from the panel's left edge, and the band's lower and upper edge from below.</summary>
public readonly record struct PixelPosData(int m_X, int m_Y1, int m_Y2)
{
    /// <summary>In the space of a panel of this size, which is centred.</summary>
    public Vector2 MiddleIn(Vector2 size) => new Vector2(m_X, (m_Y1 + m_Y2) / 2f) - size / 2;

    /// <summary>Reads "X;Y1;Y2" lines and leaves out all others.</summary>
    public static List<PixelPosData> Parse(string text) =>
        [
            .. text.Split('\n')
                .Select(line => line.Split(';'))
                .Where(fields => fields.Length >= 3)
                .Select(fields => new PixelPosData(Number(fields[0]), Number(fields[1]), Number(fields[2]))),
        ];

    private static int Number(string field) =>
        int.TryParse(field, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
