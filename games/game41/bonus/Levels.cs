using Engine;

namespace Game41;

/// <summary>The papers of the rows: pale at first, and glowing at the top level.</summary>
public static class Levels
{
    private static readonly Color[] colors =
    [
        .. (
            (string[])
                ["#ffffff00", "#d8dcf4", "#a8dcff", "#90f0d0", "#d0f088", "#ffe878", "#ffc070", "#ff9a90", "#ff80d8"]
        ).Select(Color.FromHex),
    ];

    /// <param name="level">0 for a row that is closed.</param>
    public static Color ColorOf(int level) => colors[level];
}
