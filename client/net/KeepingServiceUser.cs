namespace Communication;

/// <summary>A receiver whose requests are not lost: what the broken line refuses is sent when it stands again.</summary>
public abstract class KeepingServiceUser : ServiceUser
{
    /// <summary>Requests that wait for the service, or for the line to come back.</summary>
    private readonly Queue<byte[]> m_quDelaySendPacket = [];

    /// <summary>The service takes requests.</summary>
    protected virtual bool IsOpen => true;

    /// <summary>Sends, or keeps the request until it can be sent. False only when no service is joined.</summary>
    public override bool send(byte[] bytes)
    {
        if (IsOpen && myService == null)
            return false;
        // nothing overtakes what waits
        if (!IsOpen || m_quDelaySendPacket.Count > 0 || !base.send(bytes))
            m_quDelaySendPacket.Enqueue(bytes);
        return true;
    }

    /// <summary>Sends now or not at all: unlike a request, a sign of life is worth nothing later.</summary>
    public bool SendOrDrop(byte[] bytes) => base.send(bytes);

    public override void graphicThreadTick()
    {
        while (IsOpen && m_quDelaySendPacket.TryPeek(out var request) && base.send(request))
            m_quDelaySendPacket.Dequeue();
    }
}
