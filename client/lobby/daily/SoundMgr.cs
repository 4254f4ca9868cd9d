using Engine;
using Public;

namespace Lobby.DailyBonus;

/// <summary>The music and the sounds of both wheels.</summary>
/// <param name="view">Holds the wheels.</param>
public sealed class SoundMgr(Node view)
{
    /// <summary>In lower case, the names of the sounds in the bundle.</summary>
    public enum Cue
    {
        Music,
        Stop,
        Slide,
        Today,
        Bar,
        Amount,
        Count,
        Collect,
        Tick,
    }

    private static AudioPlayer? Player => AudioPlayer._instance;

    public void playBGM()
    {
        if (Find(Cue.Music) is { } music)
            PageMusic.Play(view, music);
    }

    public void playSound(Cue cue, bool loop = false)
    {
        if (Find(cue) is { } sound)
            Player?.PlaySound(sound, loop);
    }

    public void stopSound(Cue cue)
    {
        if (Find(cue) is { } sound)
            Player?.StopSound(sound, _bStopOnlyOne: false);
    }

    public void fadeOutMusic(float seconds) => PageMusic.Hush(view, seconds);

    /// <summary>The music ends with the view.</summary>
    public void stopAllSounds() => Array.ForEach(Enum.GetValues<Cue>(), stopSound);

    /// <summary>None as long as it is being made for the first time.</summary>
    private static Sound? Find(Cue cue) =>
        AssetMgr.Instance.Bundles.FindSound(DailyScene.Art, cue.ToString().ToLowerInvariant());
}
