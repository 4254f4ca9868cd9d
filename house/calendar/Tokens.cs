namespace House;

/// <summary>The dice, turns, balls or plays that a player holds, and how far he has come towards the next.</summary>
/// <param name="Share">From 0 to below 1.</param>
public sealed record Tokens(int Count, double Share = 0)
{
    /// <summary>Ten tenths must make a whole.</summary>
    private const double Rounding = 1e-9;

    public byte Percent => (byte)Math.Min(99, (Share + Rounding) * 100);

    /// <summary>After some more steps. Who holds the most gains nothing.</summary>
    public Tokens Fed(double steps, int stepsForOne, int most)
    {
        if (Count >= most)
            return this;
        var share = Share + steps / stepsForOne;
        var count = Count + (int)(share + Rounding);
        return count >= most ? new(most) : new(count, Math.Max(0, share - (count - Count)));
    }

    public Tokens Plus(int count) => this with { Count = Count + count };

    /// <summary>As a collector is told: 130 fills its bar, gives a token, and leaves 30.</summary>
    public byte PercentSince(Tokens before) => (byte)(Percent + (Count > before.Count ? 100 : 0));
}
