/*
 * Deals as MeteorCroupier does, with 25 lines; the scene reads the same LineCount.
 */
using Games.MeteorWilds;

namespace Game242;

public sealed class Croupier() : MeteorCroupier(242, LineCount)
{
    public const int LineCount = 25;
}
