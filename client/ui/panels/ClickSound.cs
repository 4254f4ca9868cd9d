/// <summary>The sound with which all buttons of the shell answer.</summary>
internal static class ClickSound
{
    /// <param name="outlivesScreen">The click may end the screen, which then clears the sounds.</param>
    public static void Play(bool outlivesScreen = false)
    {
        if (XMain.instance?.GetClipButtonSound() is { } clip)
            AudioPlayer._instance?.PlaySound(clip, _bDoNotClearWhilePlaying: outlivesScreen);
    }
}
