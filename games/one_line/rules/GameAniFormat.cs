using Games.Kit;

namespace Games.OneLine;

/// <summary>The icons on the line, and what they win.</summary>
public sealed record GameAniFormat(long? Win, int[] IconsIndex, int WinningStatus, int Bet) : RoundResult(Win)
{
    public bool IsWinning => WinningStatus != GameProperty.LOSE_GAME_STATUS;

    public int Multiple => GameProperty.WIN_MULTIPLE[WinningStatus];

    /// <summary>The win as the client counts it.</summary>
    public long lScore => (long)Multiple * Bet;
}
