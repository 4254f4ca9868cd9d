namespace Games.CampRoulette;

/// <summary>The rhythm of a board, in frames. Each count begins with its step.</summary>
public static class FlowControlTimer
{
    /// <summary>With the result in hand.</summary>
    public const int g_iReelSpinDuration = 20;

    /// <summary>The same for winning lines, jackpot symbols and bonus symbols.</summary>
    public const int g_iIconAniStartTick = 2;
    public const int g_iIconAniDuration = 60;

    public const int g_iScoreAniStartTick = 5;
    public const int g_iScoreDisplayTick = 60;
    public const int g_iFinalScoreStartTick = 5;
}
