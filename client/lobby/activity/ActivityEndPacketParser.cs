namespace Lobby;

/// <summary>Exchanges what a player has left from an event that is over.</summary>
public class ActivityEndPacketParser(EActivity activity, Action<byte[]> sendPacketToServer)
{
    public EActivity type => activity;

    protected Action<byte[]> SendPacketToServer => sendPacketToServer;

    public virtual void ParseEventEndData(byte[] payload) { }
}
