using Communication;
using Lobby.Inbox;

namespace House;

/// <summary>
/// Up to four chains of three missions, each on a game that is open to the player. Every mission pays into the inbox. At
/// midnight the finished chains are replaced, and so is the one with a time limit, which pays twice as much.
/// </summary>
[LobbyFeature(0, Command)]
internal sealed class GameMissions : HouseService
{
    private const byte Command = (byte)EMainCommand.GameMission;
    private const byte List = 0;
    private const byte InProgress = 1;
    private const byte Completed = 2;
    private const byte Progress = 3;
    private const string Kept = "missions.games";
    private const int MostChains = 4;

    /// <summary>
    /// Awards follow the highest bet of the day that the chain began. Targets follow what the player used to bet then, or
    /// bets on a later day, if that is less.
    /// </summary>
    private static readonly Step[] Steps =
    [
        new(Text: 200, _ => 30, Award: 10_000, _ => 1),
        new(Text: 210, bet => 50 * bet, Award: 15_000, round => round.Win),
        new(
            Text: 220,
            _ => 1,
            Award: 30_000,
            round => round.HasFreeGames || round.HasBonusGame || round.IsBigWin ? 1 : 0
        ),
    ];

    private Board board = null!;
    private List<Chain> beforeRound = [];

    /// <summary>The player has their window open.</summary>
    private bool isWatched;

    public override void Joined()
    {
        board = Account.Recall<Board>(Kept) ?? new(default, []);
        NewDay();
    }

    public override void NewDay()
    {
        if (board.Date != Today)
            board = new(
                Today,
                [
                    .. board
                        .Chains.Where(chain => !chain.IsLimited && chain.Reached < Steps.Length)
                        .Select(chain => chain with { UsualBet = Math.Min(chain.UsualBet, Account.BetForMissions) }),
                ]
            );
        FillBoard();
        TellList();
        // they may now ask for less than he has done; the client takes a completion only of what it has been told of
        board.Chains.ForEach(CompleteIfDone);
        Account.Keep(Kept, board);
    }

    public override void Received(byte[] payload)
    {
        isWatched = payload is [_, _, 1, ..];
        if (!isWatched)
            return;
        FillBoard();
        TellList();
    }

    public override void RoundSettled(SettledRound round)
    {
        beforeRound = board.Chains.ConvertAll(chain => chain with { });
        if (board.Chains.Find(chain => chain.Game == round.Game && chain.Reached < Steps.Length) is not { } chain)
            return;
        chain.Done += Steps[chain.Reached].Counts(round);
        CompleteIfDone(chain);
        Account.Keep(Kept, board);
        if (!isWatched || chain.Reached == Steps.Length)
            return;
        var news = Message(Progress);
        WriteProgress(news, chain);
        SendHeld(news);
    }

    private void CompleteIfDone(Chain chain)
    {
        if (Steps.ElementAtOrDefault(chain.Reached) is not { } step || chain.Done < chain.TargetOf(step))
            return;
        Give(
            new Gift(EGiftIndex.GameMission, chain.AwardOf(step)) { Game = chain.Game, Content = $"{step.ContentText}" }
        );
        var news = Message(Completed);
        news.Add_int_3(step.ContentText);
        news.Add_int_3(chain.NumberOf(chain.Reached));
        SendHeld(news);
        (chain.Reached, chain.Done) = (chain.Reached + 1, 0);
    }

    /// <summary>A beginner's board grows with the games that his levels open.</summary>
    private void FillBoard()
    {
        var free = Seat.Session.House.SlotsOpenAt(Account.Level).Except(board.Chains.Select(chain => chain.Game));
        foreach (var game in free.OrderBy(_ => Random.Next()).Take(MostChains - board.Chains.Count).ToArray())
            board.Chains.Add(
                new(game, Economy.TopBet(Account.Level), !board.Chains.Exists(chain => chain.IsLimited))
                {
                    UsualBet = Account.BetForMissions,
                }
            );
        Account.Keep(Kept, board);
    }

    private void TellList() => SendAsSeen(beforeRound, board.Chains, ListOf);

    /// <summary>Only the second message unlocks the missions, and lifts the client's cover.</summary>
    private static 封包解析[] ListOf(List<Chain> chains)
    {
        var list = Message(List, (byte)(chains.Count * Steps.Length));
        foreach (var chain in chains)
        foreach (var (place, step) in Steps.Index())
        {
            list.Add_int_3(chain.NumberOf(place));
            list.Add_int_3(step.Text);
            list.Add_int_3(step.ContentText);
            list.Add_ULong_6(chain.AwardOf(step));
            list.Add_Byte((byte)chain.Game);
            list.Add_int_3(place + 1 < Steps.Length ? chain.NumberOf(place + 1) : 0);
            list.Add_Bool(place < chain.Reached);
            list.Add_Bool(chain.IsLimited);
            list.Add_ULong_6(chain.TargetOf(step));
        }
        var running = chains.FindAll(chain => chain.Reached < Steps.Length);
        var progress = Message(InProgress, (byte)running.Count);
        running.ForEach(chain => WriteProgress(progress, chain));
        return [list, progress];
    }

    private static void WriteProgress(封包解析 data, Chain chain)
    {
        data.Add_int_3(chain.NumberOf(chain.Reached));
        data.Add_ULong_6(chain.Done);
    }

    private static 封包解析 Message(params ReadOnlySpan<byte> head)
    {
        var message = new 封包解析();
        message.Add_Bytes([0, Command, .. head]);
        return message;
    }

    /// <param name="Text">Of its title.</param>
    private sealed record Step(int Text, Func<long, long> Target, long Award, Func<SettledRound, long> Counts)
    {
        public int ContentText => Text + 1;
    }

    private sealed record Board(DateOnly Date, List<Chain> Chains);

    private sealed record Chain(int Game, long Bet, bool IsLimited)
    {
        /// <summary>Older versions asked for the highest bet.</summary>
        public long UsualBet { get; init; } = Bet;

        /// <summary>How many of its missions are complete.</summary>
        public int Reached { get; set; }

        /// <summary>The progress of the next.</summary>
        public long Done { get; set; }

        public int NumberOf(int place) => Game * 10 + place + 1;

        /// <summary>Some games take no bets as high as the others.</summary>
        public long TargetOf(Step step) => step.Target(Math.Min(UsualBet, Economy.HighestBetIn(Game)));

        public long AwardOf(Step step) => Economy.ScaledTo(Bet, step.Award) * (IsLimited ? 2 : 1);
    }
}
