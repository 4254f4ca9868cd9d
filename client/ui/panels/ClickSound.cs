/// <summary>The sound with which all buttons of the shell answer.</summary>
internal static class ClickSound
{
    public static void Play() => AudioPlayer._instance?.PlaySound(XMain.instance?.GetClipButtonSound());
}
