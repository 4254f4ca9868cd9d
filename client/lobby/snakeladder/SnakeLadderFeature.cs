/*
 * Registers factories for the activity's packet parser, its game page and the dice collector, so
 * each is built when asked for.
 */
using Engine;
using Lobby.SnakesLadder;

namespace Lobby;

public sealed class SnakeLadderFeature : LobbyFeature
{
    public override void Register()
    {
        ActivityCreator.Parsers[EActivity.SnakeLadder] = () => new SnakeLadderPacketParse();
        Template.Register("SnakeLadder", () => ActivityGameRoot.Build<SnakeLadder>(SnakeLadder.Art));
        Template.Register("DiceCollector", DiceCollector.Build);
    }
}
