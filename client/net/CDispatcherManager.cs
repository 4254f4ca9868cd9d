namespace Communication;

/// <summary>The servers that can be connected to. The first pick is random, every later one the next in the list.</summary>
public sealed class CDispatcherManager
{
    private readonly OrderedDictionary<string, CDispatcherAddr> m_htDispatcher = [];
    private readonly Random m_Random = new();
    private int m_iDispatchIndex = -1;

    public CDispatcherManager(ServerSeting seting)
    {
        foreach (var host in seting.Hosts)
        {
            var colon = host.LastIndexOf(':');
            if (colon < 0)
                addServer(host, seting.DefaultPort);
            else
                addServer(host[..colon], int.Parse(host[(colon + 1)..]));
        }
    }

    // the server changes the list on the main thread while the network thread picks from it

    public void addServer(string host, int port) => Add(new CDispatcherAddr(host, port));

    public void addDispatcher(ByteArray address) => Add(new CDispatcherAddr(address));

    public void removeDispatcher(ByteArray address)
    {
        lock (m_htDispatcher)
            m_htDispatcher.Remove(new CDispatcherAddr(address)._sKey);
    }

    public CDispatcherAddr? getDispatcher_Ran()
    {
        lock (m_htDispatcher)
        {
            if (m_htDispatcher.Count == 0)
                return null;
            m_iDispatchIndex = m_iDispatchIndex < 0 ? m_Random.Next(m_htDispatcher.Count) : m_iDispatchIndex + 1;
            if (m_iDispatchIndex >= m_htDispatcher.Count)
                m_iDispatchIndex = 0;
            return m_htDispatcher.GetAt(m_iDispatchIndex).Value;
        }
    }

    private void Add(CDispatcherAddr address)
    {
        lock (m_htDispatcher)
            m_htDispatcher.TryAdd(address._sKey, address);
    }
}
