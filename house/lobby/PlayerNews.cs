using Communication;

namespace House;

/// <summary>
/// Tells the player's lobby what has changed: money, experience, and the frame that the ranking gave. In a game the
/// news waits until the game has shown its result.
/// </summary>
[LobbyFeature(0, (byte)EMainCommand.UpdateExp)]
internal sealed class PlayerNews : HouseService
{
    private const byte Coins = 0;
    private const byte Bills = 1;
    private const byte DoubleTime = 2;

    /// <summary>Marks a text that is shown as it stands.</summary>
    private const ushort PlainNotice = 220;

    private long coins;
    private long bills;
    private long experience;
    private int level;

    /// <summary>As the client knows it; none when it has asked.</summary>
    private DateTime? doubleUntil;
    private AvatarFrame frame = AvatarFrame.None;

    public override void Joined() =>
        (coins, bills, experience, level, doubleUntil) = (
            Account.Coins.ToTell,
            Account.Bills.Balance,
            Account.Experience,
            Account.Level,
            Account.DoubleExperienceUntil
        );

    public override void Received(byte[] payload)
    {
        if (payload is [0, (byte)EMainCommand.UpdateExp, DoubleTime, ..])
            doubleUntil = null;
    }

    public override void Tick()
    {
        var hasNewLevel = Update(ref level, Account.Level);
        if (coins != Account.Coins.ToTell)
            TellCoins();
        if (Update(ref bills, Account.Bills.Balance))
            Tell(33, Bills, news => news.Add_ULong_6(bills));
        if (Update(ref experience, Account.Experience) || hasNewLevel)
            Tell(30, 1, TellExperience);
        // the seconds that are left would be wrong after a long round, so they are counted when it has been seen
        if (Find<RoundEnds>() is not { IsRoundUnseen: true } && Update(ref doubleUntil, Account.DoubleExperienceUntil))
            TellDoubleTime();
        if (Update(ref frame, Account.Frame))
            Tell(148, null, frame.WriteTo);

        void TellExperience(封包解析 news)
        {
            news.Add_int_3(Account.Permille);
            news.Add_ULong_6(Account.ExperienceToGo);
            news.Add_Bool(hasNewLevel);
        }
    }

    public void TellCoins()
    {
        coins = Account.Coins.ToTell;
        Tell(33, Coins, news => news.Add_ULong_6(coins));
    }

    /// <summary>Also in a game, without waiting for a round's end. Only for a moment at which no round is being shown.</summary>
    public void TellCoinsAtOnce() => Send([0, 33, Coins, .. 封包解析.數值轉byte_6(Account.Coins.ToTell)]);

    /// <summary>Of a round in another game, whose end he has not seen: no result tells of it.</summary>
    public void TellLateWin(long won)
    {
        TellCoinsAtOnce();
        var notice = new 封包解析();
        notice.Add_Bytes([0, (byte)EMainCommand.ServerText]);
        notice.Add_UShort_2(PlainNotice);
        notice.Add_String($"您上次沒看完的\n那一局贏了\n{won:N0} 金幣！");
        Send(notice);
    }

    private void TellDoubleTime()
    {
        var news = new 封包解析();
        news.Add_Bytes([0, 30, DoubleTime]);
        news.Add_int_3(Math.Max(0, (int)(Account.DoubleExperienceUntil - Clock.UtcNow).TotalSeconds));
        Send(news);
    }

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
        news.Add_Bytes([0, command]);
        if (kind is { } known)
            news.Add_Byte(known);
        write(news);
        SendHeld(news);
    }
}
