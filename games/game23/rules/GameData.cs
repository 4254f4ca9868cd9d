using Games.Kit;

namespace Game23;

/// <summary>All that one bet has brought: the paid board, the free games, and then the turns of the wheels.</summary>
/// <param name="Money">The player's, once the round is over.</param>
/// <param name="Boards">The paid one first.</param>
/// <param name="Wheel">Empty unless the paid board opens it.</param>
public sealed record GameData(long Money, long? Win, SlotRoundData[] Boards, BonusRoundData[] Wheel) : RoundResult(Win);
