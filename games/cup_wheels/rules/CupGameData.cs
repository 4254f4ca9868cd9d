using Engine;
using Games.StayingWilds;

namespace Games.CupWheels;

/// <summary>An icon that the pay table lacks pays nothing, and the rest of its board is played.</summary>
public sealed class CupGameData(int game)
    : GameData(game, [Rules.Normal_FreeIcon, Rules.Special_FreeIcon], [Rules.Normal_Wild, Rules.Special_Wild])
{
    public override float PayOf(int icon, int length)
    {
        if (icon <= Rules.Normal_Wild)
            return base.PayOf(icon, length);
        Log.Warn($"iIcon error:out of range_{icon}");
        return 0;
    }
}
