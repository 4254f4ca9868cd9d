/*
 * Keeps game 227's line count, which the scene reads too.
 */
using Games.MeteorWilds;

namespace Game227;

public sealed class Croupier() : MeteorCroupier(227, LineCount)
{
    public const int LineCount = 25;
}
