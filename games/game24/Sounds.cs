namespace Game24;

/// <summary>The game's sounds and pieces of music, by their names in the theme.</summary>
public static class Sounds
{
    public const string Stop = "stop_drum";
    public const string Replay = "replay";
    public const string Reach = "reach";
    public const string Lines = "line";
    public const string BarRun = "reel";
    public const string Nose = "honk";
    public const string Fanfare = "fanfare";

    public const string Funfair = "music";
    public const string Chance = "chance";
    public const string Bounty = "bounty";
    public const string Finale = "finale";
}
