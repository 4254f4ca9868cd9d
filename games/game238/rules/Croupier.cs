/*
 * Sets up the shared meteor croupier for game 238 with twenty lines.
 */
using Games.MeteorWilds;

namespace Game238;

public sealed class Croupier() : MeteorCroupier(238, LineCount)
{
    public const int LineCount = 20;
}
