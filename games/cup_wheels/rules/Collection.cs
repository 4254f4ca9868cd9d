namespace Games.CupWheels;

/// <summary>How far a player has got: his cup level, and the tiles of it that are broken.</summary>
/// <remarks>
/// The client pays a wheel by the bet of the spin that brings it. So that nobody collects cheaply and raises his bet at
/// the end, the last tile stands until every cell has won with a bet of at least that size.
/// </remarks>
/// <param name="Bets">For each cell, the highest bet that has won on it at this level.</param>
public sealed record Collection(int Level, bool[] Broken, int[] Bets)
{
    public static Collection Empty(int level) => new(level, new bool[Rules.Cells], new int[Rules.Cells]);

    /// <summary>With which most of the tiles were broken; 0 before the first one.</summary>
    public int UsualBet =>
        Bets.Where(bet => bet > 0).Order().ToArray() is { Length: > 0 } bets ? bets[bets.Length / 2] : 0;

    public bool EarnsWheel(int totalBet) => Bets.Min() >= totalBet;

    /// <summary>After a paid spin has won on these cells. The last tile is left for the wheel to break.</summary>
    public Collection With(bool[] winning, int totalBet)
    {
        bool[] broken = [.. Broken.Zip(winning, (was, wins) => was || wins)];
        if (!broken.Contains(false))
            broken[Array.LastIndexOf(Broken, false)] = false;
        return new(Level, broken, [.. Bets.Zip(winning, (bet, wins) => wins ? Math.Max(bet, totalBet) : bet)]);
    }
}
