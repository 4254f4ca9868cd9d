namespace House;

/// <summary>Nobody sells or gives bills: each new day fills a player's up to what everybody begins with.</summary>
[LobbyFeature]
internal sealed class DailyBills : HouseService
{
    private const string Filled = "bills.filled";

    private DateOnly day;

    public override void Received(byte[] payload) { }

    /// <summary>Bills that lie on a table may come back, so their round is waited for.</summary>
    public override void Tick()
    {
        if (day == Today || Account.TableStakes.Exists(stake => stake.IsInBills))
            return;
        day = Today;
        if (IsFirstToday(Filled))
            Account.Bills.Pay(Math.Max(0, Economy.StartBills - Account.Bills.Balance));
    }
}
