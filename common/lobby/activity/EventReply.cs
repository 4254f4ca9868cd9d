using Communication;

namespace Lobby;

/// <summary>Begins the replies of an event, as the house and the testers write them.</summary>
public static class EventReply
{
    public static 封包解析 Begin(EActivity id, params ReadOnlySpan<byte> bytes)
    {
        var reply = new 封包解析();
        reply.Add_Bytes([0, (byte)EActivityCommand.ActivityData, (byte)id, .. bytes]);
        return reply;
    }
}
