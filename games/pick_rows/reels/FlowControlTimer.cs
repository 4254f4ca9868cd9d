namespace Games.PickRows;

/// <summary>The rhythm of a round, in frames. Each count begins with its step of the round.</summary>
public sealed record FlowControlTimer
{
    /// <summary>The last frame of the reels' start; only then the result is looked at.</summary>
    public int g_iReelStartEndTick { get; init; } = 12;

    public int g_iPlayerCanStopTick { get; init; } = 12;

    public int g_iReelSpinDuration { get; init; } = 25;

    public int[] g_iReelsStopTick { get; init; } = [0, 8, 16, 24, 32];

    /// <summary>How much later a reel stops in a near win; told the reel and the first of the late ones.</summary>
    public Func<int, int, int> NearWinDelay { get; init; } = (_, _) => 0;

    public int g_iIconAnimationStartTick { get; init; } = 5;

    public int g_iLineAniStartTick { get; init; } = 15;

    public int g_iIconAniamtionDuration { get; init; } = 60;

    /// <summary>Of the icons that start a feature.</summary>
    public int g_iBonusAniamtionDuration { get; init; } = 60;

    public int g_iScoreAnimationStartTick { get; init; } = 5;

    public int g_iScoreDisplayTick { get; init; } = 60;

    public int g_iIconAniEndTick => g_iIconAnimationStartTick + g_iLineAniStartTick + g_iIconAniamtionDuration;

    /// <summary>When each reel is told to stop.</summary>
    public int[] StopTicks(int firstLateReel) =>
        [
            .. g_iReelsStopTick.Select(
                (tick, reel) =>
                    firstLateReel == RoundData.NoReel || reel < firstLateReel
                        ? tick
                        : tick + NearWinDelay(reel, firstLateReel)
            ),
        ];
}
