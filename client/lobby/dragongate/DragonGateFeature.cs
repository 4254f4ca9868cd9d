/*
 * Registers factories for the dragon gate game: its packet parser and page under the message id,
 * its collector under a fixed name.
 */
using Engine;
using Lobby.DragonGatePoker;

namespace Lobby;

public sealed class DragonGateFeature : LobbyFeature
{
    public override void Register()
    {
        ActivityCreator.Parsers[GateMessages.Id] = () => new DragonGatePokerPacketParser();
        Template.Register($"{GateMessages.Id}", () => ActivityGameRoot.Build<DragonGatePokerRoot>(GateTable.Art));
        Template.Register("dragonGatePokerCollector", DragonPokerGateCollector.Build);
    }
}
