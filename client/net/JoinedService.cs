using Engine;

namespace Communication;

/// <summary>A service as the client knows it: with the groups of players that the server has announced there.</summary>
public sealed class JoinedService(int serviceID, IClock clock) : CService(serviceID, clock)
{
    public CGroups Groups { get; } = new();
}
