using Communication;

namespace House;

/// <summary>
/// Tells the player's lobby what has changed: money, experience, level, and the frame that the ranking gave. In a game the
/// news waits until the game has shown its result.
/// </summary>
internal sealed class PlayerNews : HouseService
{
    private const byte Coins = 0;
    private const byte Bills = 1;
    private const byte DoubleTime = 2;

    private long coins;
    private long bills;
    private long experience;
    private int level;
    private DateTime doubleUntil;
    private AvatarFrame frame = AvatarFrame.None;

    public override void Joined() =>
        (coins, bills, experience, level, doubleUntil) = (
            Account.Coins.Balance,
            Account.Bills.Balance,
            Account.Experience,
            Account.Level,
            Account.DoubleExperienceUntil
        );

    public override void Received(byte[] payload)
    {
        if (payload is [0, 30, DoubleTime, ..])
            TellDoubleTime();
    }

    public override void Tick()
    {
        var hasNewLevel = level != Account.Level;
        if (Update(ref coins, Account.Coins.Balance + Account.Coins.Promised))
            Tell(33, Coins, news => news.Add_ULong_6(coins));
        if (Update(ref bills, Account.Bills.Balance))
            Tell(33, Bills, news => news.Add_ULong_6(bills));
        if (Update(ref experience, Account.Experience) || hasNewLevel)
            Tell(30, 1, TellExperience);
        if (Update(ref doubleUntil, Account.DoubleExperienceUntil))
            TellDoubleTime();
        if (Update(ref frame, Account.Frame))
            Tell(148, null, TellFrame);
        if (!hasNewLevel)
            return;
        level = Account.Level;
        Tell(98, null, TellLevel);

        void TellExperience(封包解析 news)
        {
            news.Add_int_3(Account.Permille);
            news.Add_ULong_6(Account.ExperienceToGo);
            news.Add_Bool(hasNewLevel);
        }

        void TellFrame(封包解析 news)
        {
            news.Add_Byte(frame.Kind);
            news.Add_DateTime(frame.End.ToLocalTime());
            news.Add_Bool(frame.HasEffect);
            news.Add_DateTime(frame.EffectEnd.ToLocalTime());
        }

        void TellLevel(封包解析 news)
        {
            news.Add_int_3(level);
            news.Add_int_3(LevelAwards.Of(level));
            news.Add_ULong_6(0); // nothing waits to be collected: the award is in the wallet
        }
    }

    private void TellDoubleTime() =>
        Tell(
            30,
            DoubleTime,
            news => news.Add_int_3(Math.Max(0, (int)(Account.DoubleExperienceUntil - Clock.UtcNow).TotalSeconds))
        );

    private static bool Update<T>(ref T known, T now)
    {
        if (EqualityComparer<T>.Default.Equals(known, now))
            return false;
        known = now;
        return true;
    }

    private void Tell(byte command, byte? kind, Action<封包解析> write)
    {
        var news = new 封包解析();
        if (Seat.Session.IsInGame)
            news.Add_Byte((byte)EPayloadMark.HeldData);
        news.Add_Bytes([0, command]);
        if (kind is { } known)
            news.Add_Byte(known);
        write(news);
        Send(news);
    }
}
