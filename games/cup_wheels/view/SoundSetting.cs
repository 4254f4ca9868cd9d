namespace Games.CupWheels;

/// <summary>The sounds of the theme for each moment, by name. A moment without any is silent.</summary>
public sealed record SoundSetting
{
    public string[] ReelStop { get; } = ["reel_stop"];

    public string[] TileRupture { get; } = ["tile"];

    public string[] FlyToGathering { get; init; } = [];

    /// <summary>As each cup lands.</summary>
    public string[] EachCup { get; init; } = [];

    /// <summary>As the last cup lands.</summary>
    public string[] GatheringLight { get; init; } = [];

    public string[] WinReplayNormalImage { get; } = ["line"];

    /// <summary>When the lines are shown again between spins: for the first icons, and last for all others.</summary>
    public string[] WinReplay { get; init; } = [];

    public string[] FreeGameEnter { get; } = ["free_intro"];

    /// <summary>The icons that have won the free games celebrate.</summary>
    public string[] WinFreeGameImage { get; init; } = [];

    public string[] IconToWild { get; init; } = [];

    public string[] MoreFreeGames { get; init; } = [];

    public string[] MessageExit { get; } = ["free_end"];

    public string[] WheelGameEnter { get; } = ["bonus_intro"];

    /// <summary>A wheel begins to roll in.</summary>
    public string[] WheelGameRouletteEnter { get; init; } = [];

    /// <summary>A wheel has rolled in: one for each level.</summary>
    public string[] WheelInto { get; init; } = [];

    public string[] WheelGameSpin { get; init; } = [];

    /// <summary>The wheel has stopped.</summary>
    public string[] WheelGameWin { get; } = ["reveal"];

    /// <summary>The wheel's prize is about to be counted.</summary>
    public string[] WheelPrize { get; init; } = [];
}
