namespace Games.CoinMeter;

/// <summary>What the client finds when it sits down: a board and the meter, or all of an unfinished spin.</summary>
/// <param name="TotalBet">Of the unfinished spin; 0 if there is none.</param>
/// <param name="FirstWin">Of that spin's first board.</param>
/// <param name="ResetSeconds">Until the meter is emptied, in a game that does so.</param>
public sealed record InitialData(Outcome Outcome, int TotalBet = 0, long FirstWin = 0, long ResetSeconds = 0);
