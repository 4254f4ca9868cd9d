using Games.Kit;

namespace Jux;

/// <summary>How long and how fast game 40 runs. Ticks are frames.</summary>
public sealed class GameSpeed_G40 : SpeedTable
{
    /// <summary>The lamps don't light up before the reels start.</summary>
    public bool g_iLed_SkipStartState => Of(false, true);

    /// <summary>Frames that a spin of auto play runs.</summary>
    public int g_iNormalGame_StopSlotTickForTurbo => Of(50, 5);

    /// <summary>From the stop until the first win is shown, at least.</summary>
    public int g_iNormalGame_StopToCountingStateTick => Of(25, 2);

    public float g_fSlotBar_RollMaxSpeed => Of(50, 105);

    public float g_fSlotBar_RollAddSpeed => Of(1.5f, 6);

    public bool g_bSlotBar_IsReboundEffect => Of(false, true);

    /// <summary>The counter grows in.</summary>
    public bool g_bNumberShow_NeedScale => Of(true, false);

    /// <summary>Seconds of a figure's flight.</summary>
    public float g_fNumberShow_MoveDuration => Of(1f, 0.5f);

    public float g_fNumberShow_NumAdditionSpeed => Of(0.7f, 1);

    /// <summary>The fire on the reels ends at once when the others stop.</summary>
    public bool g_bWinDisplay_QuickWildSopt => Of(false, true);
}
