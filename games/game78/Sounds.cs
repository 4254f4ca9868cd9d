/*
 * Ties occasions in the game to the names of its sounds, so that callers name the occasion and not
 * the asset. The compiler can't check that a sound with such a name exists.
 */
namespace Game78;

/// <summary>The game's sounds and what its theme calls them.</summary>
internal static class Sounds
{
    public const string BaseMusic = "music";
    public const string FreeMusic = "free";
    public const string SpinWon = "collect";
    public const string RoundWon = "win_small";
    public const string RoundWonMuch = "win_large";
    public const string CoinsStart = "coin";
    /// <summary>
    /// Differs from the value of CoinsStart by one letter only, and the two are separate sounds.
    /// </summary>
    public const string CoinsRing = "coins";
    public const string CoinsFly = "coins_end";
    public const string RollOut = "roll_out";
    public const string RollIn = "roll_in";
    public const string OwlsWait = "owl_waits";
    public const string OwlsWin = "owl_wins";
    public const string Lines = "quacks";
    public const string IntoFree = "free_intro";
    public const string Banner = "reveal";
    public const string Lightning = "thunder";
    public const string FreeOver = "free_end";
    public const string BackToBase = "transform";
}
