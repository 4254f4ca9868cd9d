namespace Game56;

/// <summary>A free game: the board lands, and then the dragon's fire turns some of its cells wild.</summary>
/// <param name="Board">The fifth reel shows the dragon's age.</param>
/// <param name="Seats">The cells that burn.</param>
public sealed record FreeRound(int[] Board, int[] Seats)
{
    public const int Rounds = 5;

    /// <summary>Anything but a dragon counts as an egg.</summary>
    public int Age => Math.Min(Board[Den.Special], Den.Egg);

    /// <summary>The board that counts.</summary>
    public int[] Burnt => [.. Board.Select((icon, cell) => Seats.Contains(cell) ? Den.Wild : icon)];

    /// <summary>The board as it lands: servers may send the cells that burn as wilds already, and the fire shall turn them.</summary>
    public int[] Unburnt(Random random) =>
        [.. Board.Select((icon, cell) => Seats.Contains(cell) ? random.Next(Den.Wild) : icon)];

    /// <summary>A great dragon burns a whole reel, and this is its number.</summary>
    public int? FireReel => Seats.Length == 4 ? Seats[0] / 4 : null;

    /// <summary>How many cells a dragon of this age burns.</summary>
    public static int SeatsOf(int age) =>
        age switch
        {
            Den.GreatDragon => 4,
            Den.YoungDragon => 2,
            _ => 1,
        };

    /// <summary>Every win makes the dragon grow.</summary>
    public static int AgeAfter(int age, bool hasWon) => hasWon ? Math.Max(age - 1, Den.GreatDragon) : age;
}
