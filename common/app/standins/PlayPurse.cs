/// <summary>
/// The play money, in dollars, of one player. It grows by the day. His store pays from it, and the house counts along, so
/// that a receipt of his own making buys him no more.
/// </summary>
public sealed record PlayPurse(decimal Money, DateOnly CountedOn)
{
    /// <summary>In the account, where the house counts along.</summary>
    public const string Kept = "purse";

    public const decimal DailyMoney = 3;

    private const decimal FirstMoney = 5;
    private const decimal MostMoney = 100;

    public static PlayPurse Open(DateOnly today) => new(FirstMoney, today);

    /// <summary>
    /// At each login, in store and house alike. It grows again from today if the clock was days ahead. After a flight westwards
    /// a day comes twice, and brings nothing the second time.
    /// </summary>
    public PlayPurse Reopen(DateOnly today) => CountedOn > today.AddDays(1) ? this with { CountedOn = today } : this;

    public decimal MoneyOn(DateOnly day) =>
        Math.Min(MostMoney, Money + DailyMoney * Math.Max(0, day.DayNumber - CountedOn.DayNumber));

    public PlayPurse After(decimal payment, DateOnly today) =>
        new(MoneyOn(today) - payment, today > CountedOn ? today : CountedOn);
}
