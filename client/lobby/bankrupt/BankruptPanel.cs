using ADConnect;
using Engine;
using Game251;
using Public;
using Utility;

namespace Lobby;

/// <summary>
/// Offers coins for an advert to a player who has hardly any left: as an icon beside the game, and as a banner for who
/// presses it, comes back to the lobby or turns the shop down.
/// </summary>
public sealed class BankruptPanel : Component
{
    private const int NoAdvertText = 25172;

    private Action requestHasAD = () => { };
    private Action requestGetBonus = () => { };
    private Action timeUp = () => { };
    private long reward;
    private bool haveData;

    // set by the panel's scene

    /// <summary>Writes the time into the banner.</summary>
    public CountDownTimeShower countDownTimeShower { get; set; } = null!;

    public Node banner { get; set; } = null!;

    public Label rewardCoin { get; set; } = null!;

    public Button watchAD { get; set; } = null!;

    public Node icon { get; set; } = null!;

    public Label iconTimer { get; set; } = null!;

    private static XMain Root => XMain.instance!;

    /// <summary>A tournament's clock stands in its place.</summary>
    private static bool HasRoomForIcon => Root.IsInGame && !Game251Main.IsInTournamentGame;

    /// <param name="askOffer">Asks whether there is an offer.</param>
    /// <param name="getBonus">Asks for the coins: the advert has been watched.</param>
    /// <param name="onTimeUp">The offer is over.</param>
    public void Init(Action askOffer, Action getBonus, Action onTimeUp)
    {
        (requestHasAD, requestGetBonus, timeUp) = (askOffer, getBonus, onTimeUp);
        Root.registerOnChangeSceneOfInGame(OnChangeScene);
    }

    /// <summary>An offer that stands already goes on.</summary>
    public void SetData(TimeSpan remaining, long coins)
    {
        if (haveData)
            return;
        (haveData, reward, watchAD.Interactable) = (true, coins, true);
        countDownTimeShower.StartShowCountDownTime(remaining);
        rewardCoin.Text = ZibUtility.ConvertNumberToShortString(coins, true);
        icon.Active = HasRoomForIcon;
    }

    /// <summary>The advert has been paid for: the coins fly, and the wallet counts up.</summary>
    public void ShowBonusAni()
    {
        Root.loadingMgr.EndWaitForServer();
        // the server also answers a repeated request, for which it pays nothing
        if (reward == 0)
            return;
        Root.lobby!.CoinInjectionMgr?.play(
            CoinInjectionMgr.ECoinInjection.Lobby,
            onTouch: BasicInfo.Promise(reward).Redeem
        );
        (haveData, reward) = (false, 0);
        Close();
        OnTimeUp();
    }

    /// <summary>False while the player may not leave his game's round.</summary>
    public bool OpenBanner()
    {
        if (!haveData || banner.Active || (Root.IsInGame && !BasicInfo.BackEnabled))
            return banner.Active;
        (banner.Active, icon.Active) = (true, false);
        return true;
    }

    public void OnClickWatchAD()
    {
        watchAD.Interactable = false;
        Root.rewardedAdMgr!.showAd(
            AdMediationMgr.EAdType.BANKRUPT,
            () =>
            {
                Root.loadingMgr.addLoadingEvent(LoadingMgr.ELoadingType.WAIT_FOR_SERVER);
                requestGetBonus();
            },
            () => watchAD.Interactable = true
        );
    }

    /// <summary>In a game the icon stays.</summary>
    public void Close()
    {
        if (!banner.Active)
            return;
        banner.Active = false;
        icon.Active = haveData && HasRoomForIcon;
        if (haveData && Root.IsInGame)
            Root.lobby!.TellIfStillShortOfMoney();
    }

    protected override void OnCreated()
    {
        banner.Active = icon.Active = false;
        countDownTimeShower.SetTimeUpEvent(OnTimeUp);
    }

    protected override void OnUpdate()
    {
        iconTimer.Text = countDownTimeShower.TimeText;
        if (Root.lobby?.g_BankruptPacketParse.HasDeveloperKeys != true)
            return;
        if (Input.GetKeyDown(Key.D))
            requestHasAD();
        if (Input.GetKeyDown(Key.F))
            requestGetBonus();
        if (Input.GetKeyDown(Key.G))
            UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(NoAdvertText));
    }

    protected override void OnDestroyed()
    {
        timeUp();
        XMain.instance?.UnregisterOnChangeSceneOfInGame(OnChangeScene);
    }

    private void OnTimeUp()
    {
        haveData = false;
        countDownTimeShower.Stop();
        Close();
        icon.Active = false;
        timeUp();
    }

    private void OnChangeScene(int game)
    {
        banner.Active = icon.Active = false;
        if (!haveData)
            return;
        if (game == 0)
            Root.lobby!.g_onLobbyReady += () => OpenBanner();
        else
            icon.Active = !Game251Main.IsInTournamentGame;
    }
}
