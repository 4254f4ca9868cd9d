/*
 * Holds each channel to -80 to 20 decibels and remembers a level once the mixer has taken it.
 */
using Engine;
using static AudioPlayer;

/// <summary>The levels of the mixer in decibels, as they were last applied.</summary>
public sealed class AudioMixerManager
{
    public const float MAX_VOLUME = 20;
    public const float MIN_VOLUME = -80;

    /// <summary>
    /// Indexed by EVolumeSetting, so both must keep the same order.
    /// </summary>
    private static readonly string[] Parameters = ["musicVolume", "soundVolume", "voiceVolume"];
    private readonly float[] applied = new float[Parameters.Length];

    public float this[EVolumeSetting channel]
    {
        get => applied[(int)channel];
        set
        {
            // Silence arrives as negative infinity and becomes -80 here.
            var decibels = Math.Clamp(value, MIN_VOLUME, MAX_VOLUME);
            if (Mixer.SetDecibels(Parameters[(int)channel], decibels))
                applied[(int)channel] = decibels;
        }
    }
}
