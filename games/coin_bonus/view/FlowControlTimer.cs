namespace Games.CoinBonus;

/// <summary>The rhythm of a round: at which frame of its <see cref="EViewState"/> each thing happens.</summary>
public sealed class FlowControlTimer
{
    public int g_iReel1StartTick { get; set; }

    /// <summary>From the start of the reels to their first stop, if the result is there by then.</summary>
    public int g_iReelSpinDuration { get; set; } = 20;

    public int g_iReel1StopTick { get; set; }

    public int g_iReel2StopTick { get; set; } = 8;

    /// <summary>After a press on stop, the fourth and the fifth reel stop with the third.</summary>
    public int g_iReel3StopTick { get; set; } = 16;

    public int g_iReel4StopTick { get; set; } = 24;

    public int g_iReel5StopTick { get; set; } = 32;

    public int g_iIconAnimationStartTick { get; set; } = 2;

    public int g_iScoreAnimationStartTick { get; set; } = 20;

    /// <summary>The win leaves the board then at the earliest.</summary>
    public int g_iScoreDisplayTick { get; set; } = 120;

    public int g_iJpIconAniStartTick { get; set; }

    public int g_iJpIconScoreShowTick { get; set; } = 20;

    public int g_iScoreDisplayTickInJp { get; set; } = 45;

    public int g_iBonusStartEffectTick { get; set; }

    /// <summary>New coins set the count of the re-spins back.</summary>
    public int g_iBonusChangeFreeGameCountTick { get; set; } = 10;

    public int g_iBonusWaitTick { get; set; } = 30;

    public int g_iBonusStartFrameTick { get; set; }

    public int g_iWaitBonusFrameTick { get; set; } = 30;

    public int g_iBonusAniEndDelay { get; set; } = 15;

    public int g_iCheckIsEndGameStartTick { get; set; } = 2;

    public int g_iDelatCheckEndGameTick { get; set; } = 15;

    public int[] ReelStopTicks =>
        [g_iReel1StopTick, g_iReel2StopTick, g_iReel3StopTick, g_iReel4StopTick, g_iReel5StopTick];
}
