using Games.Kit;

namespace Game32;

/// <summary>Where the house's boards and stops come from.</summary>
public static class Dealer
{
    /// <summary>The cells by themselves hardly ever bring three wilds in a row, so one board in so many is given them.</summary>
    private const int RidersEvery = 115;

    /// <summary>One of so many such rows has four.</summary>
    private const int FourEvery = 10;

    /// <summary>One board in so many has only the three icons of the garage, or of the tattoo.</summary>
    private const int FullEvery = 4_000;

    /// <summary>Hits of the light before it stops on an exit.</summary>
    private const int FewestHits = 2;
    private const int MostHits = 4;

    private static readonly Deck Cell = Deck.Of(0, 7, 10, 12, 15, 18, 22, 27, 32, 38);
    private static readonly Deck RingIcon = Deck.Of(0, 1, 2, 3, 5, 8, 10, 12, 14);

    /// <summary>How many of the inner reels agree with the ring's icon on purpose.</summary>
    private static readonly Deck Followers = Deck.Of(44, 0, 26, 18, 12);

    public static int[] DealBoard(Random random)
    {
        if (random.Next(FullEvery) == 0)
            return random.GetItems<int>(random.Next(2) == 0 ? [4, 5, 6] : [7, 8, 9], Judge.Cells);
        var board = Cell.Draw(random, Judge.Cells);
        if (random.Next(RidersEvery) > 0)
            return board;
        var line = Judge.lineFieldMap[random.Next(Judge.Lines)];
        var wilds = random.Next(FourEvery) == 0 ? 4 : 3;
        foreach (var cell in random.Next(2) == 0 ? line.Take(wilds) : line.TakeLast(wilds))
            board[cell] = Judge.Wild;
        return board;
    }

    /// <summary>So many games on the ring, each of which ends with an exit.</summary>
    public static MarryByteData[] DealMarry(Random random, int games) =>
        [.. Enumerable.Range(0, games).SelectMany(_ => DealGame(random))];

    private static IEnumerable<MarryByteData> DealGame(Random random)
    {
        for (var hits = random.Next(FewestHits, MostHits + 1); hits > 0; hits--)
            yield return DealHit(random);
        yield return new(MarryByteData.Exit, RingIcon.Draw(random, MarryByteData.Reels));
    }

    private static MarryByteData DealHit(Random random)
    {
        int icon = RingIcon.Draw(random);
        var reels = RingIcon.Draw(random, MarryByteData.Reels);
        Array.Fill(reels, icon, 0, Followers.Draw(random));
        if (random.Next(2) == 0)
            Array.Reverse(reels);
        return new(icon, reels);
    }
}
