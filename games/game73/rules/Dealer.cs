using Games.Kit;

namespace Game73;

/// <summary>Where the house's boards come from.</summary>
public static class Dealer
{
    /// <summary>Smaller wins are hardly worth the seconds that they are shown, so such a board is dealt once more.</summary>
    private const int Crumbs = GameData.BetUnit / 4;

    private const int BoatRounds = 100_000;

    private static readonly List<int[]> Weights = Tables.Load<int>(73, "reels.txt");
    private static readonly Deck BaseReel = new(Weights, 1);
    private static readonly Deck PlayerReel = new(Weights, 2);

    /// <summary>A little better than the player's: that pays for the lines.</summary>
    private static readonly Deck DealerReel = new(Weights, 3);

    /// <summary>Left to the reels, a whole board of one kind would never come.</summary>
    private static readonly Deck Boats = new(Tables.Load<int>(73, "boats.txt"), 1);

    public static int[] DealBoard(Random random)
    {
        if (random.Next(BoatRounds) < Boats.Count)
            return DealBoat(random, (enuRatioKind)Boats.Draw(random));
        var board = BaseReel.Draw(random, GameData.Cells);
        var units = GameData.CheckSlotGame(board, GameData.BetUnit).Sum(record => record.Score);
        return units is > 0 and < Crumbs ? BaseReel.Draw(random, GameData.Cells) : board;
    }

    public static int[] DealDoubleBoard(Random random) =>
        [.. DealerReel.Draw(random, 1), .. PlayerReel.Draw(random, DoubleGameData.PlayerCells.Length)];

    /// <summary>Eight alike; the last cell is one of them every other time, and otherwise left to its reel.</summary>
    private static int[] DealBoat(Random random, enuRatioKind kind)
    {
        var board = random.GetItems<int>(kind == enuRatioKind.SevenAny ? [0, 1] : [(int)kind], GameData.Cells);
        if (random.Next(2) == 0)
            board[^1] = BaseReel.Draw(random);
        return board;
    }
}
