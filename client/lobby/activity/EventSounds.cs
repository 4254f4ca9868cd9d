using Engine;
using Public;

namespace Lobby;

/// <summary>The sounds of an event's bundle, and its music in place of the hall's or the game's.</summary>
public sealed class EventSounds(string bundle)
{
    private static AudioPlayer? Player => XMain.instance == null ? null : AudioPlayer._instance;

    public void playSound(string name)
    {
        if (Find(name) is { } sound)
            Player?.PlaySound(sound);
    }

    public void stopSound(string name)
    {
        if (Find(name) is { } sound)
            Player?.StopSound(sound, false);
    }

    /// <summary>
    /// Until the page is hidden, or to its next piece. On a first start it may not be there yet: what plays goes on.
    /// </summary>
    public void playBGM(Node page, string name = "music", bool fades = false)
    {
        if (Find(name) is { } music)
            PageMusic.Play(page, music, fades);
    }

    private Sound? Find(string name) => AssetMgr.Instance.Bundles.FindSound(bundle, name);
}
