namespace GameBase;

/// <summary>How the machine stands when the player sits down.</summary>
/// <param name="g_listRoundData">The first one stands on the reels; more are rounds that he has not seen.</param>
/// <param name="g_iBet">Of those rounds; 0 without any.</param>
public sealed record InitialBoardData(
    IReadOnlyList<RoundData> g_listRoundData,
    int g_iFirstRoundScore = 0,
    int g_iTotalRoundScore = 0,
    int g_iBet = 0
);
