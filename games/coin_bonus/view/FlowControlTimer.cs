using Games.Kit;

namespace Games.CoinBonus;

/// <summary>How many frames the steps of a round take.</summary>
public static class FlowControlTimer
{
    /// <summary>New coins set the count of the re-spins back; both count from the frame in which they have landed.</summary>
    public const int g_iBonusChangeFreeGameCountTick = 10;
    public const int g_iBonusWaitTick = 30;
    public const int g_iWaitBonusFrameTick = 30;
    public const int g_iBonusAniEndDelay = 15;
    public const int g_iCheckIsEndGameStartTick = 2;
    public const int g_iDelatCheckEndGameTick = 15;

    public static readonly Rhythm Tempo = new() { Icons = 18, Count = 100 };

    /// <summary>Of the jackpot symbols.</summary>
    public static readonly Rhythm JackpotTempo = new() { Icons = 20, Count = 25 };
}
