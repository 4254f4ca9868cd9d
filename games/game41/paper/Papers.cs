/*
 * Turns a colour number into the paint of a crane.
 */
using Engine;

namespace Game41;

/// <summary>The colours of the papers.</summary>
public static class Papers
{
    private static readonly Color[] colors =
    [
        .. (
            (string[])
                ["#f0303c", "#9a4af0", "#3090f8", "#2cb860", "#ffcc30", "#ff8a28", "#a8b0c0", "#3a4ec0", "#ffa0d0"]
        ).Select(Color.FromHex),
    ];

    /// <summary>
    /// Wraps round, so numbers may keep growing: 9 gives the first colour again.
    /// </summary>
    public static Color Of(int color) => colors[color % colors.Length];
}
