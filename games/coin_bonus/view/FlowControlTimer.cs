namespace Games.CoinBonus;

/// <summary>
/// The rhythm of a round, in frames. The game runs at 60 a second: at 30 the reels jump from symbol to symbol, and each
/// win holds the player up for four seconds. Only what is counted while the reels run is longer here than it would be at
/// 30, or a spin would be over before anybody could hope for anything.
/// </summary>
public sealed class FlowControlTimer
{
    public int g_iReel1StartTick { get; set; }

    /// <summary>From the start of the reels to their stop, if the result is there by then.</summary>
    public int g_iReelSpinDuration { get; set; } = 36;

    /// <summary>When each reel is told to stop.</summary>
    public int[] ReelStopTicks { get; set; } = [0, 10, 20, 30, 40];

    public int g_iIconAnimationStartTick { get; set; } = 2;

    public int g_iScoreAnimationStartTick { get; set; } = 20;

    /// <summary>The win leaves the board then at the earliest.</summary>
    public int g_iScoreDisplayTick { get; set; } = 80;

    public int g_iJpIconAniStartTick { get; set; }

    public int g_iJpIconScoreShowTick { get; set; } = 20;

    public int g_iScoreDisplayTickInJp { get; set; } = 80;

    public int g_iBonusStartEffectTick { get; set; }

    /// <summary>New coins set the count of the re-spins back.</summary>
    public int g_iBonusChangeFreeGameCountTick { get; set; } = 10;

    public int g_iBonusWaitTick { get; set; } = 45;

    public int g_iBonusStartFrameTick { get; set; }

    public int g_iWaitBonusFrameTick { get; set; } = 60;

    public int g_iBonusAniEndDelay { get; set; } = 30;

    public int g_iCheckIsEndGameStartTick { get; set; } = 2;

    public int g_iDelatCheckEndGameTick { get; set; } = 30;

    /// <summary>The coins that start the bonus are looked at for so long.</summary>
    public int BonusCoinsTick { get; set; } = 75;
}
