namespace House;

/// <summary>How a player did in a round that is over.</summary>
public sealed record TournamentResult(ushort Game, byte Rank, long Prize, DateTime Date);
