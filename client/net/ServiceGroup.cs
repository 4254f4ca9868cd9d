namespace Communication;

/// <summary>A group of players on a service, as a receiver sees it.</summary>
public sealed class ServiceGroup
{
    public byte[] codeBt = [];
    public int code;
    public string keyCode = "";
    public string name = "";
    public Dictionary<string, ServiceOuterPlayer> players = [];
}
