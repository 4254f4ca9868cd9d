namespace House;

/// <summary>Until its end, in UTC, a bet costs only a part of what it counts.</summary>
/// <param name="Percent">The part that is paid.</param>
/// <param name="Minutes">Its whole length, as the client's banner tells it.</param>
public sealed record Discount(byte Percent, int Minutes, DateTime End)
{
    public static readonly Discount None = new(100, 0, default);

    public bool RunsAt(DateTime now) => now < End;

    /// <summary>Counted as the client does, which takes it off the money that it shows.</summary>
    public long CostOf(long bet) =>
        bet > int.MaxValue ? bet : Public.BetAdjustmentSetting.Cost(Percent / 100f, (int)bet);

    /// <summary>
    /// This one and another together. They run at the better rate, for as long as saves what both would have saved: a
    /// short deep discount must not deepen a long shallow one.
    /// </summary>
    public Discount With(byte percent, int minutes, DateTime now)
    {
        if (!RunsAt(now))
            return new(percent, minutes, now.AddMinutes(minutes));
        var better = Math.Min(percent, Percent);
        var left = ((End - now).TotalMinutes * (100 - Percent) + minutes * (100 - percent)) / (100 - better);
        return new(better, (int)Math.Ceiling(left), now.AddMinutes(left));
    }
}
