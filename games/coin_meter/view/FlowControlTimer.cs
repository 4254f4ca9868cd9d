namespace Games.CoinMeter;

/// <summary>The times of reels and wins, in seconds.</summary>
/// <param name="g_iReelSpeedUpTick">From the start of the reels until they may be stopped.</param>
/// <param name="g_iReelSpinDuration">From then on, until they stop by themselves.</param>
/// <param name="g_iDrawLineDelay">From the landing of the last reel.</param>
/// <param name="g_iRunScoreStartDelay">From the landing of the last reel.</param>
/// <param name="g_iScoreAnimationStartTick">Until the score counts.</param>
/// <param name="g_iScoreDisplayTick">From the score's first figure until it flies off.</param>
/// <param name="g_iFinalScoreStartTick">Until the box with the final score comes.</param>
public sealed record FlowControlTimer(
    float g_iReelSpeedUpTick,
    float g_iReelSpinDuration,
    float g_iDrawLineDelay,
    float g_iRunScoreStartDelay,
    float g_iScoreAnimationStartTick,
    float g_iScoreDisplayTick,
    float g_iFinalScoreStartTick,
    float g_iCoinCollapseDuration = 0.5f
);
