namespace Game86;

/// <summary>The game's sounds, by their names in the theme. ng is the base game, fg the free spins.</summary>
public static class SoundType
{
    public const string ngBgm = "music";
    public const string fgBgm = "free";
    public const string ngStart = "scratch";
    public const string ngStop = "reel_stop";
    public const string ngForecast = "anticipation";
    public const string ngKingkongIcon = "grunt";
    public const string kingkongSuccess = "chest_beat";
    public const string ngPrize1 = "win_small";
    public const string ngPrize2 = "win_large";
    public const string ngLine = "line";
    public const string ngYouWin = "win_medium";
    public const string fgInto = "free_intro";
    public const string fgOut = "free_end";
    public const string kingkongInto = "landing";
    public const string kingkongThrow = "throw";
    public const string kingkongOut = "transform";
    public const string fgFreeSpins = "reveal";
    public const string fgBananaBoom = "splat";

    /// <summary>Rings while the coins of a win are in the air.</summary>
    public const string Coins = "coins";

    public static IReadOnlyList<string> ngRoll { get; } = ["roll_1", "roll_2", "roll_3", "roll_4"];

    public static IReadOnlyList<string> fgRoll { get; } = ["free_roll_1", "free_roll_2", "free_roll_3", "free_roll_4"];

    /// <summary>A reel lands with its stop effect, by the reel.</summary>
    public static IReadOnlyList<string> ngBananaIcon { get; } = ["scatter_1", "scatter_2", "scatter_3"];

    /// <summary>The first banana flies, and the second.</summary>
    public static IReadOnlyList<string> fgBananaFly { get; } = ["fly_1", "fly_2"];
}
