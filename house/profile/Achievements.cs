using Communication;

namespace House;

/// <summary>Counts what the player does, tells him what he has reached by it, and pays each reward once.</summary>
[LobbyFeature(0, (byte)EMainCommand.PlayerDetail, Kind)]
internal sealed class Achievements : HouseService
{
    private const byte Kind = 22;
    private const byte Completed = 24;

    private (int Level, int Friends) standing;

    private Career Career => Account.Career;

    /// <summary>A new version may ask for less than he has done already.</summary>
    public override void Joined()
    {
        // older versions kept what is asked for once, and was done before its turn, as one short: no other count is 0
        foreach (var id in Career.Counts.Keys.Where(id => Career.Counts[id] == 0).ToArray())
            Career.Counts[id] = 1;
        Measure();
    }

    public override void Received(byte[] payload)
    {
        if (payload.Length > 3)
        {
            Pay(new 封包解析(payload, 3).Get_int_4());
            return;
        }
        var list = new 封包解析();
        list.Add_Bytes([0, 15, Kind]);
        list.Add_String(string.Join('\t', Career.Reached));
        Send(list);
    }

    public override void RoundSettled(SettledRound round)
    {
        Career.Spins++;
        Career.Winnings = Math.Min(Wallet.Most, Career.Winnings + round.CoinsWon);
        Career.BestWin = Math.Max(Career.BestWin, round.CoinsWon);
        Advance(achievement => achievement.IsFedBy(round));
        TellProfile();
    }

    public override void Tick()
    {
        if (standing == (Account.Level, Account.Friends.Count))
            return;
        Measure();
        TellProfile();
    }

    /// <summary>Something has happened in the lobby that the table names.</summary>
    public void Count(string deed)
    {
        Advance(achievement => achievement.Counts == deed);
        TellProfile();
    }

    private void Measure()
    {
        standing = (Account.Level, Account.Friends.Count);
        Advance(achievement => achievement.Counts == "level", standing.Level);
        // the guide stands in his list of friends, too
        Advance(achievement => achievement.Counts == "friends", standing.Friends + 1);
    }

    /// <param name="to">None counts one more.</param>
    private void Advance(Func<Achievement, bool> isMeant, int? to = null)
    {
        foreach (var next in Achievement.All.Where(isMeant).Where(one => !Career.Reached.Contains(one.Id)))
            Career.Counts[next.Id] = Math.Min(next.Target, to ?? Career.Counts.GetValueOrDefault(next.Id) + 1);
        // one that is full waits for the one that it needs
        while (Achievement.All.FirstOrDefault(IsDue) is { } due)
            Reach(due.Id);
    }

    private bool IsDue(Achievement one) =>
        Career.Counts.GetValueOrDefault(one.Id) >= one.Target && (one.Needs < 0 || Career.Reached.Contains(one.Needs));

    private void Reach(int id)
    {
        Career.Counts.Remove(id);
        Career.Reached.Add(id);
        Career.Waiting.Add(id);
        SendHeld(new 封包解析([0, 15, Completed, .. 封包解析.數值轉byte_3(id)]));
    }

    private void Pay(int id)
    {
        if (Achievement.All.FirstOrDefault(one => one.Id == id) is { } reached && Career.Waiting.Remove(id))
            Account.Coins.Pay(reached.Coins);
        else
            TellMoney(); // the client has added the coins already
        TellProfile();
    }

    private void TellProfile() => Find<PlayerDetail>()?.TellOwn();
}
