using Engine;

namespace Lobby;

/// <summary>Help for a player who runs out of coins: the dialog that points to friends and shop, and the server's relief.</summary>
public sealed class BankruptFeature : LobbyFeature
{
    /// <summary>Set by the friends' feature.</summary>
    public IHelpFromFriends? Friends { get; set; }

    public override void Register()
    {
        Template.Register("PanelBankrupt", OutOfCoinsScene.Build);
        Template.Register(nameof(BankruptPanel), BankruptScene.Build);
    }

    public override void Attach(Lobby lobby) =>
        lobby.Hear(EMainCommand.Bankrupt, lobby.g_BankruptPacketParse.RcvPacket);
}
