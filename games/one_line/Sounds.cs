/*
 * OneLineView and ScoreMgr pass these strings to the SoundHolder as plain text, so the compiler
 * cannot notice a value that no theme knows.
 */
namespace Games.OneLine;

/// <summary>By their names in the themes.</summary>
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
}
