/// <summary>How loud the channels are. Levels run from 0 to 1 and are told to the mixer in decibels.</summary>
public sealed partial class AudioPlayer
{
    private readonly AudioMixerManager m_AudioMixerManager = new();
    private bool m_bMusicMute;
    private bool m_bSoundMute;

    /// <summary>The levels last asked for, which come back when a channel is heard again.</summary>
    private float m_fLogMusicVolume = 1;
    private float m_fLogSoundMute = 1;

    /// <summary>
    /// The values serve as indexes into the mixer's parameter names, so a new order here needs the
    /// same order there.
    /// </summary>
    public enum EVolumeSetting
    {
        Music,
        Sound,
        Voice,
    }

    public void SetVolume(float music, float sound, float voice)
    {
        SetVolume(EVolumeSetting.Music, music);
        SetVolume(EVolumeSetting.Sound, sound);
        SetVolume(EVolumeSetting.Voice, voice);
    }

    public void SetVolume(EVolumeSetting channel, float level)
    {
        switch (channel)
        {
            case EVolumeSetting.Music:
                SetUnlessMute(channel, level, m_bMusicMute, ref m_fLogMusicVolume);
                break;
            case EVolumeSetting.Sound:
                SetUnlessMute(channel, level, m_bSoundMute, ref m_fLogSoundMute);
                break;
            default:
                Apply(channel, level);
                break;
        }
    }

    public float GetVolume(EVolumeSetting channel)
    {
        var decibels = m_AudioMixerManager[channel];
        // The reverse of Apply: -10 dB gives 0.5. The lowest level is singled out because the
        // formula would give about 0.004 instead of 0.
        return decibels == AudioMixerManager.MIN_VOLUME ? 0 : MathF.Pow(2, decibels / 10);
    }

    public void SetMusicMute(bool mute)
    {
        m_bMusicMute = mute;
        Mute(EVolumeSetting.Music, mute, ref m_fLogMusicVolume);
    }

    public void SetSoundMute(bool mute)
    {
        m_bSoundMute = mute;
        Mute(EVolumeSetting.Sound, mute, ref m_fLogSoundMute);
    }

    private void SetUnlessMute(EVolumeSetting channel, float level, bool mute, ref float asked)
    {
        // While muted, a level of 0.5 is remembered but not heard, and a level of 0 is applied but
        // not remembered, so that unmuting brings back the level from before.
        if (!mute || level != 0)
            asked = level;
        if (!mute || level == 0)
            Apply(channel, level);
    }

    private void Mute(EVolumeSetting channel, bool mute, ref float asked)
    {
        // somebody who wants to hear a channel again must hear something
        if (!mute && asked == 0)
            asked = 1;
        // Muting leaves the remembered level alone: 0.5 is applied as 0, and comes back as 0.5.
        Apply(channel, mute ? 0 : asked);
    }

    private void Apply(EVolumeSetting channel, float level)
    {
        // Each halving takes off 10 dB: 1 gives 0, 0.5 gives -10, 0.25 gives -20. Level 0 gives
        // negative infinity, which AudioMixerManager raises to its minimum.
        var decibels = 10 * MathF.Log2(Math.Clamp(level, 0, 1));
        LogNormal($"將{channel}音量設為：{decibels}dB");
        m_AudioMixerManager[channel] = decibels;
    }
}
