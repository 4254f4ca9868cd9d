using Games.Kit;

namespace Jux;

/// <summary>How long the frames of game 21 turn after the result has come, and how fast.</summary>
public sealed class GameSpeed_G21 : SpeedTable
{
    /// <summary>Each column can be stopped by itself.</summary>
    public bool g_ASRef_bIsUseButtonSingleStop => Of(true, false);

    /// <summary>The first frame stops.</summary>
    public int m_ASTheFrameMgr_iRoll_StopTick => Of(110, 30);

    public int m_ASTheFrameMgr_iRoll_StopTickForTurbo => Of(110, 10);

    /// <summary>From one frame to the next.</summary>
    public int m_ASTheFrameMgr_iRoll_StopTick_Plus => Of(15, 7);

    /// <summary>The centre turns once more after a totem.</summary>
    public int m_ASTheFrameMgr_iAnimationRoll_StopTick => Of(30, 25);

    public float m_ASTheFrameMgr_fTopSpeed => Of(40f, 50f);
}
