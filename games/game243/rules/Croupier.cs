/*
 * Hands the game number 243 and its 40 lines to the shared croupier; the count is a constant, so
 * the scene can read it without an instance.
 */
using Games.ValuedCells;

namespace Game243;

public sealed class Croupier() : ValuedCellCroupier(243, LineCount)
{
    public const int LineCount = 40;
}
