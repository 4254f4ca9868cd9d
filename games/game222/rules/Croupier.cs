/*
 * Decides a whole spin at once and then answers the player's messages from it. DrawSpin deals the
 * first board, the free games if that board wins them, and the coins of the bonus, and stores each
 * step in the bytes in which it is sent. The other methods read those stored bytes again, so they
 * depend on the order of the steps: first board, free games, bonus. The seat remembers whether the
 * bonus has begun, which decides where an unfinished spin resumes.
 */
using Games.Kit;

namespace Game222;

/// <summary>Deals the boards, and flips the coins of the bonus fairly: each one stays for the next reward half of the time.</summary>
/// <remarks>The steps of a spin are its rounds, and behind them a last one for the bonus.</remarks>
public sealed class Croupier : SlotCroupier
{
    private const string BonusBegun = "bonus begun";

    private static readonly ReelStrips Reels = ReelStrips.Load(222, "reels.txt");
    private static readonly ReelStrips FreeReels = ReelStrips.Load(222, "free_reels.txt");

    public override Protocol Protocol => Messages.Protocol;

    /// <summary>
    /// The byte before the last one is the reward of the last pair. Pairs are written in rising
    /// order, so it is the best reward reached; without pairs the step is a single 0 and doesn't
    /// match.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats =>
        new Dictionary<string, Func<Spin, bool>>
        {
            ["free games"] = HasFreeGames,
            ["four boards"] = spin => spin.Rounds[^2].Cells[0] == GameData.MostBoards,
            ["three wild reels"] = spin => CoinsOf(spin) >= GameData.CoinGoals[^1],
            ["bonus game"] = HasBonus,
            ["888 times"] = spin => spin.Rounds[^1].Cells is [_, .., GameData.BonusRewardCount - 1, _],
            ["free games and bonus"] = spin => HasFreeGames(spin) && HasBonus(spin),
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var first = Deal(Reels, random);
        List<int[][]> rounds =
        [
            [first],
            .. GameData.WinsFreeGames(first) ? GameData.DealFreeGames(() => Deal(FreeReels, random)) : [],
        ];
        // Only coins on the first board count for the bonus; those of the free games open boards
        // and turn reels wild.
        var coins = FlipCoins(random, first.AsSpan().Count(GameData.BONUS_INDEX));
        var pairs = coins.Index().Where(pair => pair.Item > 0).ToArray();
        DealtRound[] steps =
        [
            .. rounds.Select(boards => new DealtRound(Messages.WriteRound(boards), boards.Sum(WinOf))),
            new(Messages.WritePairs(pairs), GameData.BonusScore(coins, totalBet)),
        ];
        // The first board is left out of the features, and the bonus step is passed only if a
        // reward got coins, though the step itself is there in every spin.
        return new(totalBet, steps) { Features = Spin.Tally(steps[1..^1], pairs.Length > 0 ? steps[^1..] : []) };

        long WinOf(int[] icons)
        {
            var board = GameData.CreateBoardData(icons, totalBet);
            return board.g_lScore + board.g_lFGGetScore;
        }
    }

    /// <summary>A feature that begins is answered with the money: a resumed round knows none.</summary>
    public override void Received(byte[] payload)
    {
        // Any second byte is answered while a spin is unfinished, but only the start of a bonus
        // that the spin holds is remembered.
        if (payload is not [Heads.SpecialGame, _] || UnfinishedSpin is not { } spin)
        {
            base.Received(payload);
            return;
        }
        if (payload.SequenceEqual(Messages.StartBonusgame) && HasBonus(spin))
            Seat.Keep(BonusBegun, true);
        Seat.Send(Messages.WriteMoney(Money, spin.Win));
    }

    protected override Spin Complete(Spin spin)
    {
        // Otherwise the next spin with both features would resume in its bonus and pass over its
        // free games.
        Seat.Drop(BonusBegun);
        return spin;
    }

    protected override long? WinOnResume(Spin spin) => spin.HasFeature ? spin.Win : null;

    protected override byte[] WriteResult(Spin spin) => Messages.WriteResult(Money, spin.Win, BlockOf(spin));

    protected override byte[] WriteMachine(Spin? unfinished)
    {
        if (unfinished is not { } spin)
            return Messages.WriteMachine(FirstBoardOf(DrawPlain()));
        // The bonus follows the free games. A spin with both resumes as Both until the bonus has
        // begun, and as BG from then on.
        var start =
            !HasFreeGames(spin) || Seat.Recall<bool>(BonusBegun) ? InitialStartGameType.BG
            : HasBonus(spin) ? InitialStartGameType.Both
            : InitialStartGameType.FG;
        return Messages.WriteMachine(
            FirstBoardOf(spin),
            start,
            spin.TotalBet,
            spin.Rounds[0].Win,
            spin.Win,
            BlockOf(spin)
        );
    }

    /// <summary>
    /// A plain spin has two steps, the first board and the bonus; one with free games has 1 + 15 +
    /// 1 = 17.
    /// </summary>
    private static bool HasFreeGames(Spin spin) => spin.Rounds.Count > 2;

    /// <summary>Those of the free games that turn reels wild; what the last game shows comes too late for that.</summary>
    private static int CoinsOf(Spin spin) =>
        spin.Rounds.Skip(1).SkipLast(2).Sum(step => step.Cells.AsSpan(1).Count((byte)GameData.BONUS_INDEX));

    private static bool HasBonus(Spin spin) => spin.Rounds[^1].Win > 0;

    /// <summary>
    /// Drops the leading number of boards, which is 1 here, and leaves the 15 icons that a machine
    /// message wants.
    /// </summary>
    private static byte[] FirstBoardOf(Spin spin) => spin.Rounds[0].Cells[1..];

    private static byte[] BlockOf(Spin spin) => Messages.WriteBlock([.. spin.Rounds.Select(step => step.Cells)]);

    private static int[] Deal(ReelStrips reels, Random random)
    {
        var board = new int[GameData.Cells];
        reels.Deal(random, GameData.Height, board);
        return board;
    }

    /// <returns>The coins of each reward.</returns>
    private static int[] FlipCoins(Random random, int count)
    {
        var coins = new int[GameData.BonusRewardCount];
        // With fewer than five coins the loop doesn't run, and all rewards stay at 0.
        for (var coin = 0; count >= GameData.BonusInCount && coin < count; coin++)
        {
            var reward = 0;
            // Reward 0 gets a coin with a chance of 1/2, reward 1 with 1/4, and so on. The last
            // one has nowhere to pass it on, so rewards 8 and 9 both have 1/512.
            while (reward < coins.Length - 1 && random.Next(2) == 0)
                reward++;
            coins[reward]++;
        }
        return coins;
    }
}
