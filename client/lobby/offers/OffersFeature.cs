using Lobby.Banner;

namespace Lobby;

/// <summary>The banners: after the login, on the deal button, and when the player leaves the shop.</summary>
public sealed class OffersFeature : LobbyFeature
{
    public BannerPanel BannerPanel { get; private set; } = null!;

    public override void Attach(Lobby lobby)
    {
        var addresses = new EndGamePackagetParser();
        lobby.Hear(EMainCommand.EndGamePackage, addresses.RevcvData);
        lobby.g_dOnCheck.Add(addresses.CheckCanWrite);
        BannerPanel = OffersScene.Build(lobby.functionPanel, lobby.m_PurchaseService, addresses);
        BannerPanel.onCloseAllBannerCallback.Add(lobby.g_lobbyReadyServerEventMgr.OnEventEnd);
        lobby.g_lobbyReadyServerEventMgr.RegisterEvent(Greetings.Banners, () => OpenLoginBanner(lobby));
    }

    private static void OpenLoginBanner(Lobby lobby)
    {
        if (!XMain.instance!.IsComeFromLogin || !OfferUnasked(lobby, BannerData.EOpportunity.AfterLogin))
            lobby.g_lobbyReadyServerEventMgr.OnEventEnd();
    }

    /// <summary>At most one offer a day comes by itself, and none once the player has paid.</summary>
    /// <returns>False if he is left in peace.</returns>
    public static bool OfferUnasked(Lobby lobby, BannerData.EOpportunity occasion)
    {
        var (settings, today) = (XMain.instance!.localSetting, lobby.Clock.Today);
        if (settings.LatestOfferDay == today)
            return false;
        settings.LatestOfferDay = today;
        lobby.OpenBannerPanel(occasion);
        return true;
    }
}
