using Communication;
using Game251;
using Public;

namespace House;

/// <summary>
/// A player in the tournament: its page, and the game that is played from there. The game deals as it does elsewhere;
/// here its wins also count as score.
/// </summary>
internal sealed class TournamentService(Tournament tournament) : HouseService
{
    private const int ShownPlayers = 50;

    private static readonly TimeSpan RankingEvery = TimeSpan.FromSeconds(10);

    /// <summary>From a game back to the page. The client can tell of a prize only there: who is gone before gets a letter.</summary>
    private static readonly TimeSpan WayBack = TimeSpan.FromSeconds(3);

    private TournamentRound announced;
    private TournamentEntry? entry;
    private HouseService? game;
    private byte spinHead;
    private TimeSpan nextRanking;

    private TimeSpan pageShownAt;

    /// <summary>His place, and the ranking beside his game, as the client knows them.</summary>
    private byte[] toldRank = [];
    private byte[] toldRanking = [];

    public override void Joined()
    {
        entry = Account.Recall<TournamentEntry>(Tournament.EntryKey);
        if (entry != null)
            tournament.SetScore(entry, Account);
        Settle();
        Announce();
    }

    public override void Received(byte[] payload)
    {
        switch (payload)
        {
            case [30]:
                SendResults();
                break;
            case [11, var number]:
                Enter(number);
                break;
            case [12]:
                Leaving();
                LeaveGame();
                break;
            case [13, ..] when game != null:
                Spin(payload, game);
                break;
            default:
                game?.Received(payload);
                break;
        }
    }

    public override void Leaving() => game?.Leaving();

    public override void Left()
    {
        LeaveGame();
        Find<TournamentNews>()?.SendPrizeToInbox();
    }

    public override void Tick()
    {
        game?.Tick();
        // who still plays is sent back by the clock of the round that he plays in, and hears there how he did
        if (game == null && Clock.Elapsed >= pageShownAt)
        {
            Settle();
            if (announced != tournament.Round)
                Announce();
        }
        // others pass him while he rests
        if (Clock.Elapsed >= nextRanking)
            SendRanking();
    }

    private void Announce()
    {
        announced = tournament.Round;
        var games = tournament.GamesOf(announced);
        var (start, end) = (announced.Start.ToLocalTime(), announced.End.ToLocalTime());
        Send(TournamentMessages.InitialData(games.Select(each => each.Number), start, end, OwnRank, OwnScore));
        toldRank = TournamentMessages.OwnRank(OwnRank, OwnScore);
        foreach (var (place, each) in games.Index())
            Send(TournamentMessages.GamePrize(each.Number, Tournament.PoolOf(place)));
    }

    private void Enter(int number)
    {
        LeaveGame();
        Settle(); // the machine may have slept from one round into the next
        var place = Tournament.PlaceOf(Account.Level);
        var own = tournament.GamesOf(tournament.Round)[place];
        if (own.Number != number)
        {
            Refuse("這場比賽不適合您的等級。");
            return;
        }
        if (!tournament.Round.IsOpenAt(tournament.Now))
        {
            Refuse("錦標賽目前沒有開放。");
            return;
        }
        // who has outgrown his game on the way takes his score along
        var score = entry?.Round == tournament.Round.Number ? entry.Score : 0;
        Score(new(tournament.Round.Number, place, score));
        (game, spinHead) = (own.Create(), own.SpinHead);
        game.Sit(Seat);
        (game as GameService)?.DropRoundOfOtherGame();
        Send(11, 1);
        Send(TournamentMessages.RankPrizes(Tournament.PrizesOf(place)));
        (toldRank, toldRanking) = ([], []);
        SendRanking();
    }

    private void Refuse(string reason)
    {
        var refusal = new 封包解析();
        refusal.Add_Bytes([11, 0]);
        refusal.Add_String(reason);
        Send(refusal);
    }

    private void Spin(byte[] payload, HouseService dealer)
    {
        var won = Account.Coins.Won;
        var isOpen = entry is { } own && new TournamentRound(own.Round).IsOpenAt(tournament.Now);
        // one that comes just after the end could score no more, so it costs nothing either
        (dealer as GameService)?.IsClosed = !isOpen;
        dealer.Received([spinHead, .. payload.AsSpan(1)]);
        if (!isOpen)
            return;
        Score(entry! with { Score = entry.Score + Account.Coins.Won - won });
        SendRanking();
    }

    private void Score(TournamentEntry now)
    {
        entry = now;
        Account.Keep(Tournament.EntryKey, now);
        tournament.SetScore(now, Account);
    }

    /// <summary>What has changed of it. On the tournament's page the client shows his own place alone.</summary>
    private void SendRanking()
    {
        // the last one comes as soon as the tournament is over
        var left = tournament.Round.End - tournament.Now;
        nextRanking = Clock.Elapsed + (left < RankingEvery ? left : RankingEvery);
        if (entry == null)
            return;
        SendIfNew(ref toldRank, TournamentMessages.OwnRank(OwnRank, OwnScore));
        if (game != null)
            SendIfNew(ref toldRanking, RankingOf(entry));
    }

    private byte[] RankingOf(TournamentEntry own)
    {
        var players = tournament
            .RankingOf(new(own.Round), own.Place)
            .Take(ShownPlayers)
            .Select(
                (standing, place) =>
                    new GameRankData
                    {
                        rank = (byte)(place + 1),
                        score = standing.Score,
                        QueryName = (standing.Player == null ? PlayerData.robotNameHead : "") + standing.Name,
                        ImageIndex = (byte)standing.Image,
                        DisplayName = standing.Name,
                    }
            );
        return TournamentMessages.RankList([.. players]);
    }

    private void SendIfNew(ref byte[] told, byte[] news)
    {
        if (!news.AsSpan().SequenceEqual(told))
            Send(told = news);
    }

    private byte OwnRank => entry == null ? (byte)0 : tournament.RankOf(entry, Account);

    private long OwnScore => entry?.Score ?? 0;

    /// <summary>Pays the prize of a round that is over. Who does not come back here finds it in his inbox.</summary>
    private void Settle()
    {
        if (entry == null || tournament.Now < new TournamentRound(entry.Round).End)
            return;
        SendRanking(); // the last, by which the prizes go
        entry = null;
        if (tournament.Settle(Account) is not { Prize: > 0 } result)
            return;
        Account.Coins.Pay(result.Prize);
        Send(TournamentMessages.Wins([new(result.Rank, result.Prize)]));
    }

    private void SendResults() =>
        Send(
            TournamentMessages.History([
                .. Tournament
                    .ResultsOf(Account)
                    .Select(result => new HistoryData(
                        result.Game,
                        result.Rank,
                        result.Prize,
                        result.Date.ToLocalTime()
                    )),
            ])
        );

    private void LeaveGame()
    {
        if (game == null)
            return;
        game.Left();
        Seat.Services.Remove(game);
        game = null;
        pageShownAt = Clock.Elapsed + WayBack;
    }
}
