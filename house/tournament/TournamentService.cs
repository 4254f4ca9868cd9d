using Communication;

namespace House;

/// <summary>
/// A player in the tournament: its page, and the game that is played from there. The game deals as it does elsewhere;
/// here its wins also count as score.
/// </summary>
internal sealed class TournamentService(Tournament tournament) : HouseService
{
    private const string EntryKey = "tournament.entry";
    private const string ResultsKey = "tournament.results";
    private const int KeptResults = 30;
    private const int ShownPlayers = 50;

    private TournamentRound announced;
    private TournamentEntry? entry;
    private HouseService? game;
    private byte spinHead;

    public override void Joined()
    {
        entry = Account.Recall<TournamentEntry>(EntryKey);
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

    public override void Left() => LeaveGame();

    public override void Tick()
    {
        game?.Tick();
        Settle();
        // who still plays is sent back by the clock of the round that he plays in
        if (game == null && announced != tournament.Round)
            Announce();
    }

    private void Announce()
    {
        announced = tournament.Round;
        var data = new 封包解析();
        data.Add_Byte(80);
        foreach (var (number, _, _) in tournament.Games)
            data.Add_UShort_2(number);
        data.Add_DateTime(announced.Start.ToLocalTime());
        data.Add_DateTime(announced.End.ToLocalTime());
        AddRank(data);
        Send(data);
        for (var place = 0; place < tournament.Games.Count; place++)
        {
            var prize = new 封包解析();
            prize.Add_Byte(15);
            prize.Add_UShort_2(tournament.Games[place].Number);
            prize.Add_ULong_6(Tournament.PoolOf(place));
            Send(prize);
        }
    }

    private void Enter(int number)
    {
        LeaveGame();
        Settle(); // the machine may have slept from one round into the next
        var place = Tournament.PlaceOf(Account.Level);
        if (tournament.Games[place].Number != number)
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
        (game, spinHead) = (tournament.Games[place].Create(), tournament.Games[place].SpinHead);
        game.Sit(Seat);
        (game as GameService)?.DropRoundOfOtherGame();
        Send(11, 1);
        var prizes = new 封包解析();
        prizes.Add_Byte(27);
        prizes.Add_String(string.Join(',', Tournament.PrizesOf(place)));
        Send(prizes);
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
        dealer.Received([spinHead, .. payload.AsSpan(1)]);
        // one that comes just after the end is played all the same, but counts no more
        if (entry is not { } before || !new TournamentRound(before.Round).IsOpenAt(tournament.Now))
            return;
        Score(before with { Score = before.Score + Account.Coins.Won - won });
        SendRanking();
    }

    private void Score(TournamentEntry now)
    {
        entry = now;
        Account.Keep(EntryKey, now);
        tournament.SetScore(now, Account);
    }

    private void SendRanking()
    {
        var own = new 封包解析();
        own.Add_Byte(28);
        AddRank(own);
        Send(own);
        if (entry == null)
            return;
        var players = tournament.RankingOf(new(entry.Round), entry.Place).Take(ShownPlayers).ToList();
        var ranking = new 封包解析();
        ranking.Add_Bytes([25, (byte)players.Count]);
        for (var i = 0; i < players.Count; i++)
        {
            ranking.Add_Byte((byte)(i + 1));
            ranking.Add_ULong_6(players[i].Score);
            ranking.Add_String_含長度(players[i].Player == null ? "X@" + players[i].Name : players[i].Name);
            ranking.Add_String_含長度("");
            ranking.Add_Byte((byte)players[i].Image);
            ranking.Add_String_含長度(players[i].Name);
        }
        Send(ranking);
    }

    private void AddRank(封包解析 data)
    {
        data.Add_Byte(entry == null ? (byte)0 : RankOf(entry));
        data.Add_ULong_6(entry?.Score ?? 0);
    }

    private byte RankOf(TournamentEntry of)
    {
        var place = tournament.RankingOf(new(of.Round), of.Place).FindIndex(player => player.Player == Account);
        return (byte)Math.Min(place + 1, byte.MaxValue);
    }

    /// <summary>Pays the prize of a round that is over, once, whenever the player is next here.</summary>
    private void Settle()
    {
        if (entry is not { } done || tournament.Now < new TournamentRound(done.Round).End)
            return;
        var rank = RankOf(done);
        var prize = done.Score > 0 ? Tournament.PrizeOf(done.Place, rank) : 0;
        entry = null;
        Account.Drop(EntryKey);
        if (done.Score == 0)
            return;
        Account.Coins.Pay(prize);
        var result = new TournamentResult(
            tournament.Games[done.Place].Number,
            rank,
            prize,
            new TournamentRound(done.Round).End
        );
        Account.Keep(ResultsKey, Results.Prepend(result).Take(KeptResults));
        if (prize > 0)
            Send([26, rank, .. 封包解析.數值轉byte_6(prize)]);
    }

    private TournamentResult[] Results => Account.Recall<TournamentResult[]>(ResultsKey) ?? [];

    private void SendResults()
    {
        var results = Results;
        var data = new 封包解析();
        data.Add_Bytes([30, (byte)results.Length]);
        foreach (var result in results)
        {
            data.Add_UShort_2(result.Game);
            data.Add_Byte(result.Rank);
            data.Add_ULong_6(result.Prize);
            data.Add_DateTime(result.Date.ToLocalTime());
        }
        Send(data);
    }

    private void LeaveGame()
    {
        if (game == null)
            return;
        game.Left();
        Seat.Services.Remove(game);
        game = null;
    }
}
