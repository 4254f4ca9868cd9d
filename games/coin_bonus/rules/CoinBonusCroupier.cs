using Communication;
using Games.Kit;

namespace Games.CoinBonus;

/// <summary>
/// Deals a coin-bonus game. Six coins on a board start re-spins: the coins stay, everything else is dealt anew, and the
/// bonus ends with the third re-spin in a row that brings no coin, or with a full board.
/// </summary>
/// <param name="respinChance">How often a free cell gets a coin in a re-spin.</param>
public abstract class CoinBonusCroupier(int game, CoinBonusRules payRules, double respinChance) : BoardsCroupier
{
    /// <summary>However often free games win more of them.</summary>
    private const int MostFreeGames = 90;

    private readonly GameData rules = new(payRules);
    private readonly CoinBonusOdds odds = new(game);

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["free games"] = spin => FreeGamesOf(spin.Rounds[0]) > 0,
            ["retrigger"] = spin => FreeGamesOf(spin.Rounds[0]) > 0 && spin.Rounds.Skip(1).Any(r => FreeGamesOf(r) > 0),
            ["bonus game"] = HasBonus,
            ["coin bonus"] = spin => HasBonus(spin) && CoinsOf(spin.Rounds[^1]) is > 8 and < 14,
            ["sixteen coins"] = spin => HasBonus(spin) && CoinsOf(spin.Rounds[^1]) >= 16,
            ["full board"] = spin => HasBonus(spin) && CoinsOf(spin.Rounds[^1]) == spin.Rounds[^1].Cells.Length,
        };

    public override void Received(byte[] payload)
    {
        if (payload is [Heads.SpecialGame])
            SendAmounts(UnfinishedSpin?.Win ?? 0);
        else
            base.Received(payload);
    }

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        rules.setBetValue(totalBet);
        byte[] board;
        RoundData round;
        // one spin opens one feature
        do
        {
            board = Deal(odds.Reels, random);
            round = rules.createRoundData(board);
        } while (round is { g_bHasBonus: true, g_bHasFree: true });
        List<DealtRound> rounds = [new(board, WinOf(round))];
        if (round.g_bHasBonus)
            DealBonus(random, totalBet, rounds);
        else if (round.g_bHasFree)
            DealFreeGames(random, round.g_iFreeGameCount, rounds);
        return new(totalBet, rounds);
    }

    /// <summary>Lays what a game adds to the reels in its free games.</summary>
    protected virtual void AddToFreeGame(Random random, byte[] board) { }

    /// <summary>The client begins with the win of the first board in its score.</summary>
    protected override long? WinOnResume(Spin spin) => spin.HasFeature ? spin.Win : null;

    private static long WinOf(RoundData round) => round.g_lLineScore + round.g_lJpScore;

    private static int CoinsOf(DealtRound round) => round.Cells.Count(IsCoin);

    private static bool HasBonus(Spin spin) => CoinsOf(spin.Rounds[0]) >= GameData.Bonus_In_Count;

    private static bool IsCoin(byte cell) => cell >= GameData.ServerCoinIconBase;

    private static int FreeGamesOf(DealtRound round) =>
        GameData.GetFreeGameCount(round.Cells.Count(cell => cell == GameData.JACKPOT_INDEX));

    private void SendAmounts(long win)
    {
        var reply = new 封包解析();
        reply.Add_Byte(Heads.SpecialGame);
        reply.Add_ULong_6(Money);
        reply.Add_ULong_6(win);
        Seat.Send(reply.ToByteArray());
    }

    private void DealFreeGames(Random random, int count, List<DealtRound> rounds)
    {
        for (var game = 0; game < count; game++)
        {
            var board = Deal(odds.FreeReels, random);
            AddToFreeGame(random, board);
            var round = rules.createRoundData(board);
            rounds.Add(new(board, WinOf(round)));
            count = Math.Min(count + round.g_iFreeGameCount, MostFreeGames);
        }
    }

    private void DealBonus(Random random, int totalBet, List<DealtRound> rounds)
    {
        var board = rounds[0].Cells;
        // a board that is full from the start still has its one re-spin: the client takes the coins from that
        for (var left = GameData.Respins; left > 0 && (rounds.Count == 1 || !board.All(IsCoin)); left--)
        {
            board = [.. board];
            for (var cell = 0; cell < board.Length; cell++)
            {
                if (IsCoin(board[cell]))
                    continue;
                if (random.NextDouble() < respinChance)
                    (board[cell], left) = (odds.DrawCoin(random), GameData.Respins + 1);
                else
                    board[cell] = (byte)random.Next(GameData.JACKPOT_INDEX);
            }
            rounds.Add(new(board, 0));
        }
        var worth = board.Where(IsCoin).Sum(cell => (long)(cell - GameData.ServerCoinIconBase));
        rounds[^1] = new(board, worth * totalBet);
    }

    private byte[] Deal(ReelStrips reels, Random random)
    {
        Span<int> icons = stackalloc int[rules.m_iBoardWidth * rules.m_iBoardHeight];
        reels.Deal(random, rules.m_iBoardHeight, icons);
        var board = new byte[icons.Length];
        for (var i = 0; i < board.Length; i++)
            board[i] = icons[i] == GameData.Coin ? odds.DrawCoin(random) : (byte)icons[i];
        return board;
    }
}
