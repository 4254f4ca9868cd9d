using static Games.OneLine.GameProperty;

namespace Games.OneLine;

/// <summary>The rules of the one line. The house's side of the game counts with them too.</summary>
public static class GameLogic
{
    /// <summary>By status: three of a kind come before the groups.</summary>
    private static readonly int[][] WIN_ICON_STATUS = [.. Enumerable.Range(0, LOSE_GAME_STATUS).Select(IconsOf)];

    public static GameAniFormat getGameAnswer(int[] icons, int totalBet, long? serverWin = null)
    {
        var status = Array.FindIndex(WIN_ICON_STATUS, row => !icons.AsSpan().ContainsAnyExcept(row));
        return new(serverWin, icons, status < 0 ? LOSE_GAME_STATUS : status, totalBet);
    }
}
