namespace Games.Kit;

/// <summary>The heads of a round's messages and the unit of its bets. Both sides of a game use the same one.</summary>
/// <param name="Bet">Of the client's request: [head][total bet / unit, 4 bytes].</param>
/// <param name="Refusal">Of the answer to a bet that is not taken; none for a game whose client knows no such answer.</param>
public sealed record Protocol(byte Bet = 20, byte Result = 20, byte? Refusal = 21, int BetUnit = 100);
