/// <summary>What is held while something else is to be heard, and goes on afterwards.</summary>
public sealed partial class AudioPlayer
{
    private bool isInterrupted;

    /// <summary>For an advert, for example: all music is held, and the effects that play now. They may still be stopped.</summary>
    public void PauseAllAudio() => Interrupt(true);

    public void UnPauseAllAudio() => Interrupt(false);

    /// <summary>Lets only that music be heard whose turn it is: see <see cref="PageMusic"/>.</summary>
    internal void HoldMusic()
    {
        PageMusic.Hold(all: isInterrupted);
        var isHeld = isInterrupted || PageMusic.IsShown;
        m_CurrentMusic.audioSource.IsHeld = m_FadeOutMusic.audioSource.IsHeld = isHeld;
        BackgroundMusicPlayer._instance?.IsHeld = isHeld;
    }

    private void Interrupt(bool begins)
    {
        isInterrupted = begins;
        foreach (var source in m_AudioSourceManager.GetAllUsingAudioSource())
            source.IsHeld = begins;
        m_FadeOutSound.audioSource.IsHeld = begins;
        HoldMusic();
    }
}
