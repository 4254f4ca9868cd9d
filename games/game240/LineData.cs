namespace Game240;

/// <summary>A winning line.</summary>
/// <param name="g_iLineIndex">Its place in the table of lines.</param>
/// <param name="g_iRepeatIcon">What it pays for.</param>
/// <param name="g_fLineScore">Times the total bet.</param>
/// <param name="g_iListLineIcon">The icons that win, from the left.</param>
/// <param name="g_iListLinePosition">Their cells.</param>
public sealed record LineData(
    int g_iLineIndex,
    int g_iRepeatIcon,
    float g_fLineScore,
    int[] g_iListLineIcon,
    int[] g_iListLinePosition
);
