using Games.Kit;

namespace Games.CoinBonus;

/// <summary>What both kinds of reels need to know.</summary>
/// <param name="g_dOnAllStop">Called once for each spin.</param>
/// <param name="g_iClickStopMaxCheckReel">After a press on stop, so many columns sound by themselves.</param>
/// <param name="g_dPlayStopNormalReelSound">A column without a coin has landed.</param>
/// <param name="g_dPlayStopCoinReelSound">One with a coin; told how many such have landed before it.</param>
/// <param name="IsBlank">A board holds nothing that pays.</param>
public sealed record ReelInitData(
    Action g_dOnAllStop,
    BoardShape Shape,
    int g_iClickStopMaxCheckReel,
    Action g_dPlayStopNormalReelSound,
    Action<int> g_dPlayStopCoinReelSound,
    Func<int[], bool> IsBlank
);
