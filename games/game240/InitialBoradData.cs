namespace Game240;

/// <summary>What the machine shows when the player comes in.</summary>
/// <param name="g_listRoundData">The board; with free games left over, the round that won them and all of them.</param>
/// <param name="g_iBet">The total bet of such a spin.</param>
public sealed record InitialBoradData(List<RoundData> g_listRoundData, long g_lFirstRoundScore = 0, int g_iBet = 0);
