using Games.Kit;

namespace Jux;

/// <summary>How long and how fast game 32 runs. What counts no ticks or frames is seconds.</summary>
public sealed class GameSpeed_G32 : SpeedTable
{
    /// <summary>Frames from one cell's stop to the next.</summary>
    public float g_fFrameMachine_SlotStopTimeRatio => Of(5, 2.5f);

    /// <summary>From the result until the first cell stops.</summary>
    public float g_fFrameMachine_TimeToStopSlot => Of(1.6f, 0.8f);

    public float g_fFrameMachine_SlotMaxSpeed => Of(44, 50);

    /// <summary>Flashes of the whole ring before the light runs on.</summary>
    public int g_iPage3_ShineCount => Of(2, 1);

    /// <summary>So long the light runs before it looks for its goal.</summary>
    public float g_fPage3_AccTime => Of(2.5f, 1);

    public float g_fPage3_StartDelayTime => Of(1f, 0);

    public float g_fPage3_ShowScoreDelayTime => Of(2, 0.05f);

    public float g_fPage3_AfterScoreDelayTime => Of(0.5f, 0);

    public float g_fPage3_TimeToGetScore => Of(1, 0.5f);

    /// <summary>Thirtieths of a second from the end of the round to the run of its score.</summary>
    public int g_iMain_RunScoreAfterFlashDelayTick => Of(15, 5);

    public float m_fMain_ShowLineDelayTime => Of(0.5f, 0.25f);

    public float g_fMain_OneLineEndDelayTime => Of(0.1f, 0);

    public float g_fMain_AllLineEndDelayTime => Of(0.3f, 0);

    /// <summary>A line without wilds stays a little longer.</summary>
    public float g_fMain_NoSkeletonSoundDelayTime => Of(0.3f, 0);

    public float g_fScoreShow_ShowScoreTime => Of(2.5f, 1.8f);

    /// <summary>From the result until the stop button works.</summary>
    public float g_fMainFrame_WaitToCanStopSecond => Of(1.4f, 0.5f);
}
