namespace Game07;

/// <summary>The signs on the dial, by their number, and their lamps on the ring round it.</summary>
public static class Zodiac
{
    public const int Goddess = 0;
    public const int Signs = 12;
    public const int Lamps = 28;

    /// <summary>The signs of the lamps 0 to 13; the other half of the ring repeats them.</summary>
    private static readonly int[] HalfRing = [0, 4, 6, 8, 12, 7, 2, 0, 3, 10, 11, 5, 9, 1];

    /// <summary>The multipliers of the signs 1 to 4. The others get new ones in every round.</summary>
    public static IReadOnlyList<int> Fixed { get; } = [60, 50, 40, 30];

    public static int SignOf(int lamp) => HalfRing[lamp % HalfRing.Length];

    public static int[] LampsOf(int sign) => [.. Enumerable.Range(0, Lamps).Where(lamp => SignOf(lamp) == sign)];

    /// <param name="factor">Of the goddess's frames.</param>
    public static long PayOf(int multiplier, int factor, int totalBet) =>
        (long)multiplier * (totalBet / Messages.Protocol.BetUnit) * factor * 10;
}
