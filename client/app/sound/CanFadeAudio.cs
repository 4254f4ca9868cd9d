/*
 * Pairs one sound source with a volume tween on the same node. SetVolume and Fade both steer that
 * source's volume, and whichever is called last decides. TakeOver copies another source's state,
 * which frees that one to start something new.
 */
using Engine;

/// <summary>A source of its own whose sound can fade.</summary>
public sealed class CanFadeAudio
{
    private readonly TweenVolume tweenVolume;

    public CanFadeAudio(Node parent, string name, MixerGroup group)
    {
        audioSource = parent.AddNode(name).Add<SoundSource>(source => source.Group = group);
        tweenVolume = audioSource.Node.Add<TweenVolume>(tween => tween.Enabled = false);
    }

    public SoundSource audioSource { get; }

    public void SetVolume(float volume)
    {
        // A fade still running would overwrite the volume set here.
        tweenVolume.Enabled = false;
        audioSource.Volume = volume;
    }

    public void Fade(float from, float to, float seconds)
    {
        (tweenVolume.From, tweenVolume.To, tweenVolume.Duration) = (from, to, seconds);
        tweenVolume.PlayForward();
        tweenVolume.ResetToBeginning();
    }

    /// <summary>
    /// Starts from the present volume, so a fade cut short goes on without a jump.
    /// </summary>
    public void FadeOut(float seconds) => Fade(audioSource.Volume, 0, seconds);

    /// <summary>Goes on with what another source plays, and fades it out.</summary>
    public void TakeOver(SoundSource outgoing, float seconds)
    {
        audioSource.Stop();
        audioSource.Clip = outgoing.Clip;
        audioSource.Pitch = outgoing.Pitch;
        audioSource.SamplePosition = outgoing.SamplePosition;
        audioSource.IsHeld = outgoing.IsHeld;
        Fade(outgoing.Volume, 0, seconds);
        audioSource.Play();
        outgoing.Stop();
    }
}
