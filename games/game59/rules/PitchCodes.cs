namespace Game59;

/// <summary>How an inning is sent: a number for what becomes of each batter.</summary>
public static class PitchCodes
{
    /// <summary>0 to 3 are hits of one to four bases.</summary>
    public const int StrikeOut = 4;

    public const int Out = 5;

    /// <summary>In percent, for an inning without a strikeout.</summary>
    private const int ChanceOfStrikes = 5;

    /// <summary>A strikeout is thrown as three strikes.</summary>
    public static RoundMode[] ModesOf(int code) =>
        code switch
        {
            StrikeOut => [RoundMode.Strike, RoundMode.Strike, RoundMode.Strike],
            Out => [RoundMode.Out],
            _ => [(RoundMode)(code + 1)],
        };

    /// <summary>
    /// The pitches that the client shows. Some innings without a strikeout get one or two strikes that nobody has sent:
    /// they bring suspense, and no out.
    /// </summary>
    public static RoundMode[] Show(int[] codes, Random random)
    {
        List<RoundMode> shown = [.. codes.SelectMany(ModesOf)];
        if (codes.Length > 0 && !codes.Contains(StrikeOut) && random.Next(100) < ChanceOfStrikes)
            shown.InsertRange(
                random.Next(Math.Max(1, codes.Length - 1)),
                Enumerable.Repeat(RoundMode.Strike, random.Next(1, Baseball.StrikesOfOut))
            );
        return [.. shown];
    }
}
