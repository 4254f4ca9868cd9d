namespace House;

/// <param name="Player">None for a player of the house.</param>
public readonly record struct TournamentStanding(string Name, int Image, long Score, Account? Player);
