using Engine;

/// <summary>The effect sources in use. One that has fallen silent is taken over before a new one is fetched.</summary>
public sealed class AudioSourceManager(AudioSourcePool m_AudioSourcePool)
{
    private readonly List<SoundSource> m_listCanReUseAudioSource = [];

    /// <summary>None when everything plays already.</summary>
    public SoundSource? TryGetAudioSource()
    {
        if (m_listCanReUseAudioSource.Find(source => !source.IsPlaying) is { } silent)
        {
            silent.Stop();
            return silent;
        }
        var fresh = m_AudioSourcePool.TryGetAudioSource();
        if (fresh != null)
            m_listCanReUseAudioSource.Add(fresh);
        return fresh;
    }

    public void ReturnAudioSource(SoundSource source)
    {
        m_listCanReUseAudioSource.Remove(source);
        m_AudioSourcePool.ReturnAudioSource(source);
    }

    /// <summary>A list of its own: sources may be returned while it is walked.</summary>
    public List<SoundSource> GetAllUsingAudioSource() => [.. m_listCanReUseAudioSource];
}
