using Games.Kit;

namespace Games.StayingWilds;

/// <summary>Deals the boards of a spin. A special icon that helped to win free games is wild for the rest of them.</summary>
public sealed class BoardDealer(GameData rules, ReelStrips reels, ReelStrips freeReels)
{
    /// <summary>However often free games win more of them.</summary>
    private const int MostFreeGames = 200;

    /// <summary>The paid board, then every free game.</summary>
    public List<DealtRound> Deal(Random random, int totalBet)
    {
        rules.setBetValue(totalBet);
        var rounds = new List<DealtRound>();
        var board = new int[GameData.CellCount];
        var staying = new bool[board.Length];
        var freeGames = 0;
        do
        {
            (rounds.Count == 0 ? reels : freeReels).Deal(random, GameData.Rows, board);
            for (var i = 0; i < board.Length; i++)
                if (staying[i])
                    board[i] = rules.SpecialWild;
            var round = rules.createRoundData(board);
            rounds.Add(new(Array.ConvertAll(board, icon => (byte)icon), round.g_lScore));
            freeGames = Math.Min(freeGames + round.g_iAddFreeGameCount, MostFreeGames);
            for (var i = 0; i < board.Length; i++)
                staying[i] |= round.g_barrSpecialFreeGameIcon[i];
        } while (rounds.Count <= freeGames);
        return rounds;
    }

    public RoundData Evaluate(DealtRound board) =>
        rules.createRoundData(Array.ConvertAll(board.Cells, cell => (int)cell));

    /// <summary>The free games begin with a special wild.</summary>
    public bool HasSpecialWild(IReadOnlyList<DealtRound> boards) =>
        boards.Count > 1 && boards[1].Cells.Contains((byte)rules.SpecialWild);

    public bool HasRetrigger(IReadOnlyList<DealtRound> boards) =>
        boards.Count > 1 && boards.Count - 1 > Evaluate(boards[0]).g_iAddFreeGameCount;
}
