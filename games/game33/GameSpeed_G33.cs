using Games.Kit;

namespace Jux;

/// <summary>The frames of a win's show in game 33.</summary>
public sealed class GameSpeed_G33 : SpeedTable
{
    public int g_ScoreMachine_BubbleStartTime => Of(2, 1);

    public int g_ScoreMachine_BubbleEndTime => Of(60, 30);

    /// <summary>The figures fly off.</summary>
    public int g_ScoreMachine_TextEF_StartTime => Of(61, 31);

    /// <summary>Wilds turn back.</summary>
    public int g_ScoreMachine_WildRotate_StartTime => Of(80, 40);

    public int g_ScoreMachine_AddScore_StartTime => Of(12, 11);
}
