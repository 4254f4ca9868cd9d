namespace Game251;

/// <summary>The games whose first board is known without their own service. Only they can be played in the tournament.</summary>
public static class TournamentBoards
{
    public static bool CanBePlayedInTournament(int gameNumber) => Of(gameNumber).Count > 0;

    /// <summary>The cells of a game's first board, and whether a byte tells of free games behind them.</summary>
    public static (int Count, bool HasFreeGameByte) Of(int gameNumber) =>
        gameNumber switch
        {
            17 => (15, false),
            23 => (20, false),
            50 => (17, false),
            236 => (18, true),
            240 => (24, true),
            243 => (20, true),
            _ => (0, false),
        };

    /// <summary>
    /// The first board that a tournament's game is told has but its first icon in all cells. Its eight first ones, mixed, look
    /// as after a round.
    /// </summary>
    public static byte[] Mixed(byte[] board) =>
        board.Any(icon => icon != 0) ? board : [.. board.Select((_, cell) => (byte)((cell * 3 + cell / 8) % 8))];
}
