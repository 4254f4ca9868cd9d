using Games.Kit;

namespace Jux;

/// <summary>The frames of game 50's rounds, and the speed of its wilds in units a frame.</summary>
public sealed class GameSpeed_G50 : SpeedTable
{
    public int g_iGameRoot_RollStopTickWithTurbo => Of(3, 10);

    public int g_iGameRoot_AutoStopTickWithTurbo => Of(30, 2);

    public float g_fGameRoot_WildMoveSpeed => Of(7.5f, 20);

    /// <summary>The winning icons are heard.</summary>
    public int g_iGameRoot_CountingStep0_Tick2 => Of(60, 10);

    /// <summary>The winning lines are drawn.</summary>
    public int g_iGameRoot_CountingStep0_Tick3 => Of(75, 20);

    /// <summary>The win is counted.</summary>
    public int g_iGameRoot_CountingStep0_Tick4 => Of(120, 30);

    public int g_iGameRoot_CountingStep0_Tick5 => Of(180, 90);

    public int g_iGameRoot_CheckBonusToBonus => Of(15, 4);

    public int g_iGameRoot_Free_Tick1 => Of(60, 30);

    public int g_iGameRoot_Free_Tick2 => Of(150, 75);

    public int g_iBonusGame_RollToStop => Of(60, 15);

    public int g_iBonusGame_CountingStep0_Tick2 => Of(60, 10);

    public int g_iBonusGame_CountingStep0_Tick3 => Of(75, 20);

    public int g_iBonusGame_CountingStep0_Tick4 => Of(120, 80);

    public int g_iBonusGame_StopBar1_Tick => Of(0, 1);

    public int g_iBonusGame_StopBar2_Tick => Of(3, 11);

    public int g_iBonusGame_StopBar3_Tick => Of(6, 21);

    public int g_iBonusGame_StopBar4_Tick => Of(9, 31);
}
