namespace Games.CoinBonus;

/// <summary>A winning line.</summary>
/// <param name="g_iLineIndex">Its place in the table of lines.</param>
/// <param name="g_iRepeatIcon">The icon that pays.</param>
/// <param name="g_iLineScore">Times the bet of a line.</param>
/// <param name="g_iListLineIcon">The icons that win, from the left.</param>
/// <param name="g_iListLinePosition">Their cells.</param>
public sealed record LineData(
    int g_iLineIndex,
    int g_iRepeatIcon,
    int g_iLineScore,
    int[] g_iListLineIcon,
    int[] g_iListLinePosition
);
