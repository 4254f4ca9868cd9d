using Communication;
using Lobby.Inbox;

namespace House;

/// <summary>
/// Tells the game hall what there is to win, and when the tournament opens; and the player, wherever he is, that it has
/// opened or ends soon.
/// </summary>
internal sealed class TournamentNews(Tournament tournament) : HouseService
{
    private const byte Command = (byte)EMainCommand.TournamentData;
    private const byte HasOpened = 1;
    private const byte EndsSoon = 3;
    private const int LatePrizeText = 520196;

    private static readonly TimeSpan Soon = TimeSpan.FromMinutes(10);

    private DateTime told;

    /// <summary>What holds now has been said, or was so when he came.</summary>
    private byte noticed;

    private byte Notice =>
        !tournament.Round.IsOpenAt(tournament.Now) ? (byte)0
        : tournament.Round.End - tournament.Now <= Soon ? EndsSoon
        : HasOpened;

    public override void Joined()
    {
        var prizes = new 封包解析();
        prizes.Add_Bytes([0, Command, 0]);
        for (var place = 0; place < Tournament.Places; place++)
            prizes.Add_ULong_6(Tournament.PoolOf(place));
        Send(prizes);
        noticed = Notice;
        SendPrizeToInbox();
    }

    /// <summary>During the break it tells of the next one.</summary>
    public override void Tick()
    {
        if (Notice != noticed && (noticed = Notice) != 0)
            Send(0, (byte)EMainCommand.TournamentNotify, noticed);
        var opens = tournament.Round.Start;
        if (opens == told)
            return;
        told = opens;
        SendPrizeToInbox();
        var opening = new 封包解析();
        opening.Add_Bytes([0, Command, 1]);
        opening.Add_DateTime(opens.ToLocalTime());
        Send(opening);
    }

    public override void Received(byte[] payload) { }

    /// <summary>He need not come to the tournament's page again to get what he won there. Who is still there gets it there.</summary>
    public void SendPrizeToInbox()
    {
        if (Find<TournamentService>() == null && tournament.Settle(Account) is { Prize: > 0 } won)
            Give(new Gift(EGiftIndex.Tournament, won.Prize) { Content = $"{LatePrizeText}" });
    }
}
