using Games.Kit;

namespace Jux;

/// <summary>The pace of game 49, which counts in frames.</summary>
public sealed class GameSpeed_G49 : SpeedTable
{
    private int Ratio => Of(1, 2);

    /// <summary>Of the reels: how much faster than in the slow mode.</summary>
    public float g_fBaseCBarUnitFloatRatio => Of(1f, 1.5f);

    /// <summary>The share of a cell's height that passes in a frame. Beyond it the eye sees flicker.</summary>
    public float BarSpeed => 0.5f * g_fBaseCBarUnitFloatRatio;

    /// <summary>For which the number of a free game stays.</summary>
    public int g_iCroundAni_WaitDisenable => Of(45, 25);

    /// <summary>From the rest of the pearls until the talons reach for them.</summary>
    public int g_iCBounsGame_BallStopTick => Of(15, 5);

    /// <summary>From there until the pearls leave the chain, until they shine, and until they are counted.</summary>
    public int g_iCBonusGame_FireTick => 14;
    public int g_iCBounsGame_PushPlayAniTick => Of(60, 50);
    public int g_iCBounsGame_PushStopLightTick => Of(105, 75);

    /// <summary>What so many frames of the slow mode are in this one.</summary>
    public int Frames(int count) => count < Ratio ? count : count / Ratio;
}
