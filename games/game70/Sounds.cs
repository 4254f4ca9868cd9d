namespace Game70;

/// <summary>The sounds of this game and its copy, by their names in the themes.</summary>
public static class Sounds
{
    public const string BGM = "music";
    public const string STOP = "reel_stop";
    public const string LINK_LOW = "win_small";
    public const string LINK_HIGH = "win_medium";
    public const string COIN_COLLECT = "collect";
    public const string COIN_COUNT = "count_end";
    public const string GET_GOLD = "coin";
    public const string GOLD1 = "coins";
    public const string GOLD2 = "coins_end";

    /// <summary>Of the savanna's wins, by status.</summary>
    public static IReadOnlyList<string> OfWin { get; } =
    ["dog", "cow", "zebra", "crocodile", "lion", "vulture", "giraffe", LINK_LOW, LINK_HIGH];
}
