namespace Public;

/// <summary>What the loading page shows on the way into a game.</summary>
/// <param name="g_bIsNeedTutorial">The game is entered for its tutorial, which has no art of its own.</param>
public readonly record struct LoadingSetting(bool g_bIsNeedTutorial, int g_iGameNumber);
