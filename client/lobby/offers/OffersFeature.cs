using Lobby.Banner;

namespace Lobby;

/// <summary>The banners: after the login, on the deal button, and when the player leaves the shop.</summary>
public sealed class OffersFeature : LobbyFeature
{
    public const int GreetingKey = 10;

    public BannerPanel BannerPanel { get; private set; } = null!;

    public override void Attach(Lobby lobby)
    {
        var addresses = new EndGamePackagetParser();
        lobby.Hear(EMainCommand.EndGamePackage, addresses.RevcvData);
        lobby.g_dOnCheck.Add(addresses.CheckCanWrite);
        BannerPanel = OffersScene.Build(lobby.functionPanel, lobby.m_PurchaseService, addresses);
        BannerPanel.onCloseAllBannerCallback.Add(lobby.g_lobbyReadyServerEventMgr.OnEventEnd);
        lobby.g_lobbyReadyServerEventMgr.RegisterEvent(GreetingKey, () => OpenLoginBanner(lobby));
    }

    private static void OpenLoginBanner(Lobby lobby)
    {
        if (XMain.instance!.IsComeFromLogin)
            lobby.OpenBannerPanel(BannerData.EOpportunity.AfterLogin);
        else
            lobby.g_lobbyReadyServerEventMgr.OnEventEnd();
    }
}
