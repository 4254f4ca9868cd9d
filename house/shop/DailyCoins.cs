using Lobby.Inbox;

namespace House;

/// <summary>The product that brings a gift on each of seven days, from the day of the purchase on.</summary>
[LobbyFeature]
internal sealed class DailyCoins : Goods
{
    public const byte DayCount = 7;

    private const long Coins = 300_000;
    private const string Kept = "shop.days";

    /// <summary>They are paid for: who stays away for some weeks finds them all.</summary>
    private static readonly TimeSpan Lasts = TimeSpan.FromDays(365);

    private Run[] Runs => Account.Recall<Run[]>(Kept) ?? [];

    public override bool Sells(ProductData product) => product.specialFeature == ProductData.SpecialFeature.額外金幣7天;

    public override void Deliver(ProductData product) => GiveWhatIsDue([.. Runs, new(Today, 0)]);

    /// <summary>Days on which the player was away are made up for.</summary>
    public override void Joined() => GiveWhatIsDue(Runs);

    public override void NewDay() => GiveWhatIsDue(Runs);

    private void GiveWhatIsDue(Run[] runs) =>
        Account.Keep(Kept, runs.Select(CatchUp).Where(run => run.Given < DayCount).ToArray());

    private Run CatchUp(Run run)
    {
        var due = Math.Min(DayCount, Today.DayNumber - run.First.DayNumber + 1);
        for (var day = run.Given + 1; day <= due; day++)
            Give(new Gift(EGiftIndex.ExtraDayCoin, Coins) { Detail = day }, Lasts);
        return run with { Given = due };
    }

    private sealed record Run(DateOnly First, int Given);
}
