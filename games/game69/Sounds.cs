namespace Game69;

/// <summary>The game's sounds, by their names in the theme.</summary>
public static class Sounds
{
    public const string NBG = "music";
    public const string FBG = "bonus";

    /// <summary>Plays in place of the music while a reel keeps the player waiting.</summary>
    public const string FX = "suspense";

    public const string BullEnters = "bonus_intro";
    public const string BullCharges = "charge";
    public const string BullLamp = "collect";
    public const string Respin = "ole";
    public const string ReelStop = "reel_stop";
    public const string HugeWin = "win_large";
    public const string NormalWin = "win_small";
    public const string Lever = "lever";
    public const string Count = "win_medium";
    public const string Coins = "coins_end";

    /// <summary>The music of the spins, in turn.</summary>
    public static IReadOnlyList<string> ROLL { get; } = ["roll_1", "roll_2", "roll_3"];
}
