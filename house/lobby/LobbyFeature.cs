namespace House;

/// <summary>One of the things that talk on the mission service, and the commands that it answers.</summary>
internal sealed record LobbyFeature(Func<HouseService> Create, int[] Commands);
