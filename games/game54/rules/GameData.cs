using Games.Kit;

namespace Game54;

/// <summary>All that one bet has brought: the paid board, and then either free games or the duel.</summary>
/// <param name="Boards">The paid one first.</param>
/// <param name="Duel">Empty unless crystal balls have opened it.</param>
public sealed record GameData(long? Win, Board[] Boards, List<Grid> Duel) : RoundResult(Win);
