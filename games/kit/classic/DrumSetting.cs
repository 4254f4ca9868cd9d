using Public;

namespace Games.Kit;

/// <summary>What the reels of a machine carry, and how they move.</summary>
/// <param name="Kinds">Of icons that run by, counted from the first.</param>
public sealed record DrumSetting(int FirstIcon, int Kinds, Func<int, SymbolRank> RankOf)
{
    public int IconSize { get; init; } = 156;

    /// <summary>Between two icons of the flat strip, along which speeds are measured.</summary>
    public int Space { get; init; }

    /// <summary>From one icon to the next on the drum, in radians. Above 1 the line has room between two icons.</summary>
    public float Arc { get; init; } = 0.93f;

    /// <summary>By default heavy, at 60 frames a second: slow to reach its speed, and long in swinging out.</summary>
    public SlotBarPropertyFormat Weight { get; init; } =
        new()
        {
            SpeedUp = 1.25f,
            MaxSpeed = 46,
            ShockStopSpeed = 0.86f,
            ShcokPower = 0.42f,
        };

    /// <summary>Lies over the reels while the line wins.</summary>
    public string MaskColor { get; init; } = "#2a0804a0";
}
