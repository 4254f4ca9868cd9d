using Games.Kit;

namespace Game60;

/// <summary>The house's side of the escape: draws its rounds until no animal runs any more.</summary>
public static class Pasture
{
    private const double MaleChance = 0.3;
    private const double FemaleChance = 0.06;

    /// <summary>The round by which something has been won.</summary>
    private const int LatestFirstWin = 3;

    /// <summary>The count of rounds is sent in a byte.</summary>
    private const int MostRounds = 60;

    private static readonly Deck Symbols = Deck.Of(1, 1, 1, 1, 1, 1);

    /// <summary>Never one that wins nothing, or keeps the player waiting for its first win.</summary>
    public static DealtRound Deal(Random random, int totalBet)
    {
        while (true)
            if (Draw(random, totalBet) is { } escape)
                return escape;
    }

    private static DealtRound? Draw(Random random, int totalBet)
    {
        AnimalType[] animals = [.. Enumerable.Range(0, 3).Select(_ => (AnimalType)random.Next(4))];
        var escape = new Escape(animals);
        var rounds = new List<FreeGameMission>();
        while (!escape.IsOver)
        {
            escape.BreakOut();
            escape.MoveForward();
            // towards the end nobody lets them out again
            var round = new FreeGameMission(DealBoard(random, escape, rounds.Count < MostRounds), totalBet);
            escape.Meet(round);
            rounds.Add(round);
            if (rounds.Count == LatestFirstWin && rounds.TrueForAll(it => it.Win == 0))
                return null;
        }
        return new(
            Messages.WriteFreeGames(animals, [.. rounds.Select(round => round.Board)]),
            rounds.Sum(round => round.Win)
        );
    }

    private static int[] DealBoard(Random random, Escape escape, bool mayFree)
    {
        var board = Symbols.Draw(random, Farm.Cells).Select(icon => (int)icon).ToArray();
        var taken = escape.Animals.Where(animal => animal.IsOnBoard).ToArray();
        foreach (var animal in taken)
            board[animal.Cell] = FreeGameMission.FirstAnimal + (int)animal.Type;
        var chance = random.NextDouble();
        if (chance < MaleChance && escape.Running.Any())
            Place(FreeGameMission.Male, column: 0);
        else if (mayFree && chance > 1 - FemaleChance && taken.Length > 0)
            Place(FreeGameMission.Female, column: Farm.Columns - 1);
        return board;

        // they come from either side, and push no animal away
        void Place(int farmer, int column)
        {
            int[] free =
            [
                .. Enumerable
                    .Range(column * Farm.Rows, Farm.Rows)
                    .Where(cell => !Array.Exists(taken, animal => animal.Cell == cell)),
            ];
            if (free.Length > 0)
                board[free[random.Next(free.Length)]] = farmer;
        }
    }
}
