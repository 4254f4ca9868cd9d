using Engine;
using HundredfoldActivity;
using Lobby.PiggyBank;

namespace Lobby;

/// <summary>The upper bar, which stays in games: shop, offers, the pig and the menu. What lies behind a button is its own affair.</summary>
public sealed class TopBar : Component
{
    private bool m_bIsInG251;

    // set by the bar's scene

    public Lobby m_Lobby { get; set; } = null!;

    public JSDownList m_jsMoreDownList { get; set; } = null!;

    public FBBindingTips FBBindingTips { get; set; } = null!;

    public Button m_uiBtnBuy { get; set; } = null!;

    /// <summary>Marks the shop when a bonus waits there.</summary>
    public Sprite shopGiftSign { get; set; } = null!;

    public Button m_uiBtnDeal { get; set; } = null!;

    public Node m_goBtnMore { get; set; } = null!;

    public HundredfoldActivityLobbyBtn m_hundredfoldActivityLobbyBtn { get; set; } = null!;

    public LobbyPig pig { get; set; } = null!;

    /// <summary>When the shop's next bonus can be collected; never until the server has told.</summary>
    public DateTime CanCollectShopBonusTime { get; set; } = DateTime.MaxValue;

    public void UpdateShopBonusSign(DateTime serverTime) =>
        shopGiftSign.Node.Active = serverTime >= CanCollectShopBonusTime;

    public void OnPessDownBuy()
    {
        m_Lobby.OpenShopPanel();
        PlayButtonSound();
    }

    public void OnPessDownDeal()
    {
        PlayButtonSound();
        m_Lobby.OpenBannerPanel(BannerData.EOpportunity.ClickDealButton);
    }

    public void OnPressDownMore()
    {
        m_jsMoreDownList.showDownList();
        PlayButtonSound();
    }

    public void CloseMoreDownList() => m_jsMoreDownList.Close();

    public void OpenPanelContactUs()
    {
        GameSelectHandler.cancelAutoGoToGame();
        m_Lobby.Feature<ContactUs>().Open();
    }

    /// <summary>In a game the shop is closed while the player may not leave.</summary>
    public void ChangeBuyAndDealEnable(bool enabled)
    {
        m_uiBtnBuy.Interactable = m_uiBtnDeal.Interactable = enabled;
        shopGiftSign.Color = enabled ? Color.White : Color.Gray;
    }

    public void OnPressDownPiggyBank()
    {
        PlayButtonSound();
        m_Lobby.Feature<PiggyBankPacketParse>().OnClickPig();
    }

    /// <summary>The hall is shown.</summary>
    public void OpenPiggyBtnWhenHideLoading() => pig.Active = !m_bIsInG251;

    public void UpdatePiggyBankBtnEnabled(bool enabled) => pig.ColliderEnable = enabled;

    /// <summary>Every spin feeds the pig.</summary>
    public void ShowPiggyBankEffectOnGameHallSpin()
    {
        if (pig.Active)
            pig.PlaySpinAni();
    }

    public void PlayPigFullAni()
    {
        if (pig.Active)
            pig.PlayFullAni();
    }

    public void ShowPigHint(LobbyPig.HintState state) => pig.ShowHint(state);

    /// <summary>A tournament needs the room for its own display.</summary>
    public void SetIsInTournament(bool on)
    {
        m_bIsInG251 = on;
        m_uiBtnBuy.Node.Active = m_uiBtnDeal.Node.Active = m_goBtnMore.Active = pig.Active = !on;
        if (on)
            CloseMoreDownList();
        SetTopObjectActive(!on);
        m_Lobby.basicInfo?.SetIsTournamentStyle(on);
    }

    public void SetTopObjectActive(bool shown) => m_hundredfoldActivityLobbyBtn.SetActive(shown);

    /// <param name="targetTime">When the last reward is gone.</param>
    public void InitHundredfoldActivityLobbyBtn(bool show, DateTime serverTime, DateTime targetTime, Action onClick)
    {
        m_hundredfoldActivityLobbyBtn.Init(show, serverTime, targetTime, onClick);
        // the news may come when the tournament has already taken the room
        if (m_bIsInG251)
            SetTopObjectActive(false);
    }

    /// <param name="targetTime">When the next reward is due.</param>
    public void SetHundredfoldActivityTime(DateTime serverTime, DateTime targetTime) =>
        m_hundredfoldActivityLobbyBtn.SetRewardTime(serverTime, targetTime);

    public void AddFBBindingTipFinished(Action onFinish) => FBBindingTips.OnFinish = onFinish;

    public void OnPressDownFBBinding() => FBBindingTips.OnClickBinding();

    public void ShowFBBindingTipsIfNeed() => FBBindingTips.ShowTipsIfNeed();

    public void CloseFBBindingTips() => FBBindingTips.OnClickClose();

    protected override void OnCreated()
    {
        pig.Active = shopGiftSign.Node.Active = false;
        m_jsMoreDownList.setOpenAboutCallBack(m_Lobby.OpenPanelAbout);
        m_jsMoreDownList.setOpenContactUsCallBack(OpenPanelContactUs);
        m_jsMoreDownList.setOpenSettingCallBack(m_Lobby.OpenPanelSetting);
        FBBindingTips.InitMember();
        pig.SetOnClickEvent(OnPressDownPiggyBank);
    }

    protected override void OnStart() => m_Lobby.Clock.OnUpdateSystemTime.Add(UpdateShopBonusSign);

    private void PlayButtonSound() => m_Lobby.sounds?.Play(SoundsLoader.ESound.LobbyButton);
}
