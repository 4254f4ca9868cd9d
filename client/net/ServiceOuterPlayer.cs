namespace Communication;

/// <summary>Another player of a group, as a receiver sees it.</summary>
public sealed class ServiceOuterPlayer(int code)
{
    public byte[] codebt = [];
    public byte[] ipbt1 = [];
    public byte[] ipbt2 = [];
    public string keyCode = "";
    public int code = code;
    public bool hit;
    public bool firstTry;
    public bool gotUDP;
    public long lastVisitTime;
}
