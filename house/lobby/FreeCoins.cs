using Communication;

namespace House;

/// <summary>Coins for nothing every half hour, and twice as many for a player who watches an advert.</summary>
internal sealed class FreeCoins : HouseService
{
    private const string NextAt = "freecoins.next";
    private const byte Collect = 1;
    private const byte AskTimer = 2;
    private const byte AskAdvert = 21;
    private const byte WithAdvert = 1;

    private static readonly TimeSpan Period = TimeSpan.FromMinutes(30);

    /// <summary>The timer is told after the news of the wallet, by which the client knows that it has got its coins.</summary>
    private bool isTimerDue;

    private int Amount => 10_000 + 1_000 * Math.Min(Account.Level, 1_000);

    private TimeSpan Waiting
    {
        get
        {
            var left = Account.Recall<DateTime>(NextAt) - Clock.UtcNow;
            // longer than ever: the machine's clock was set back
            return left > TimeSpan.Zero && left <= Period ? left : TimeSpan.Zero;
        }
    }

    public override void Received(byte[] payload)
    {
        switch (payload)
        {
            case [_, _, AskTimer, ..]:
                isTimerDue = true;
                break;
            case [_, _, Collect, var way, ..]:
                if (Waiting == TimeSpan.Zero)
                    Pay(way == WithAdvert ? Amount * 2 : Amount);
                isTimerDue = true;
                break;
            case [_, _, AskAdvert, ..]:
                var advert = new 封包解析();
                advert.Add_Bytes([0, 33, AskAdvert]);
                advert.Add_int_3(Amount);
                advert.Add_DateTime(default); // there is always one
                Send(advert);
                break;
        }
    }

    public override void Tick()
    {
        if (!isTimerDue)
            return;
        isTimerDue = false;
        var timer = new 封包解析();
        timer.Add_Bytes([0, 10, 33]);
        timer.Add_UShort_2((ushort)Math.Ceiling(Waiting.TotalSeconds));
        timer.Add_UShort_2((ushort)Period.TotalSeconds);
        timer.Add_int_3(Amount);
        Send(timer);
    }

    private void Pay(int coins)
    {
        Account.Coins.Pay(coins);
        Account.Keep(NextAt, Clock.UtcNow + Period);
    }
}
