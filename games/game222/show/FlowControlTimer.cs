namespace Game222;

/// <summary>The rhythm of a round, in seconds.</summary>
public static class FlowControlTimer
{
    public const float autoClickWaitTime = 1;
    public const float reelSpinDuration = 0.85f;
    public const float reelStopBetweenTime = 0.15f;

    /// <summary>Added for each reel that may still bring the free games.</summary>
    public const float hasReadyBoxAddTime = 1;
    public const float delayToStartIconAnimation = 0.05f;
    public const float delayToStartLineAnimation = 0.3f;
    public const float iconAniamtionDuration = 0.3f;
    public const float delayCollectCoinTime = 1;
    public const float bonusTurenTime = 1;
    public const float bonusMaxWinEffectShowTime = 1;

    /// <summary>From the start of a win's show until its amount flies to the panel.</summary>
    public const float delayToMoveScore = 2;
    public const float delayToOpenBonusMsgTime = 1;
    public const float delayToRunFinalScore = 0.15f;

    public const float IconAnimationEndTick =
        delayToStartIconAnimation + delayToStartLineAnimation + iconAniamtionDuration;

    public static float GetStopReelTime(int reel, int readyBoxIndex) =>
        reelStopBetweenTime + (readyBoxIndex >= 1 && reel >= readyBoxIndex ? hasReadyBoxAddTime : 0);
}
