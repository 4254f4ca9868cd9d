namespace Communication;

/// <summary>One frame that was sent, kept in case the other side never got it.</summary>
/// <param name="buffer">The whole body as sent: command, service id, number, payload.</param>
public sealed record CPacket(int packetNo, ByteArray buffer, TimeSpan sendTime);
