namespace GameBase;

/// <summary>A line that wins.</summary>
/// <param name="g_iLineIndex">Its place in the table of lines.</param>
/// <param name="g_iRepeatIcon">What it pays for.</param>
/// <param name="g_iLineScore">Times the total bet.</param>
/// <param name="g_iListLinePosition">The cells that count, from the left.</param>
public sealed record LineData(int g_iLineIndex, int g_iRepeatIcon, int g_iLineScore, int[] g_iListLinePosition);
