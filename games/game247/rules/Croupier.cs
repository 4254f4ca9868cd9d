/*
 * Sets up the valued-cell rules for game 247 with 25 lines, a count that Scene reads too.
 */
using Games.ValuedCells;

namespace Game247;

public sealed class Croupier() : ValuedCellCroupier(247, LineCount)
{
    public const int LineCount = 25;
}
