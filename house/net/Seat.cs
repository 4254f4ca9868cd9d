using Communication;

namespace House;

/// <summary>One player's place in one service: the numbers that both sides count, and what may have to be sent again.</summary>
internal sealed class Seat(Session session, int serviceId)
{
    private const byte LifePacket = 251;

    public Session Session { get; } = session;

    public CService Numbers { get; } = new(serviceId, session.House.Clock, Session.KeptFor);

    /// <summary>The service itself, first, and the features that answer for it.</summary>
    public List<HouseService> Services { get; } = [];

    /// <summary>The client is listening: not so between a lost line and the client's word on what it has got.</summary>
    public bool IsLive { get; set; } = true;

    public void Send(byte[] payload)
    {
        var body = Numbers.addPacket(new ByteArray(payload));
        if (IsLive)
            Session.Connection?.Send(body);
    }

    /// <summary>Clients that play ask every few seconds whether somebody is there; no service has to care.</summary>
    public void Receive(byte[] payload)
    {
        if (payload is [LifePacket])
            Send(Numbers.serviceID == ServiceId.Activity ? [0, LifePacket] : payload);
        else
            Services[0].Received(payload);
    }
}
