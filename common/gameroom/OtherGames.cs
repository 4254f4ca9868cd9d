namespace Public;

/// <summary>The games that are no slot machines: they know neither extra spins nor events.</summary>
public static class OtherGames
{
    public static readonly IReadOnlyList<int> Tables = [27, 43];

    public static readonly IReadOnlyList<int> All = [.. Tables, 79];
}
