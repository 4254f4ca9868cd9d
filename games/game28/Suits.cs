using Engine;

namespace Game28;

/// <summary>The colour of each suit's lines, lamps and smoke.</summary>
public static class Suits
{
    public static readonly Color[] Colors =
    [
        .. new[] { "#ffc42a", "#a050ff", "#ff3a54", "#3aa4ff", "#34d868" }.Select(Color.FromHex),
    ];
}
