/*
 * Draws the outcome of a bet as a list of rounds: the base spin, then any free spins, then at most
 * one search. DrawSpin deals the boards from the strips and prices them with CDataMgr, whose rules
 * Messages.ReadResult applies as well, so both sides reach the same wins from the same icons and
 * digits. The feats and the start check work on the base icons, read back from the first round's
 * bytes.
 */
using Games.Kit;
using TwinWindows;
using static Game46.CDataMgr;
using static TwinWindows.TwinBoard;

namespace Game46;

/// <summary>Deals both windows, the free games and the search. A round is paid at once, and never resumed.</summary>
public sealed class Croupier : HistoryCroupier
{
    private static readonly TwinStrips BaseStrips = new(46, "", INT_WILD_ICON);
    private static readonly TwinStrips FreeStrips = new(46, "free_", INT_WILD_ICON);

    /// <summary>That a slot of the search shows a clue that is still wanted, by round; later rounds keep the last.</summary>
    private static readonly double[] FindChances = [0.6, 0.42, 0.28, 0.18, 0.12, 0.08, 0.06, 0.05];

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["wild column"] = spin =>
                Enumerable.Range(0, Reels).Any(reel => BaseStrips.IsAllWild(BaseIcons(spin), reel)),
            ["hundredfold"] = spin => spin.Rounds[0].Win > 100L * spin.TotalBet,
            ["free games"] = HasFreeGames,
            ["bonus game"] = HasBonus,
            ["bonus and free games"] = spin => HasBonus(spin) && HasFreeGames(spin),
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var baseBet = totalBet / Protocol.BetUnit;
        var icons = BaseStrips.Deal(random);
        List<DealtRound> rounds = [Count(icons, isFree: false)];
        // The number comes from the base board alone, so icons dealt in free spins add no further
        // ones.
        for (var left = Rules.GetFreeNum(icons); left > 0; left--)
            rounds.Add(Count(FreeStrips.Deal(random), isFree: true));
        // A copy taken before the search is added, so that Skip(1 + freeGames.Count) below leaves
        // just the search, or nothing.
        var freeGames = rounds[1..];
        if (Rules.IsBonusGame(icons))
        {
            var digits = DealSearch(random);
            var prizes = SetBonusData(digits, baseBet).ListRounds.Sum(round => round.iWinMoney);
            rounds.Add(new(Messages.WriteDigits(digits), prizes));
        }
        return new(totalBet, rounds) { Features = Spin.Tally(freeGames, rounds.Skip(1 + freeGames.Count)) };

        DealtRound Count(int[] board, bool isFree) =>
            new(Messages.WriteSpin(board), SetNormalData(board, baseBet, isFree).lWinMoney);
    }

    protected override byte[] WriteMachine(Spin? unfinished) => Messages.WriteMachine(BaseIcons(DrawPlain()));

    /// <summary>
    /// The class name is needed: unqualified, the name would find this method, which takes a Spin.
    /// </summary>
    protected override bool IsGoodStart(Spin spin) => TwinBoard.IsGoodStart(BaseIcons(spin));

    private static int[] BaseIcons(Spin spin) => Messages.ReadSpin(spin.Rounds[0].Cells);

    private static bool HasBonus(Spin spin) => spin.HasFeature && Rules.IsBonusGame(BaseIcons(spin));

    private static bool HasFreeGames(Spin spin) => spin.HasFeature && Rules.GetFreeNum(BaseIcons(spin)) > 0;

    /// <summary>
    /// Returns the 15 targets, then five clues a round. A round that finds nothing stays in the
    /// list, because SetBonusData reads on until it meets one or has found all.
    /// </summary>
    private static int[] DealSearch(Random random)
    {
        int[] clues = [.. Enumerable.Range(0, Clues)];
        random.Shuffle(clues);
        List<int> digits = [.. clues[..Targets]];
        var wanted = clues[..Targets];
        for (var round = 0; wanted.Length > 0; round++)
        {
            var (hits, misses) = (wanted, clues.Except(wanted).ToArray());
            var chance = FindChances[Math.Min(round, FindChances.Length - 1)];
            // Hits stay fixed within a round, so a clue can come twice: with 15 wanted, the hits
            // 3, 3 and 7 beside two misses leave 13.
            for (var slot = 0; slot < BonusSlots; slot++)
                digits.Add(random.GetItems(random.NextDouble() < chance ? hits : misses, 1)[0]);
            wanted = [.. hits.Except(digits[^BonusSlots..])];
            if (wanted.Length == hits.Length)
                break;
        }
        return [.. digits];
    }
}
