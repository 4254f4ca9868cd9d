using Engine;

/// <summary>
/// The music of a page that lies over hall or game, such as an event's, the album's or the daily wheel's. It plays while
/// the page's node is shown.
/// <para>
/// One music is heard at a time: that of the latest page, or else the game's or the hall's. Whoever is not heard because
/// of a page stands still, with whatever he is told to play meanwhile, and goes on when his turn comes. Between game and
/// hall nobody decides: a game pauses the hall's music itself (<see cref="BackgroundMusicPlayer.Pause"/>).
/// </para>
/// </summary>
public sealed class PageMusic : Component
{
    private static readonly List<PageMusic> Shown = [];

    private CanFadeAudio current = null!;
    private CanFadeAudio outgoing = null!;

    public static bool IsShown => Shown.Count > 0;

    /// <summary>Also in place of another piece of the page.</summary>
    public static void Play(Node page, Sound music, bool fades = false) =>
        (page.Get<PageMusic>() ?? page.Add<PageMusic>(own => own.AddChannels(page))).Play(music, fades);

    /// <summary>Silence until the page's next piece.</summary>
    public static void Hush(Node page, float seconds = 0) => page.Get<PageMusic>()?.current.FadeOut(seconds);

    /// <summary>All but the latest page's, or all.</summary>
    internal static void Hold(bool all) =>
        Shown.ForEach(page =>
            page.current.audioSource.IsHeld = page.outgoing.audioSource.IsHeld = all || page != Shown[^1]
        );

    /// <summary>What it was given while it was hidden begins now.</summary>
    protected override void OnEnabled()
    {
        Shown.Add(this);
        current.audioSource.Play();
        AudioPlayer._instance?.HoldMusic();
    }

    protected override void OnDisabled()
    {
        Shown.Remove(this);
        AudioPlayer._instance?.HoldMusic();
    }

    private void AddChannels(Node page) =>
        (current, outgoing) = (new(page, "Music", MixerGroup.Music), new(page, "FadeOutMusic", MixerGroup.Music));

    private void Play(Sound music, bool fades)
    {
        if (fades)
        {
            outgoing.TakeOver(current.audioSource, 1);
            current.Fade(0, 1, 1);
        }
        else
            current.SetVolume(1);
        var source = current.audioSource;
        source.Stop();
        (source.Clip, source.Loop) = (music, true);
        source.Play();
    }
}
