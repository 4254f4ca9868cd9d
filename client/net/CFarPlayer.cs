namespace Communication;

/// <summary>A member of a group, with the direct connection to the server that relays for it.</summary>
public sealed class CFarPlayer
{
    public CFarPlayer(uint number, ByteArray addresses)
    {
        總編號 = number;
        分流IP = new CDispatcherAddr(addresses);
        IP = new CDispatcherAddr(addresses);
    }

    public uint 總編號 { get; }

    /// <summary>The member's relay server.</summary>
    public CDispatcherAddr 分流IP { get; private set; }

    public CDispatcherAddr IP { get; private set; }

    public CSocket? Tcp { get; set; }

    /// <summary><see cref="Tcp"/> is the main connection itself, which is not the member's to close.</summary>
    public bool Tcp不準釋放 { get; set; }

    /// <summary>The greeting has been sent.</summary>
    public bool Tcp已進多緒 { get; set; }

    /// <summary>The member came back, perhaps elsewhere: the next network step connects anew.</summary>
    public void 重連完成(ByteArray addresses)
    {
        Close();
        分流IP = new CDispatcherAddr(addresses);
        IP = new CDispatcherAddr(addresses);
    }

    public void Close()
    {
        if (!Tcp不準釋放)
            Tcp?.closeSocket();
        Tcp = null;
        Tcp不準釋放 = false;
        Tcp已進多緒 = false;
    }
}
