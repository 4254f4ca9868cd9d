using Games.Kit;

namespace Game24;

/// <summary>The house's word on a page, with which a round ends.</summary>
public sealed record Game24Result(long? Win, Packets.Game24CheckPacket Check) : RoundResult(Win);
