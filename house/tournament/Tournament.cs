using Engine;

namespace House;

/// <summary>
/// The tournament as all players share it: who has how much, and what each rank wins. House players keep it lively; their
/// scores follow from the round's number, so that a restart changes nothing about them.
/// </summary>
public sealed class Tournament(IClock clock, IReadOnlyList<TournamentGame> games)
{
    public const int GameNumber = 251;

    /// <summary>So many games are played in each round.</summary>
    public const int Places = 3;

    /// <summary>Under this name the account keeps its <see cref="TournamentEntry"/>.</summary>
    public const string EntryKey = "tournament.entry";

    /// <summary>The prize money of the three games, which are for players of different levels.</summary>
    private static readonly long[] Pools = [500_000, 2_500_000, 9_000_000];

    /// <summary>What each rank gets of it, in percent.</summary>
    private static readonly int[] Shares = [40, 20, 12, 8, 6, 5, 4, 2, 2, 1];

    private const string ResultsKey = "tournament.results";
    private const int KeptResults = 30;
    private const int RivalCount = 12;

    private readonly Dictionary<long, Dictionary<Account, TournamentEntry>> rounds = [];

    public DateTime Now => clock.UtcNow;

    public TournamentRound Round => TournamentRound.At(Now);

    /// <summary>Opens it in a house, if there is a game each for beginners, advanced players and masters.</summary>
    /// <param name="games">By their levels, the lowest first.</param>
    public static void AddTo(HouseServer house, params IReadOnlyList<TournamentGame> games)
    {
        if (games.Count < Places)
            return;
        var tournament = new Tournament(house.Clock, games);
        // who has played before the house was closed is still in it
        foreach (var player in house.Accounts.All)
            if (player.Recall<TournamentEntry>(EntryKey) is { } entry)
                tournament.SetScore(entry, player);
        house.Add(ServiceId.Game(GameNumber), () => new TournamentService(tournament));
        house.AddToLobby(() => new TournamentNews(tournament));
    }

    public static long PoolOf(int place) => Pools[place];

    public static IEnumerable<long> PrizesOf(int place) => Shares.Select(share => Pools[place] * share / 100);

    /// <summary>0 for a rank that wins nothing.</summary>
    public static long PrizeOf(int place, int rank) => PrizesOf(place).ElementAtOrDefault(rank - 1);

    /// <summary>Which of the three games is for a player of this level.</summary>
    public static int PlaceOf(int level) =>
        level <= 20 ? 0
        : level <= 49 ? 1
        : 2;

    /// <summary>The games take turns: each round one goes and the next comes. The lowest level is for the beginners.</summary>
    public TournamentGame[] GamesOf(TournamentRound round) =>
        [
            .. Enumerable
                .Range(0, Places)
                .Select(place => (int)((round.Number + place) % games.Count))
                .Order()
                .Select(index => games[index]),
        ];

    public void SetScore(TournamentEntry entry, Account player)
    {
        if (!rounds.TryGetValue(entry.Round, out var players))
            rounds[entry.Round] = players = [];
        players[player] = entry;
        foreach (var old in rounds.Keys.Where(round => round < entry.Round - 1).ToArray())
            rounds.Remove(old);
    }

    /// <summary>
    /// Ends a player's part in a round that is over, once, and remembers how he did. Whoever asks pays the prize.
    /// </summary>
    public TournamentResult? Settle(Account player)
    {
        if (player.Recall<TournamentEntry>(EntryKey) is not { } done || Now < new TournamentRound(done.Round).End)
            return null;
        player.Drop(EntryKey);
        if (done.Score == 0)
            return null;
        SetScore(done, player);
        var (round, rank) = (new TournamentRound(done.Round), RankOf(done, player));
        var result = new TournamentResult(
            GamesOf(round)[done.Place].Number,
            rank,
            PrizeOf(done.Place, rank),
            round.End
        );
        player.Keep(ResultsKey, ResultsOf(player).Prepend(result).Take(KeptResults));
        return result;
    }

    /// <summary>The latest first.</summary>
    public static TournamentResult[] ResultsOf(Account player) => player.Recall<TournamentResult[]>(ResultsKey) ?? [];

    public byte RankOf(TournamentEntry entry, Account player)
    {
        var place = RankingOf(new(entry.Round), entry.Place).FindIndex(standing => standing.Player == player);
        return (byte)Math.Min(place + 1, byte.MaxValue);
    }

    /// <summary>Everybody in one of the games, the best first.</summary>
    public List<TournamentStanding> RankingOf(TournamentRound round, int place)
    {
        var own = rounds.GetValueOrDefault(round.Number, []).Where(player => player.Value.Place == place);
        return
        [
            .. own.Select(player => new TournamentStanding(
                    player.Key.Name,
                    player.Key.Image,
                    player.Value.Score,
                    player.Key
                ))
                .Concat(HouseRanking(round, place))
                .OrderByDescending(player => player.Score),
        ];
    }

    private IEnumerable<TournamentStanding> HouseRanking(TournamentRound round, int place)
    {
        var random = new Random((int)(round.Number * Pools.Length + place));
        var progress = round.ProgressAt(Now);
        var fates = Enumerable
            .Range(0, RivalCount)
            .Select(_ => (Luck: random.NextDouble(), Pace: 0.7 + random.NextDouble()))
            .OrderByDescending(fate => fate.Luck);
        foreach (var ((_, name, image), (luck, pace)) in RivalsIn(round, place).Zip(fates))
        {
            // each place takes stakes of some twenty times its prize, about as much as the games keep of them
            var best = Pools[place] * (2 * Math.Pow(luck, 2) + 8 * Math.Pow(luck, 8));
            yield return new(name, image, (long)(best * Math.Pow(progress, pace)), null);
        }
    }

    /// <summary>
    /// Whoever looks at their profiles finds levels that this game is for, and the highest in front. Most of them are online
    /// at that hour.
    /// </summary>
    private static IEnumerable<Person> RivalsIn(TournamentRound round, int place)
    {
        var (day, middle) = (Days.Of(round.Start), round.Start + (round.End - round.Start) / 2);
        return People
            .All.Where(person => PlaceOf(person.LevelOn(day)) == place)
            .OrderByDescending(person => person.IsOnlineAt(middle))
            .ThenBy(person => person.Chance("tournament", (int)round.Number).Next())
            .Take(RivalCount)
            .OrderByDescending(person => person.LevelOn(day));
    }
}
