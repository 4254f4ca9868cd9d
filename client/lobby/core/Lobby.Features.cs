using Engine;
using static MainService;

namespace Lobby;

/// <summary>How features plug into the lobby.</summary>
public sealed partial class Lobby
{
    private static readonly Type[] FeatureTypes = Implementations.Of<LobbyFeature>();

    private readonly LobbyFeature[] features = [.. FeatureTypes.Select(Implementations.Create<LobbyFeature>)];
    private readonly Dictionary<EMainCommand, processPacketDelegate> hearers = [];

    public T Feature<T>()
        where T : LobbyFeature => (T)Array.Find(features, static feature => feature is T)!;

    /// <summary>Several may hear one command: each gets all of its payloads, and picks out its own.</summary>
    public void Hear(EMainCommand command, processPacketDelegate handler)
    {
        hearers[command] = hearers.GetValueOrDefault(command) + handler;
        XMain.instance?.addPacketProcessor((int)command, hearers[command]);
    }
}
