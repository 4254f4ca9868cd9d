/*
 * Runs the free coins of the lower bar as a small state machine: IDLE, TIME while the countdown
 * ticks, and COIN while coins can be collected. It asks the server for the timer when enabled or
 * resumed, and SetViewInfo turns the state into a countdown or an offer. A press then either
 * collects directly or first asks whether an advert is due, whose answer arrives in
 * CheckShowAdTime. Each way to collect ends in AskAddFreeCoin, and sureGetCoinFromServer plays the
 * coins' flight.
 */
using ADConnect;
using Engine;
using Lobby;
using Utility;

namespace Jux;

/// <summary>
/// Free coins in the lobby's lower bar: counts down to the next ones, and then offers them, as they are or with an advert
/// for more.
/// </summary>
public sealed class MakeUpCoin : Component
{
    /// <summary>
    /// Serves both as the request's code and as the key under which the wallet passes on the
    /// answer.
    /// </summary>
    private const byte ASK_AD_TIME_PACKET = 21;
    private const byte CollectPacket = 1;
    private const byte TimerPacket = 2;
    private const string TutorialCollectCoinEventName = "Guide_01_06";

    private CountDownTime m_CountDownTime = null!;
    private int m_iTimeMaxSecond = 7200;
    private int availableMoney;
    /// <summary>
    /// Decides whether OnUpdate ticks and whether a press may collect; the boards are switched
    /// separately by ShowBoard.
    /// </summary>
    private EAnimation m_eAnimation;

    /// <summary>The next news of the wallet answers a request from here.</summary>
    private bool m_bIsHasSend;

    private enum EAnimation
    {
        IDLE,
        COIN,
        TIME,
    }

    /// <summary>
    /// The values go to the server as the last byte of the collect request, so they must not be
    /// renumbered.
    /// </summary>
    private enum FreeCoinType : byte
    {
        WatchAD = 1,
        CancelAD = 2,
        NoADToWatch = 3,
    }

    // set by the bar's scene

    /// <summary>Shown while there are coins to collect.</summary>
    public Node m_goTimeOutBoard { get; set; } = null!;

    public Node watchAdBtn { get; set; } = null!;

    public Label moneyToCollect { get; set; } = null!;

    /// <summary>Shown while the time runs.</summary>
    public Node m_goCountTimeBoard { get; set; } = null!;

    public Label m_lbTime { get; set; } = null!;

    /// <summary>Fills as the time runs out.</summary>
    public Sprite m_spTimeProgress { get; set; } = null!;

    public Label nextPay { get; set; } = null!;

    private static global::Lobby.Lobby? LobbyObject => XMain.instance?.lobby;

    /// <summary>The new player's tutorial, while it points here: on a slow line he may have gone on before the answer comes.</summary>
    private static NewPlayerTutorial? TutorialHere =>
        LobbyObject?.Tutorials.g_Tutorial is NewPlayerTutorial { step: NewPlayerStep.Collect } tutorial
            ? tutorial
            : null;

    private bool CanCollect => m_eAnimation == EAnimation.COIN;

    /// <summary>
    /// Resets first, so that nothing of the former state remains; zero seconds left means that the
    /// coins can be collected now.
    /// </summary>
    public void SetViewInfo(int secondsLeft, int period, int coins)
    {
        StopAnimation();
        (m_iTimeMaxSecond, availableMoney) = (period, coins);
        if (secondsLeft == 0)
            ShowCoins();
        else
            StartCountDown(secondsLeft);
    }

    public void OnPressWatchAd()
    {
        if (CanCollect)
            Send(ASK_AD_TIME_PACKET);
    }

    public void OnPressDirectCollect()
    {
        // Without coins to collect the same button leads to the shop, but not during the new
        // player's tutorial or without a lobby.
        if (CanCollect)
            AskAddFreeCoin(FreeCoinType.CancelAD);
        else if (LobbyObject is { Tutorials.DoingNewPlayerTutorial: false } lobby)
            lobby.OpenShopPanel();
    }

    /// <summary>The wallet has grown; if by these coins, they fly there.</summary>
    public void sureGetCoinFromServer()
    {
        // The wallet also grows for other reasons; without a request from here, the coins must not
        // fly.
        if (!m_bIsHasSend)
            return;
        m_bIsHasSend = false;
        StopAnimation();
        // The tutorial goes on only after the flight, and is looked up again then, as it may have
        // moved on meanwhile.
        LobbyObject?.CoinInjectionMgr?.play(
            CoinInjectionMgr.ECoinInjection.Lobby,
            () => TutorialHere?.ContinueTutorial()
        );
    }

    protected override void OnCreated() => m_CountDownTime = new(ShowCoins, text => m_lbTime.Text = text);

    protected override void OnEnabled() => Send(TimerPacket);

    protected override void OnStart()
    {
        LobbyObject?.Wallet.RegisterRcvAdPacket(ASK_AD_TIME_PACKET, CheckShowAdTime);
        StopAnimation();
    }

    protected override void OnDisabled() => StopAnimation();

    protected override void OnPause(bool paused)
    {
        if (paused)
            StopAnimation();
        else
            Send(TimerPacket);
    }

    protected override void OnDestroyed() => LobbyObject?.Wallet.UnregisterRcvAdPacket(ASK_AD_TIME_PACKET);

    protected override void OnUpdate()
    {
        if (m_eAnimation != EAnimation.TIME)
            return;
        m_CountDownTime.doTick();
        UpdateProgress();
    }

    private void StopAnimation()
    {
        // Returns to the countdown's board, but with no text and an empty bar, until SetViewInfo
        // brings new values.
        m_eAnimation = EAnimation.IDLE;
        ShowBoard(canCollect: false);
        m_spTimeProgress.FillAmount = 0;
        m_lbTime.Text = "";
    }

    private void ShowCoins()
    {
        m_eAnimation = EAnimation.COIN;
        ShowBoard(canCollect: true);
        watchAdBtn.Active = ZibUtility.ADEnable;
        moneyToCollect.Text = CoinsText();
    }

    private void StartCountDown(int seconds)
    {
        // The board isn't switched here, because SetViewInfo has called StopAnimation just before,
        // which shows the countdown's.
        m_eAnimation = EAnimation.TIME;
        m_CountDownTime.registerCountDownTime(seconds);
        m_lbTime.Text = m_CountDownTime.getDateTimeFormat();
        nextPay.Text = CoinsText();
        UpdateProgress();
    }

    private void ShowBoard(bool canCollect) =>
        (m_goTimeOutBoard.Active, m_goCountTimeBoard.Active) = (canCollect, !canCollect);

    private string CoinsText() => ZibUtility.GetNumberWithComma(availableMoney) + " coins";

    /// <summary>
    /// The share of the period that has passed: with 1800 of 7200 seconds left the bar is filled to
    /// 0.75. A period of zero counts as one, which avoids dividing by zero, and the clamp covers a
    /// remainder longer than the period.
    /// </summary>
    private void UpdateProgress() =>
        m_spTimeProgress.FillAmount = Maths.Clamp01(
            1 - (float)m_CountDownTime.getNowTotalSecond() / Math.Max(1, m_iTimeMaxSecond)
        );

    private void CheckShowAdTime(AdPacketResult result)
    {
        if (LobbyObject is not { } lobby)
            return;
        // The next advert's prize is still ahead, so the coins are collected without one, and the
        // server is told why.
        if (result.dtNextPrizeTime > lobby.Clock.g_dateServerTime)
        {
            AskAddFreeCoin(FreeCoinType.NoADToWatch);
            return;
        }
        TutorialHere?.HideTutorial();
        // During the tutorial, with adverts disabled or without an advert manager, the coins are
        // collected as if the advert had been declined.
        if (
            lobby.Tutorials.DoingNewPlayerTutorial
            || !ZibUtility.ADEnable
            || XMain.instance?.rewardedAdMgr is not { } adverts
        )
            CloseAdVideo();
        else
            adverts.showAd(
                AdMediationMgr.EAdType.LOBBY_FREECOIN,
                () => AskAddFreeCoin(FreeCoinType.WatchAD),
                CloseAdVideo
            );
    }

    private void CloseAdVideo() => AskAddFreeCoin(FreeCoinType.CancelAD);

    private void AskAddFreeCoin(FreeCoinType type)
    {
        if (LobbyObject is not { } lobby)
            return;
        if (lobby.Tutorials.NeedTutorialEvent)
            LogEventMgr.instance?.TrackerLogEvent(TutorialCollectCoinEventName);
        // nothing to collect a second time until the server has told more
        m_eAnimation = EAnimation.IDLE;
        // The flag must be up before the answer arrives, or sureGetCoinFromServer would ignore it.
        lobby.Wallet.setCanCoinAni();
        m_bIsHasSend = true;
        Send(CollectPacket, (byte)type);
    }

    /// <summary>
    /// Puts a zero and the main command before the request: collecting without an advert sends 0,
    /// UpdateCoin, 1, 2. Without a root nothing is sent.
    /// </summary>
    private static void Send(params ReadOnlySpan<byte> request) =>
        XMain.instance?.send([0, (byte)EMainCommand.UpdateCoin, .. request]);
}
