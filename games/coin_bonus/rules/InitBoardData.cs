namespace Games.CoinBonus;

/// <summary>What the machine starts with.</summary>
/// <param name="g_arrRoundData">The rounds of a spin that was left unfinished; empty if there is none.</param>
/// <param name="g_lFirstScore">What that spin had won when its feature began.</param>
/// <param name="g_lTotalScore">What it wins altogether.</param>
/// <param name="g_iBet">Its total bet.</param>
public sealed record InitBoardData(
    RoundData[] g_arrRoundData,
    long g_lFirstScore = 0,
    long g_lTotalScore = 0,
    int g_iBet = 0
)
{
    /// <summary>A feature is still to be played: the round that won it is only shown again.</summary>
    public bool IsPending => g_arrRoundData.Length > 1;

    public override string ToString() =>
        $"Round Lenght_{g_arrRoundData.Length}\nFirstScore_{g_lFirstScore}\nTotalScore_{g_lTotalScore}\nBet_{g_iBet}\n"
        + string.Concat(g_arrRoundData.Select(round => $"{round}\n"));
}
