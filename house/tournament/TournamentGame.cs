namespace House;

/// <summary>A game that is also played in the tournament, where it has to do without a service of its own.</summary>
/// <param name="Number">One of those whose first board the client can make up.</param>
/// <param name="SpinHead">The head of its own requests for a spin.</param>
/// <param name="Create">Makes the service that deals to one player. It is not told that anybody joined.</param>
public sealed record TournamentGame(ushort Number, byte SpinHead, Func<HouseService> Create);
