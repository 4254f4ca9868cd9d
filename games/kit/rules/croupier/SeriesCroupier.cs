using Communication;

namespace Games.Kit;

/// <summary>Deals a series: a board, and further ones while free games are left.</summary>
public abstract class SeriesCroupier : BoardsCroupier
{
    /// <summary>The notices have room for two figures.</summary>
    private const int MostFreeGames = 99;

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var rounds = new List<DealtRound>();
        var freeGames = 0;
        while (rounds.Count <= freeGames)
        {
            var board = DealBoard(random, isFree: rounds.Count > 0);
            var round = Evaluate(board, totalBet);
            if (freeGames + round.g_iFreeGameCount > MostFreeGames)
                continue;
            rounds.Add(new(board, round.g_lScore));
            freeGames += round.g_iFreeGameCount;
        }
        return new(totalBet, rounds);
    }

    public override void Received(byte[] payload)
    {
        if (payload is [Heads.SpecialGame] && UnfinishedSpin is { } spin)
            Seat.Send([Heads.SpecialGame, .. 封包解析.數值轉byte_6(Money), .. 封包解析.數值轉byte_6(spin.Win)]);
        else
            base.Received(payload);
    }

    /// <summary>A row of a table, each as often as the number in one of its columns says.</summary>
    protected static int[] DrawRow(Random random, List<int[]> table, int weightColumn)
    {
        var left = random.Next(table.Sum(row => row[weightColumn]));
        return table.First(row => (left -= row[weightColumn]) < 0);
    }

    /// <summary>As the client gets it.</summary>
    protected abstract byte[] DealBoard(Random random, bool isFree);

    protected abstract SeriesRound Evaluate(byte[] board, int totalBet);

    protected bool HasRetrigger(Spin spin) =>
        spin.HasFeature && spin.Rounds.Count - 1 > Evaluate(spin.Rounds[0].Cells, spin.TotalBet).g_iFreeGameCount;

    /// <summary>The client ends a resumed spin with its whole win, the first board's too.</summary>
    protected override long? WinOnResume(Spin spin) => spin.HasFeature ? spin.Win : null;
}
