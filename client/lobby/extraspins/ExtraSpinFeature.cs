/*
 * Connects the lobby's extra spin parser to its server message, the start hint event and scene
 * changes, and ends the scene registration on Detach.
 */
namespace Lobby;

public sealed class ExtraSpinFeature : LobbyFeature
{
    private ExtraSpinPacketParser spins = null!;

    public override void Attach(Lobby lobby)
    {
        spins = lobby.g_ExtraSpinPacketParse;
        lobby.Hear(EMainCommand.ExtraSpin, spins.recvExtraSpinData);
        lobby.g_dOnStartHintEvent.Add(spins.LoginRequestExtraSpin);
        XMain.instance!.registerOnChangeSceneOfInGame(spins.onChangeSceneOfInGame);
    }

    public override void Detach() => XMain.instance?.UnregisterOnChangeSceneOfInGame(spins.onChangeSceneOfInGame);
}
