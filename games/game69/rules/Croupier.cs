using Games.Kit;

namespace Game69;

/// <summary>
/// Deals the base round and keeps the player's bulls; the last of them brings the bonus. A spin's first step is
/// [bulls | wild base] and the base round.
/// </summary>
public sealed class Croupier : ResultDataCroupier
{
    public const int BullsForBonus = 5;

    private const string HerdName = "bulls";

    private static readonly ReelStrips Reels = ReelStrips.Load(69, "reels.txt");
    private static readonly ReelStrips BonusReels = ReelStrips.Load(69, "bonus_reels.txt");

    /// <summary>One of them is drawn for a bull that completes a win.</summary>
    private static readonly int[] WildBases = [10, 7, 7, 5, 5, 5, .. Enumerable.Repeat(1, 18)];

    /// <summary>The bonus has been asked for by name, however few bulls there are.</summary>
    private bool fillsLamps;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["bull"] = HasBull,
            ["respin"] = spin => WildBaseOf(spin) > 1,
            ["free games"] = spin => spin.HasFeature,
        };

    /// <summary>Knows no player, so each bull has the chance to be the last one that is needed.</summary>
    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var stops = ReelStop.Deal(random, Reels, MainData.OuterKinds);
        var round = new MainData(stops, totalBet, 1);
        var wildBase = round is { HasBull: true, m_lScore: > 0 } ? WildBases[random.Next(WildBases.Length)] : 1;
        var first = new DealtRound([(byte)wildBase, .. Game69Data.WriteStops(stops)], round.m_lScore * wildBase);
        var hasBonus = round.HasBull && random.Next(BullsForBonus) == 0;
        return new(totalBet, [first, .. hasBonus ? DrawBonus(random, totalBet) : []]);
    }

    public override Spin Draw(Random random, int totalBet, string deal)
    {
        Spin spin;
        // a bull is never plain: he may be the last one
        do spin = base.Draw(random, totalBet, deal);
        while (deal == "plain" && HasBull(spin));
        fillsLamps = spin.HasFeature && deal is not ("bull" or "respin");
        return spin;
    }

    /// <summary>
    /// The player's bulls decide on the bonus. Those of a lower bet count only for their share, from the next bull on:
    /// the client changes its lamps at no other time.
    /// </summary>
    protected override Spin Complete(Spin spin)
    {
        var herd = Seat.Recall<Herd>(HerdName) ?? new(0, spin.TotalBet);
        var bulls = herd.Bulls;
        if (HasBull(spin))
        {
            bulls = fillsLamps ? BullsForBonus : (int)Math.Min(bulls, (long)bulls * herd.Bet / spin.TotalBet) + 1;
            Seat.Keep(HerdName, new Herd(bulls % BullsForBonus, spin.TotalBet));
        }
        fillsLamps = false;
        var bonus =
            bulls < BullsForBonus ? []
            : spin.HasFeature ? spin.Rounds.Skip(1)
            : DrawBonus(Seat.Random, spin.TotalBet);
        var first = spin.Rounds[0];
        return new(
            spin.TotalBet,
            [first with { Cells = [(byte)(bulls << 4 | WildBaseOf(spin)), .. first.Cells[1..]] }, .. bonus]
        );
    }

    /// <summary>Without a bull there is no bet that the player should find again.</summary>
    protected override byte[] WriteMachine(Spin? unfinished) =>
        Game69Data.WriteMachine(
            Seat.Recall<Herd>(HerdName) is { Bulls: > 0 } herd ? herd : new(0, 0),
            DrawPlain().Rounds[0].Cells[1..]
        );

    /// <summary>Five bulls have earned something: at least one of the rounds wins.</summary>
    private static DealtRound[] DrawBonus(Random random, int totalBet)
    {
        MainData[] rounds;
        do rounds =
        [
            .. from round in Enumerable.Range(1, Game69Data.BonusRounds)
            select new MainData(ReelStop.Deal(random, BonusReels, MainData.OuterKinds), totalBet, round),
        ];
        while (!Array.Exists(rounds, round => round.IsWinning));
        return Array.ConvertAll(rounds, round => new DealtRound(Game69Data.WriteStops(round.m_Icon), round.m_lScore));
    }

    private static int WildBaseOf(Spin spin) => spin.Rounds[0].Cells[0] & 0xF;

    private static bool HasBull(Spin spin) =>
        Game69Data.ReadStops(spin.Rounds[0].Cells[1..])[1].Line == MainData.WILD_BULL;
}
