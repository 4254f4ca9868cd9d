using Engine;

/// <summary>The sources of the effects. Their number is also how many effects can be heard at once.</summary>
public sealed class AudioSourcePool
{
    private const int m_iAudioSourceCount = 20;

    private readonly Queue<SoundSource> m_queueAudioSourcePool = [];

    public AudioSourcePool(Node node)
    {
        for (var i = 0; i < m_iAudioSourceCount; i++)
            m_queueAudioSourcePool.Enqueue(node.Add<SoundSource>());
    }

    /// <summary>None when all are in use.</summary>
    public SoundSource? TryGetAudioSource()
    {
        if (m_queueAudioSourcePool.TryDequeue(out var source))
            return source;
        Log.Warn($"提供的AudioSource已達上限{m_iAudioSourceCount}個");
        return null;
    }

    public void ReturnAudioSource(SoundSource source)
    {
        source.Stop();
        source.Clip = null;
        m_queueAudioSourcePool.Enqueue(source);
    }
}
