using Games.Kit;

namespace Game56;

/// <summary>Deals chest games. The dragon does only what the client can show: its smoke needs a dead cell to spoil.</summary>
public static class ChestDealer
{
    /// <summary>A longer game is dealt anew.</summary>
    private const int MostRounds = 12;

    /// <summary>Each doubles the chests, so more would be worth thousands of bets.</summary>
    private const int MostRaises = 2;

    /// <summary>Bags, coins, keys and dead cells.</summary>
    private static readonly Deck Cells = Deck.Of(1, 2, 3, 8);

    /// <summary>How often the dragon does each of its acts.</summary>
    private static readonly Deck Acts = Deck.Of(30, 24, 18, 4, 6, 18);

    public static DealtRound Deal(Random random, int totalBet)
    {
        while (true)
        {
            var game = new ChestGame();
            var (rounds, smoke, times, raises, isOver) = (new List<ChestRound>(), new List<int>(), 0, 0, false);
            while (!isOver && rounds.Count < MostRounds)
            {
                var round = DealRound(random, game, raises);
                var step = game.Play(round);
                rounds.Add(round with { Cells = step.Cells });
                if (step.Smokes || step.SmokesAbove)
                    smoke.Add(DrawSmoked(random, step));
                raises += step.IsRaised ? 1 : 0;
                times += step.CoinTimes + step.ChestTimes;
                isOver = step.IsLast;
            }
            if (isOver)
                return new(Write(rounds, [.. smoke]), (long)times * totalBet);
        }
    }

    private static byte[] Write(List<ChestRound> rounds, int[] smoke) =>
        [
            .. Messages.WriteChestHead(rounds),
            .. rounds.SelectMany(Messages.WriteChestRound),
            .. Messages.WriteSmoke(smoke),
        ];

    private static ChestRound DealRound(Random random, ChestGame game, int raises)
    {
        int[] cells =
        [
            .. Cells.Draw(random, ChestRound.Count).Select((cell, i) => game.Held[i] ? ChestRound.Key : cell),
        ];
        var act = (DragonAct)Acts.Draw(random);
        if (act is DragonAct.Double or DragonAct.DoubleAndHold && raises == MostRaises)
            act = DragonAct.Feint;
        if (act == DragonAct.Smoke && !HasSmoked(game, cells))
            act = DragonAct.None;
        return new(cells, act);
    }

    /// <summary>Smoke that finds nothing below comes only if the upper floor opens in this round.</summary>
    private static bool HasSmoked(ChestGame game, int[] cells) =>
        cells.Take(game.IsUpperOpen ? ChestRound.Count : ChestRound.Floor).Contains(ChestRound.Dead)
        || !game.FollowsHold && game.NeedsUpper(cells) && cells.Contains(ChestRound.Dead);

    private static int DrawSmoked(Random random, ChestStep step)
    {
        int[] dead = [.. step.DeadCells.Where(cell => step.IsUpperOpen || cell < ChestRound.Floor == step.Smokes)];
        return dead[random.Next(dead.Length)];
    }
}
