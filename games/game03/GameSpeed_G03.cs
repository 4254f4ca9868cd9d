using Games.Kit;

namespace Jux;

/// <summary>The moments of a line's show, in frames, and how long and fast the cells of game 3 run.</summary>
public sealed class GameSpeed_G03 : SpeedTable
{
    /// <summary>The icons light up; with 0 they do so together with their lines.</summary>
    public int g_iGame03Center_ShowIconAniTick => Of(0, 1);

    /// <summary>The lines are drawn.</summary>
    public int g_iGame03Center_ShowLineStep0Tick1 => Of(1, 15);

    /// <summary>The win begins to count up.</summary>
    public int g_iGame03Center_ShowLineStep0Tick2 => Of(16, 30);

    /// <summary>The win may be taken after this one.</summary>
    public int g_iGame03Center_ShowLineStep0Tick3 => Of(75, 89);

    /// <summary>The first cell lands after so many passes of its icons.</summary>
    public int g_iFruitMachine_BasicRunCounts => Of(60, 3);

    public int g_iFruitMachine_TurboRunCounts => Of(60, 5);

    /// <summary>In passes, from one cell to the next.</summary>
    public int g_iFruitMachine_StopGap => Of(5, 1);

    public float g_fFruitUnit_SpeedUp => Of(1f, 3f);

    public float g_fFruitUnit_MaxSpeed => Of(50f, 50f);

    public float g_fFruitUnit_MoveDistance => Of(1.5f, 1f);
}
