namespace Games.Kit;

/// <summary>Why a table does not take a bet.</summary>
public enum Refusal
{
    Late,

    /// <summary>One bet a round.</summary>
    Repeated,

    /// <summary>Empty, negative, or not made of whole chips.</summary>
    Malformed,
    OverLimit,
    NotCovered,
}

/// <summary>
/// A table in the house. Its rounds run by the house's clock whether or not anybody bets. A game derives from it, writes
/// the course of a round and the messages, and leaves seats, limits and money to it.
/// </summary>
public abstract partial class HouseTable
{
    public const int Seats = 100;

    /// <summary>
    /// If so much time has passed since the last step, the machine has slept. For a player who sits here, the table then goes on
    /// where it stood, as his screen does: rounds played at once would run past him.
    /// </summary>
    public static readonly TimeSpan ShortestSleep = TimeSpan.FromSeconds(10);

    /// <summary>Of a longer time in which nobody looked, only so much is played.</summary>
    private static readonly TimeSpan LongestCatchUp = TimeSpan.FromHours(1);

    /// <summary>From the end of betting until the house pays a win that the table has not: its player has left.</summary>
    private static readonly TimeSpan PayDelay = TimeSpan.FromSeconds(10);

    /// <summary>Who sits down to a show that no other real player follows waits no longer than this for its end.</summary>
    private static readonly TimeSpan UnwatchedRest = TimeSpan.FromSeconds(3);

    private readonly List<TablePlayer> players = [];

    /// <summary>The real players who have bet in this round, also those who have left since.</summary>
    private readonly HashSet<string> bettors = [];

    private IEnumerator<double> round = null!;
    private TimeSpan nextStep;
    private TimeSpan now;
    private TimeSpan closesAt;

    /// <summary>Its place in the list of tables, from 0.</summary>
    public int Index { get; private set; }

    public IReadOnlyList<TablePlayer> Players => players;

    public bool TakesBets { get; private set; }

    /// <summary>On each area in this round, also of those who have left since.</summary>
    public long[] Totals => field ??= new long[Areas];

    public abstract int Areas { get; }

    /// <summary>The smallest chip.</summary>
    public abstract long Unit { get; }

    /// <summary>The two areas that pay about even money, on which most players bet.</summary>
    public abstract IReadOnlyList<int> EvenAreas { get; }

    internal int? LastEvenWinner { get; private set; }

    /// <summary>Somebody has come (1) or gone (-1).</summary>
    internal event Action<HouseTable, int>? CountChanged;

    /// <summary>Where all chance comes from.</summary>
    protected Random Random { get; private set; } = null!;

    /// <summary>Played before the first player comes, so that he finds a history.</summary>
    protected virtual int PastRounds => 50;

    /// <summary>The most that a player of this level may bet on the area.</summary>
    public abstract long Limit(int area, int level);

    /// <summary>
    /// One round, yielding the seconds between its steps. It draws its outcome first and keeps it secret, then yields all
    /// of <see cref="TakeBets"/>, and calls <see cref="Settle"/> before it tells the result.
    /// </summary>
    protected abstract IEnumerable<double> PlayRound();

    /// <summary>What these bets bring with the outcome of this round, stakes included.</summary>
    protected abstract long WinOf(long[] bets);

    /// <summary>Replaces the outcome of this round by one that is the named deal for these bets.</summary>
    protected abstract void Arrange(string deal, long[] bets);

    /// <summary>He is among <see cref="Players"/> now: show him the table, and tell the others.</summary>
    protected abstract void Seated(TablePlayer player);

    /// <summary>He is no longer among <see cref="Players"/>.</summary>
    protected abstract void Left(TablePlayer player);

    /// <summary>His <see cref="TablePlayer.Bets"/> are taken and paid for: tell him and the others.</summary>
    protected abstract void BetPlaced(TablePlayer player);

    protected void TellAll(byte[] payload, TablePlayer? except = null)
    {
        foreach (var player in players.Where(player => player != except))
            player.Send(payload);
    }

    /// <summary>
    /// Clears the table and opens it until the count has stood at 0 for a second. Made-up players come, bet and go meanwhile.
    /// </summary>
    /// <param name="countDown">Is told the seconds that are left, from all of them down to 0.</param>
    protected IEnumerable<double> TakeBets(int seconds, Action<int> countDown)
    {
        ClearBets();
        (TakesBets, closesAt) = (true, nextStep + TimeSpan.FromSeconds(seconds + 1));
        for (var left = seconds; left >= 0; left--)
        {
            countDown(left);
            for (var beat = 0; beat < BeatsPerSecond; beat++)
            {
                yield return 1.0 / BeatsPerSecond;
                MoveCrowd(left, seconds);
            }
        }
        TakesBets = false;
    }

    /// <summary>Pays everybody, and counts the round in his figures.</summary>
    protected void Settle()
    {
        foreach (var player in players.Where(player => player.TotalBet > 0))
        {
            player.Win = WinOf(player.Bets);
            var gain = player.Win - player.TotalBet;
            player.Earned += gain;
            player.Rounds++;
            player.Wins += gain > 0 ? 1 : 0;
            player.LostInARow = gain < 0 ? player.LostInARow + 1 : 0;
            if (player.Stake is { } stake)
                player.Seat!.PayStake(stake);
        }
        LastEvenWinner = EvenAreas.Cast<int?>().FirstOrDefault(area => Wins(area!.Value)) ?? LastEvenWinner;

        bool Wins(int area) => WinOf([.. Totals.Select((_, i) => i == area ? Unit : 0)]) > Unit;
    }

    /// <summary>Plays the past rounds at once; the next one begins now.</summary>
    internal void Open(int index, IEnumerable<Patron> madeUp, Random random, TimeSpan time)
    {
        (Index, crowd, Random) = (index, [.. madeUp], random);
        while (players.Count < Math.Min(UsualCrowd, crowd.Length))
            LetOneIn();
        for (var i = PastRounds; i > 0; i--)
            _ = PlayRound().Sum();
        (round, nextStep) = (PlayRound().GetEnumerator(), time);
        RunUntil(time);
    }

    internal void RunUntil(TimeSpan time)
    {
        var passed = time - now;
        now = time;
        if (passed > ShortestSleep && players.Exists(player => player.Seat != null))
            (nextStep, closesAt) = (nextStep + passed, closesAt + passed);
        if (now - nextStep > LongestCatchUp)
            nextStep = now - LongestCatchUp;
        while (nextStep <= now)
        {
            if (round.MoveNext())
                nextStep += TimeSpan.FromSeconds(round.Current);
            else
                round = PlayRound().GetEnumerator();
        }
    }

    /// <summary>None when the table is full.</summary>
    /// <param name="seat">None for a made-up player.</param>
    internal TablePlayer? Seat(Patron who, ITableSeat? seat)
    {
        if (players.Count >= Seats)
            return null;
        if (seat != null && !TakesBets && !players.Exists(player => player.Seat != null))
            nextStep = TimeSpan.FromTicks(Math.Min(nextStep.Ticks, (now + UnwatchedRest).Ticks));
        var code = Enumerable.Range(1, Seats).First(code => !players.Exists(player => player.Code == code));
        var player = new TablePlayer(who, (byte)code, Areas)
        {
            Seat = seat,
            Habit = seat == null ? new(who.Name) : null,
        };
        players.Add(player);
        Seated(player);
        CountChanged?.Invoke(this, 1);
        return player;
    }

    /// <summary>His chips stay on the table, and the house pays their win when it is due.</summary>
    internal void Unseat(TablePlayer player)
    {
        players.Remove(player);
        Left(player);
        CountChanged?.Invoke(this, -1);
    }

    /// <summary>The bet of a real player. None when it is taken.</summary>
    internal Refusal? Place(TablePlayer player, long[] bets)
    {
        if (!TakesBets)
            return Refusal.Late;
        if (bettors.Contains(player.Id))
            return Refusal.Repeated;
        if (bets.Length != Areas || bets.All(bet => bet == 0) || bets.Any(bet => bet < 0 || bet % Unit != 0))
            return Refusal.Malformed;
        if (bets.Where((bet, area) => bet > Limit(area, player.Level)).Any())
            return Refusal.OverLimit;
        // the wins of those who have bet before him are written down already
        if (bettors.Count == 0 && player.Seat!.TakeDeal() is { } deal)
            Arrange(deal, bets);
        player.Stake = player.Seat!.TryStake(bets.Sum(), WinOf(bets), closesAt - now + PayDelay);
        if (player.Stake == null)
            return Refusal.NotCovered;
        bettors.Add(player.Id);
        Lay(player, bets);
        return null;
    }

    private void Lay(TablePlayer player, long[] bets)
    {
        bets.CopyTo(player.Bets, 0);
        for (var area = 0; area < Areas; area++)
            Totals[area] += bets[area];
        BetPlaced(player);
    }

    private void ClearBets()
    {
        bettors.Clear();
        Array.Clear(Totals);
        foreach (var player in players)
        {
            Array.Clear(player.Bets);
            (player.Win, player.Stake) = (0, null);
        }
    }
}
