using Games.Kit;

namespace Game03;

/// <summary>
/// Deals boards, bounties, and the runs that follow two of them. A spin's steps are its boards; a bounty is the last.
/// </summary>
public sealed class Croupier() : JackpotCroupier(BountyTimes)
{
    /// <summary>What the bounties of flag, bell and cherries start from, in times the total bet.</summary>
    public static readonly int[] BountyTimes = [250, 15, 10];

    private const double BigXChance = 1 / 8000.0;
    private const string MetersName = "bounty meters";
    private const string LatestBet = "latest bet";

    private static readonly List<int[]> Table = Tables.Load<int>(3, "icons.txt");
    private static readonly Deck Common = new(Table, 1);
    private static readonly Deck Sevens = new(Table, 2);
    private static readonly Deck Bars = new(Table, 3);

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>(NameFeats(BountyTimes.Length, spin => spin.Rounds.Count > 2))
        {
            ["three bells"] = spin => BoardOf(spin).m_bGetThreeBell && !spin.HasFeature,
            ["two sevens"] = spin => BoardOf(spin).m_nScatter7Score > 0 && !spin.HasFeature,
            ["full board"] = spin => BoardOf(spin) is { IsFull: true, Score: > 0 } && !spin.HasFeature,
        };

    public static byte[] Write(Spin spin, Bounties after, long money) =>
        Messages.WriteResult(money, after, MissionsOf(spin));

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var icons = Common.Draw(random, MissionObj.Cells);
        if (random.NextDouble() < BigXChance)
            icons = DealBigX(random);
        var board = new MissionObj(icons, totalBet);
        return Deal(random, board, totalBet, BountyMeters.Draw(random, board));
    }

    protected override byte[] WriteResult(Spin spin) => Write(spin, BountiesNow(), Money);

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(new(1, BountiesNow(), [.. DrawPlain().Rounds[0].Cells]));

    /// <summary>Who has long been without a bounty gets it with the line that fills its meter.</summary>
    protected override Spin Complete(Spin spin)
    {
        Seat.Keep(LatestBet, spin.TotalBet);
        var meters = RecallMeters().Count(BoardOf(spin));
        if (JackpotOf(spin) == null && meters.FindFull() is { } full)
            spin = Deal(Seat.Random, BoardOf(spin), spin.TotalBet, full);
        if (JackpotOf(spin) is { } won)
            meters = meters.Empty((Bounty)won);
        Seat.Keep(NameMeters(), meters);
        return base.Complete(spin);
    }

    /// <summary>Each bet has meters of its own: nobody fills them with small bets and wins with a great one.</summary>
    private string NameMeters() => $"{MetersName} {Seat.Recall<int?>(LatestBet)}";

    private BountyMeters RecallMeters() => Seat.Recall<BountyMeters>(NameMeters()) ?? new(0, 0);

    private Bounties BountiesNow()
    {
        var (pools, meters) = (PoolsNow, RecallMeters());
        return new(pools[0], pools[1], pools[2], meters.Bells, meters.Cherries);
    }

    private Spin Deal(Random random, MissionObj board, int totalBet, Bounty? bounty)
    {
        List<DealtRound> steps = [Step(board)];
        if (bounty is not { } won)
            return new(totalBet, steps);
        if (won != Bounty.Logo)
            for (var spins = random.Next(3, 6); spins > 0; spins--)
                steps.Add(Step(new((won == Bounty.Bell ? Bars : Sevens).Draw(random, MissionObj.Cells), totalBet)));
        return new(totalBet, [.. steps, Jackpot((int)won, totalBet)]);
    }

    /// <summary>The flag on the cross, and fruits that win nothing between its arms.</summary>
    private static int[] DealBigX(Random random) =>
        [
            .. Enumerable
                .Range(0, MissionObj.Cells)
                .Select(cell => MissionObj.BigX.Contains(cell) ? Icon.Flag : random.Next(2, Icon.Bell)),
        ];

    private static DealtRound Step(MissionObj board) =>
        new(Array.ConvertAll(board.m_nResult, icon => (byte)icon), board.Score);

    private static MissionObj BoardOf(Spin spin) => new([.. spin.Rounds[0].Cells], spin.TotalBet);

    private static IEnumerable<Mission> MissionsOf(Spin spin)
    {
        (Bounty Kind, long)? won = JackpotOf(spin) is { } pool ? ((Bounty)pool, spin.Rounds[^1].Win) : null;
        foreach (var (number, step) in BoardsOf(spin).Index())
        {
            var board = new MissionObj([.. step.Cells], spin.TotalBet);
            int[] lines = [.. board.m_LineDatas.Select(line => line.g_iLineIndex)];
            yield return number == 0
                ? new(board, RunType.Common, lines, won)
                : new(board, Messages.RunAfter(won!.Value.Kind), lines, null);
        }
    }
}
