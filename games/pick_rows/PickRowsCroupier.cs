using Communication;
using Games.Kit;

namespace Games.PickRows;

/// <summary>Deals a board, and either its free games or, as one more step, all rows of its bonus.</summary>
public sealed class PickRowsCroupier(int game, GameDataParser rules) : BoardsCroupier
{
    /// <summary>The notices have room for two figures.</summary>
    private const int MostFreeGames = 99;

    private readonly ReelStrips reels = ReelStrips.Load(game, "reels.txt");

    /// <summary>They hold no bonus icon.</summary>
    private readonly ReelStrips freeReels = ReelStrips.Load(game, "free_reels.txt");

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats =>
        new Dictionary<string, Func<Spin, bool>>
        {
            ["free games"] = Feature(game => game.HasFreeGames),
            ["retrigger"] = Feature(game => game.g_listRoundData.Skip(1).Any(round => round.g_bIsFG_Round)),
            ["bonus game"] = Feature(game => game.HasBonus),
            ["blessing"] = Feature(game => game.g_listBonusData.Any(row => row.g_LanterState == ELanternState.FU)),
            ["top row"] = Feature(game => game.g_listBonusData.Length == BonusData.MaxLanternCount),
        };

    public override Spin Draw(Random random, int totalBet)
    {
        var steps = new List<DealtRound>();
        var board = new int[Board.CellCount];
        for (var freeGames = 0; steps.Count <= freeGames; )
        {
            (steps.Count == 0 ? reels : freeReels).Deal(random, Board.Height, board);
            var cells = Array.ConvertAll(board, icon => (byte)icon);
            var round = rules.CreateRoundData(cells, totalBet);
            // no board can follow the rows of a bonus, so one board never starts both features
            if (
                round is { StartsBonus: true, g_bIsFG_Round: true }
                || freeGames + (int)round.g_bFG_Status > MostFreeGames
            )
                continue;
            steps.Add(new(cells, round.g_lScore));
            freeGames += (int)round.g_bFG_Status;
            if (round.StartsBonus)
                steps.Add(DealBonus(random, round.BonusState, totalBet));
        }
        return new(totalBet, steps);
    }

    public override void Received(byte[] payload)
    {
        if (payload is [GameRoot.SpecialGamePacket] && UnfinishedSpin is { } spin)
            Seat.Send([
                GameRoot.SpecialGamePacket,
                .. 封包解析.數值轉byte_6(Money),
                .. 封包解析.數值轉byte_6(spin.Win),
            ]);
        else
            base.Received(payload);
    }

    /// <summary>The client begins a resumed spin with the first board's win in its panel.</summary>
    protected override long? WinOnResume(Spin spin) => spin.HasFeature ? spin.Win : null;

    private DealtRound DealBonus(Random random, EBonusGameState state, long totalBet)
    {
        var rows = rules.Rows.Deal(random, state);
        return new(rows, totalBet * rules.Rows.Read(rows, state, random).Sum(row => row.WonOdds));
    }

    private Func<Spin, bool> Feature(Func<AnalyzedGameData, bool> fits) =>
        spin =>
            spin.HasFeature && fits(rules.Analyze([.. spin.Rounds.SelectMany(round => round.Cells)], spin.TotalBet));
}
