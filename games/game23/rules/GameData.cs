using Games.Kit;

namespace Game23;

/// <summary>All that one bet has brought: the paid board, the free games, and then the turns of the wheels.</summary>
/// <param name="Boards">The paid one first.</param>
/// <param name="Wheel">Empty unless the paid board opens it.</param>
public sealed record GameData(long? Win, SlotRoundData[] Boards, BonusRoundData[] Wheel) : RoundResult(Win);
