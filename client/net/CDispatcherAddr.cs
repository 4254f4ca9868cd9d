/*
 * Pairs a server's host and port with a text key, rebuilt on each change, by which
 * CDispatcherManager skips duplicates and finds the entry to remove.
 */
namespace Communication;

/// <summary>The address of one server.</summary>
public sealed class CDispatcherAddr
{
    private string m_sKey = "";
    private string m_sIP = "";
    private int m_iPort = 9580;

    public CDispatcherAddr(string host, int port)
    {
        _sIP = host;
        _iPort = port;
    }

    /// <param name="address">Four bytes of an IPv4 address, two of a port.</param>
    public CDispatcherAddr(ByteArray address)
    {
        // Both reads move through the same buffer, so the host must come before the port.
        _sIP = address.readIPv4();
        _iPort = address.readInt(2);
    }

    public string _sKey => m_sKey;

    public string _sIP
    {
        get => m_sIP;
        set
        {
            m_sIP = value;
            SetKey();
        }
    }

    public int _iPort
    {
        get => m_iPort;
        set
        {
            m_iPort = value;
            SetKey();
        }
    }

    /// <summary>
    /// With host "a" and port 80, the constructor yields "a:9580" first, then "a:80".
    /// </summary>
    private void SetKey() => m_sKey = $"{m_sIP}:{m_iPort}";
}
