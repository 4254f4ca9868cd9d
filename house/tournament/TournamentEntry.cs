namespace House;

/// <summary>A player's part in a round, as the account keeps it until the prize is paid.</summary>
/// <param name="Place">Which of the three games.</param>
public sealed record TournamentEntry(long Round, int Place, long Score);
