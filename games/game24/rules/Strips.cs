using Games.Kit;

namespace Game24;

public enum Symbol
{
    Cow,
    Cherry,
    Seven,
    Bell,
    Grape,
    Clown,
    Bar,
}

/// <summary>What the three reels carry. A reel's stop is the position that its top row shows.</summary>
public static class Strips
{
    public const int Reels = 3;
    public const int Length = 21;

    private static readonly List<int[]> strips = Tables.Load<int>(24, "strips.txt");

    /// <param name="position">Beyond the end the strip begins anew.</param>
    public static Symbol At(int reel, int position) => (Symbol)strips[reel][position % Length];

    public static int[] PositionsOf(int reel, Symbol symbol) =>
        [.. Enumerable.Range(0, Length).Where(position => At(reel, position) == symbol)];
}
