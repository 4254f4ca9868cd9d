namespace Game82;

/// <summary>The game's sounds, by their names in the theme. NG is the base game, RG the respins.</summary>
public static class eSound
{
    public const string eS_NG_BGM = "music";
    public const string eS_RG_BGM = "night";
    public const string eS_Roll = "reel";
    public const string eS_RollStop = "reel_stop";
    public const string eS_NG_Forecast = "forecast";
    public const string eS_RG_BoatMove = "sail";
    public const string eS_RG_ChestJump = "rattle";
    public const string eS_RG_GoIsland = "bonus_intro";
    public const string eS_RG_InIsland = "surf";
    public const string eS_NG_WinIcon = "line";
    public const string eS_NG_Win00Run = "count";
    public const string eS_RG_Win01Jump = "collect";
    public const string eS_RG_Win02ChestOpen = "chest";
    public const string eS_RG_Win02Celebrate = "win_large";
    public const string eS_RG_Win03Combine = "multiplier";
    public const string eS_RG_Win04Run = "night_count";
    public const string eS_RG_VRespin = "ahoy";
    public const string eS_RG_Win02ChestOpen_Turbo = "reveal";
    public const string eS_RG_Win02Celebrate_Turbo = "win_medium";

    /// <summary>Rings while a win is counted.</summary>
    public const string Coins = "coins";

    /// <summary>A wild lands, by its reel.</summary>
    public static IReadOnlyList<string> eS_SpecialIcon { get; } = ["scatter_1", "scatter_2", "scatter_3"];
}
