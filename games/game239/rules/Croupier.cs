/*
 * Sets up the shared valued-cell croupier for game 239 with fifty lines.
 */
using Games.ValuedCells;

namespace Game239;

public sealed class Croupier() : ValuedCellCroupier(239, LineCount)
{
    public const int LineCount = 50;
}
