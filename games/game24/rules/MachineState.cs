namespace Game24;

/// <summary>What lasts at a player's machine from one game to the next.</summary>
/// <param name="Starts">Where the reels will start.</param>
public sealed record MachineState(int[] Starts)
{
    private const int MostRounds = 9;

    /// <summary>Games since the latest bounty.</summary>
    public int Runs { get; init; }

    public int BountyRound { get; init; }

    /// <summary>Games that are left of it.</summary>
    public int BountyTimes { get; init; }

    /// <summary>A prize that opens a bounty has been drawn, and its line has not come yet.</summary>
    public int Chance { get; init; }

    /// <summary>Of the game that has won a free one.</summary>
    public int? ReplayLevel { get; init; }

    /// <summary>Of the latest game.</summary>
    public int Points { get; init; }

    public int LatestRound { get; init; }

    /// <summary>The only level that the next game can have.</summary>
    public int? ForcedLevel => BountyTimes > 0 ? Stake.LevelOfBounty(BountyTimes) : ReplayLevel;

    public Stake StakeOf(int level) => new(level, BountyRound, BountyTimes);

    public MachineState OpenBounty(int games = Stake.BountyGames)
    {
        var round = LatestRound % MostRounds + 1;
        return this with { Runs = 0, BountyRound = round, BountyTimes = games, LatestRound = round };
    }

    /// <summary>The machine after a game.</summary>
    /// <param name="prize">That was dealt.</param>
    public MachineState After(Stake stake, int prize, Game24CentralDogma game, Random random)
    {
        var opens = !stake.IsBounty && Array.Exists(game.Wins, Opens);
        var chance = Prize.OpensBounty(prize) && !opens ? prize : Prize.None;
        var next = this with
        {
            Starts = DrawStarts(random, chance),
            Points = game.PaidPoints,
            Runs = Runs + 1,
            Chance = chance,
            ReplayLevel = game.replay ? stake.Level : null,
            BountyTimes = Math.Max(BountyTimes - 1, 0),
            BountyRound = BountyTimes > 1 ? BountyRound : 0,
        };
        return opens ? next.OpenBounty() : next;
    }

    public static bool Opens(LineType type) => type >= LineType.BarBarSeven;

    /// <summary>From a place where this prize can't be missed, whatever the bet.</summary>
    public static int[] DrawStarts(Random random, int prize = Prize.None)
    {
        int[] starts;
        do starts = [random.Next(Strips.Length), random.Next(Strips.Length), random.Next(Strips.Length)];
        while (Prize.OpensBounty(prize) && !Enumerable.Range(1, Stake.MostLevels).All(Hits));
        return starts;

        bool Hits(int level) => Array.Exists(new Game24CentralDogma(new(level), prize, starts).Wins, Opens);
    }
}
