namespace Game39;

/// <summary>Two clocks of the compass page: their numbers are added or multiplied, and pay that many times the total bet.</summary>
public sealed record MiniGameMission(int rateValue1, int rateValue2, int sign)
{
    public const int ADD = 0;
    public const int MULTIPLICATION = 1;

    public int Rate =>
        sign switch
        {
            ADD => rateValue1 + rateValue2,
            MULTIPLICATION => rateValue1 * rateValue2,
            _ => 0,
        };
}

/// <summary>
/// All that one walk round the island asks for. The house notes here what it draws, and the client finds it again in the
/// same order.
/// </summary>
public sealed class MaryGameGameData : IMarySource
{
    /// <summary>A lap that brings no princess says so in place of her place.</summary>
    public const int NoPrincess = 9;

    private int ringsTaken;
    private int stopsTaken;
    private int energyTaken;
    private int spinsTaken;
    private int fairiesTaken;
    private int clocksTaken;

    /// <summary>How far each landing goes.</summary>
    public List<int> Steps { get; } = [];

    /// <summary>What the places are worth, a set for each lap.</summary>
    public List<int[]> roundIconNumData { get; } = [];

    /// <summary>Where the hook drops the princess; one for each lap.</summary>
    public List<int> princessStopIndex { get; } = [];

    public List<int> addEnergy { get; } = [];

    public List<int> addFS { get; } = [];

    public List<bool> isFairy { get; } = [];

    public List<MiniGameMission> miniGameMission { get; } = [];

    int[] IMarySource.GetRoundIconNumData() => Take(roundIconNumData, ref ringsTaken, last: true);

    int IMarySource.GetAddEnergy() => Take(addEnergy, ref energyTaken);

    int IMarySource.GetFSValue() => Take(addFS, ref spinsTaken);

    bool IMarySource.GetIsGenius() => Take(isFairy, ref fairiesTaken);

    MiniGameMission IMarySource.GetMiniGameData() => Take(miniGameMission, ref clocksTaken, last: true);

    /// <summary>Without one she waits where nobody lands any more.</summary>
    int IMarySource.GetPrincessStopIndex()
    {
        while (stopsTaken < princessStopIndex.Count)
            if (princessStopIndex[stopsTaken++] is not NoPrincess and var stop)
                return stop;
        return ringsTaken < roundIconNumData.Count ? NoPrincess : 8;
    }

    /// <param name="last">The last one is used again and again.</param>
    private static T Take<T>(List<T> values, ref int taken, bool last = false)
    {
        if (taken < values.Count)
            return values[taken++];
        return last && values.Count > 0
            ? values[^1]
            : throw new FormatException("The walk asks for more than was sent");
    }
}
