using Communication;

namespace House;

/// <summary>
/// Tells the player's lobby what has changed: money, experience and level. In a game the news waits until the game has
/// shown its result.
/// </summary>
internal sealed class PlayerNews : HouseService
{
    private const byte Coins = 0;
    private const byte Bills = 1;

    private long coins;
    private long bills;
    private long experience;
    private int level;

    public override void Joined() =>
        (coins, bills, experience, level) = (
            Account.Coins.Balance,
            Account.Bills.Balance,
            Account.Experience,
            Account.Level
        );

    public override void Received(byte[] payload) { }

    public override void Tick()
    {
        var hasNewLevel = level != Account.Level;
        if (Update(ref coins, Account.Coins.Balance))
            Tell(33, Coins, news => news.Add_ULong_6(coins));
        if (Update(ref bills, Account.Bills.Balance))
            Tell(33, Bills, news => news.Add_ULong_6(bills));
        if (Update(ref experience, Account.Experience) || hasNewLevel)
            Tell(30, 1, TellExperience);
        if (!hasNewLevel)
            return;
        level = Account.Level;
        Tell(98, null, TellLevel);

        void TellExperience(封包解析 news)
        {
            news.Add_int_3(Account.Permille);
            news.Add_ULong_6(Account.ExperienceOfLevel - Account.Experience);
            news.Add_Bool(hasNewLevel);
        }

        void TellLevel(封包解析 news)
        {
            news.Add_int_3(level);
            news.Add_int_3(LevelAwards.Of(level));
            news.Add_ULong_6(0); // nothing waits to be collected: the award is in the wallet
        }
    }

    private static bool Update(ref long known, long now)
    {
        if (known == now)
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
