using Public;

/// <summary>The sound with which all buttons of the shell answer.</summary>
internal static class ClickSound
{
    /// <param name="outlivesScreen">The click may end the screen, which then clears the sounds.</param>
    public static void Play(bool outlivesScreen = false)
    {
        if (XMain.instance?.GetClipButtonSound() is { } clip)
            AudioPlayer._instance?.PlaySound(clip, _bDoNotClearWhilePlaying: outlivesScreen);
    }

    /// <summary>Another cue of content/sound/uisounds.json: "open", "tab", "reward" ...</summary>
    public static void Play(string cue)
    {
        if (AudioPlayer._instance is { } player && AssetMgr.Instance.Bundles.FindSound("ui", cue) is { } clip)
            player.PlaySound(clip);
    }
}
