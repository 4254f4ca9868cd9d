/*
 * Ties the daily bonus to the lobby: Register names the builder of its view, and Attach creates
 * the parser before hooking it to the server's command and the greetings.
 */
using Engine;
using Lobby.DailyBonus;

namespace Lobby;

public sealed class DailyFeature : LobbyFeature
{
    public DailyBonusPacketParse Parser { get; private set; } = null!;

    public override void Register() => Template.Register("DailyBonus", DailyScene.Build);

    public override void Attach(Lobby lobby)
    {
        Parser = new(lobby);
        lobby.Hear(EMainCommand.DailyBonus, Parser.rcvPacket);
        lobby.g_lobbyReadyServerEventMgr.RegisterEvent(Greetings.DailyBonus, Parser.requestDailyBonusPacket);
    }
}
