using Games.Kit;

namespace Game73;

/// <summary>Where the house's boards come from.</summary>
public static class Dealer
{
    /// <summary>Smaller wins are hardly worth the seconds that they are shown, so such a board is dealt once more.</summary>
    private const int Crumbs = GameData.BetUnit / 4;

    private const int BoatRounds = 100_000;

    private static readonly List<int[]> Weights = Tables.Load<int>(Scene.Game, "reels.txt");
    private static readonly int[] BaseReel = Reel(1);
    private static readonly int[] PlayerReel = Reel(2);

    /// <summary>A little better than the player's: that pays for the lines.</summary>
    private static readonly int[] DealerReel = Reel(3);

    /// <summary>Left to the reels, a whole board of one kind would never come.</summary>
    private static readonly int[] Boats = Lay(Tables.Load<int>(Scene.Game, "boats.txt"), 1);

    public static int[] DealBoard(Random random)
    {
        if (random.Next(BoatRounds) is var lot && lot < Boats.Length)
            return DealBoat(random, (enuRatioKind)Boats[lot]);
        var board = random.GetItems(BaseReel, GameData.Cells);
        var units = GameData.CheckSlotGame(board, GameData.BetUnit).Sum(record => record.Score);
        return units is > 0 and < Crumbs ? random.GetItems(BaseReel, GameData.Cells) : board;
    }

    public static int[] DealDoubleBoard(Random random) =>
        [.. random.GetItems(DealerReel, 1), .. random.GetItems(PlayerReel, DoubleGameData.PlayerCells.Length)];

    /// <summary>Eight alike; the last cell is one of them every other time, and otherwise left to its reel.</summary>
    private static int[] DealBoat(Random random, enuRatioKind kind)
    {
        var board = random.GetItems<int>(kind == enuRatioKind.SevenAny ? [0, 1] : [(int)kind], GameData.Cells);
        if (random.Next(2) == 0)
            board[^1] = BaseReel[random.Next(BaseReel.Length)];
        return board;
    }

    private static int[] Reel(int column) => Lay(Weights, column);

    private static int[] Lay(List<int[]> table, int column) =>
        [.. table.SelectMany(row => Enumerable.Repeat(row[0], row[column]))];
}
