/*
 * Drives the volume of the node's sound source.
 */
namespace Engine;

/// <summary>Fades the node's sound source.</summary>
public sealed class TweenVolume : WidgetTween<TweenVolume, float>
{
    protected override float Value
    {
        get => Node.Need<SoundSource>().Volume;
        // The source passes this to its current voice, so a running sound fades.
        set => Node.Need<SoundSource>().Volume = value;
    }

    protected override float Between(float share) => float.Lerp(From, To, share);
}
