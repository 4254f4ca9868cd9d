using Games.Kit;

namespace Jux;

/// <summary>How fast game 28 plays. Ticks are thirtieths of a second.</summary>
public sealed class GameSpeed_G28 : SpeedTable
{
    public int g_iMain_FlashScoreDurationTick => Of(30, 5);

    public int g_iMain_RunScoreAfterFlashDelayTick => Of(10, 0);

    public int g_iMain_WaitFreezeTick => Of(10, 0);

    /// <summary>Wins count up along a curve, and not in steps.</summary>
    public bool g_bMain_UseAdvanceAddScoreSpeed => Of(false, true);

    /// <summary>How often a winning suit repeats its dance.</summary>
    public int g_iFruitPlateMachine_SquareAnimationRepeatCount => Of(2, 1);

    public int g_iFruitPlateMachine_RotateTick => Of(46, 20);
}
