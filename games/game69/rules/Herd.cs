namespace Game69;

/// <summary>The bulls that a player has collected for the bonus.</summary>
/// <param name="Bet">That of the latest bull, for which they all count; 0 where nobody knows it.</param>
public sealed record Herd(int Bulls, int Bet);
