using Engine;

/// <summary>Plays the sounds that a scene may give or leave out.</summary>
internal static class OptionalSound
{
    public static void Play(Sound? clip, bool duckOthers = false)
    {
        if (clip != null)
            AudioPlayer._instance?.PlaySound(clip, _bDuckOtherSound: duckOthers);
    }

    /// <summary>Stops it wherever it plays.</summary>
    public static void Stop(Sound? clip)
    {
        if (clip != null)
            AudioPlayer._instance?.StopSound(clip, false);
    }
}
