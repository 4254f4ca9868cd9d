using Engine;
using Utility;

namespace Lobby;

/// <summary>The features of the lobby, and the windows that games and events open.</summary>
public sealed partial class Lobby
{
    private const int SoonText = 520039;

    public PurchaseService m_PurchaseService => Node.GetOrAdd<PurchaseService>();

    public ExtraSpinPacketParser g_ExtraSpinPacketParse { get; } = new();

    public BankruptPacketParse g_BankruptPacketParse { get; } = new();

    public LevelUpPacketParse g_LevelUpPacketParse => Feature<LevelUpPacketParse>();

    public Inbox.InBoxPacketParse g_InBoxPacketParse => Feature<Inbox.InBoxPacketParse>();

    public ServerClock Clock => Feature<ServerClock>();

    public Wallet Wallet => Feature<Wallet>();

    public BetDiscount Discount => Feature<BetDiscount>();

    public Tutorials Tutorials => Feature<Tutorials>();

    public MissionPacketParse g_Mission => Feature<MissionPacketParse>();

    public JuxPlayerInfoPacketParse m_juxPlayerInfoPackerParse => Feature<JuxPlayerInfoPacketParse>();

    public AchievementPopupMgr? m_AchievementPopupMgr { get; set; }

    public Rate.RateUsControl g_rateUsControl => Feature<Rate.RateUsControl>();

    public Node? panelSetting { get; set; }

    public Node? m_goPanelAbout { get; set; }

    public Node? m_goPanelBankrupt { get; set; }

    public bool IsShowingBankrupt => m_goPanelBankrupt is { ActiveInTree: true };

    public void OpenShopPanel()
    {
        GameSelectHandler.cancelAutoGoToGame();
        Feature<ShopFeature>().Controller.OpenShop();
        StopAllHint();
    }

    public void OpenBannerPanel(BannerData.EOpportunity occasion)
    {
        GameSelectHandler.cancelAutoGoToGame();
        StopAllHint();
        Feature<OffersFeature>().BannerPanel.Open(occasion);
    }

    public void requestPurchase(string productId) => m_PurchaseService.Buy(productId);

    public void OpenPanelSetting() => Open(panelSetting, g_Creator.DownloadPanelSetting);

    public void OpenPanelAbout() => Open(m_goPanelAbout, g_Creator.DownloadPanelAbout);

    /// <summary>Offers help to a player who can't pay the smallest bet. Neither friends nor the shop have bills.</summary>
    public void OpenPanelBankrupt()
    {
        if (XMain.coinType == XMain.Bills)
        {
            UIMsgBox.Show(EMessageType.NORMAL, "鈔票不夠押這一注，\n用完了明天會補滿。\n也可以改用金幣入座喔！");
            return;
        }
        g_BankruptPacketParse.AskForOffer();
        Open(m_goPanelBankrupt, g_Creator.DownloadBankruptPanel);
    }

    /// <summary>
    /// Answers a press that the player can't pay: coins that still fly arrive at once, a lower bet helps, or else he is shown
    /// where coins are to be had.
    /// </summary>
    public void ExplainShortOfMoney()
    {
        if (BasicInfo.IsExpectingCoins)
            BasicInfo.RedeemPromises();
        else if (TellShortOfMoney())
            g_BankruptPacketParse.AskForOffer();
        else
            OpenPanelBankrupt();
    }

    /// <summary>Asks a player who can't pay his bet in coins to lower it. False, and nothing said, if that doesn't help.</summary>
    public bool TellShortOfMoney()
    {
        const int shortOfMoneyText = 32;
        if (XMain.coinType != XMain.Coins || LowerBetHelps?.Invoke() != true)
            return false;
        g_NotifyPanel?.Answer(ZibUtility.GetSystemMsg(shortOfMoneyText));
        return true;
    }

    public void OpenHintPanel(HintPanel.EHint hint) => TheHintPanel?.StartHint(hint);

    public void StopAllHint() => TheHintPanel?.StopAllHint();

    /// <summary>In a game only the player's own bar stays.</summary>
    public void SetBackgroundVisible(bool visible)
    {
        if (backgroundPanel != null)
            backgroundPanel.Active = visible;
        if (Game251.Game251Main.IsInTournamentGame)
            return;
        g_BottomBar?.setActive(visible);
        g_TopBar?.SetTopObjectActive(visible);
    }

    public void SetIsInTournament(bool on)
    {
        g_TopBar?.SetIsInTournament(on);
        g_BottomBar?.setActive(!on);
    }

    public void UpdateFBBindingBtnEnable() => m_juxPlayerInfoPackerParse.UpdateFBBindingBtnEnable();

    public void ShowEditProfile() => m_juxPlayerInfoPackerParse.ShowEditProfile();

    public void showFuncNoOpenMessage() => UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(SoonText));

    public bool RcvTouramentNotify(ref byte[] payload)
    {
        const byte isOpen = 1;
        const byte endsSoon = 3;
        switch (payload.ElementAtOrDefault(2))
        {
            case isOpen:
                g_NotifyPanel?.AddTouramentOpenNotify();
                break;
            case endsSoon:
                g_NotifyPanel?.AddTouramentNearEndNotify();
                break;
        }
        return true;
    }

    private static void Open(Node? panel, Action download)
    {
        GameSelectHandler.cancelAutoGoToGame();
        if (panel.IsAlive())
            panel.Active = true;
        else
            download();
    }
}
