/*
 * Makes the journey known to the lobby: after Register its parser, page and bar can be created by
 * key.
 */
using Engine;
using Lobby.GameQuest;

namespace Lobby;

public sealed class JourneyFeature : LobbyFeature
{
    public override void Register()
    {
        ActivityCreator.Parsers[EActivity.GameQuest] = () => new GameQuestPacketParse();
        Template.Register("GameQuest", GameQuestScene.Build);
        Template.Register("GameQuestBar", GameQuestBarMgr.Build);
    }
}
