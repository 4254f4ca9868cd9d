/*
 * Registers the builder of the shop's window, and gives the lobby a controller that already holds
 * its purchase service.
 */
using Engine;

namespace Lobby;

public sealed class ShopFeature : LobbyFeature
{
    public ShopAndBannerController Controller { get; private set; } = null!;

    public override void Register() => Template.Register(nameof(ShopPanel), ShopScene.Build);

    public override void Attach(Lobby lobby) =>
        Controller = lobby
            .functionPanel.AddNode("Shop")
            .Add<ShopAndBannerController>(shop => shop.purchaseService = lobby.m_PurchaseService);
}
