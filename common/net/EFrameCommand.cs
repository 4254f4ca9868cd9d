namespace Communication;

/// <summary>The first byte of every frame's body.</summary>
public enum EFrameCommand : byte
{
    /// <summary>Server to client only, read exactly like <see cref="ServiceData"/>.</summary>
    ServiceDataAlt = 8,

    /// <summary>Service id, number, payload.</summary>
    ServiceData = 30,

    /// <summary>From the client: service id, next number it expects (0 on a first join), time-out. From the server: refused.</summary>
    JoinService = 31,
    ExitService = 32,

    /// <summary>From the client: the connection ends. From the server: the client was put out of the service it names.</summary>
    Logout = 33,

    /// <summary>The answer to a rejoin: service id, next number the server expects.</summary>
    ServiceReconnected = 34,

    /// <summary>The greeting on a direct connection to another player.</summary>
    FarPlayerConnect = 49,

    /// <summary>From the client: time-out, address argument. From the server: serial and random of the connection.</summary>
    Handshake = 112,

    /// <summary>From the client: service id, serial, random, address argument. From the server: accepted.</summary>
    Reconnect = 113,

    /// <summary>IPv4 address and port of a server that can be connected to from now on.</summary>
    AddDispatcher = 0xCA,
    RemoveDispatcher = 0xCB,
    KeepAlive = 255,
}
