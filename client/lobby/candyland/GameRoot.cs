/*
 * Runs a board as a chain of coroutines: a click on the wheel asks the server, the answer starts
 * Turn, which spins the wheel, moves the piece and passes to checkReward for the cell's reward
 * and, at the end of the road, the castle's. Each path without a finished board ends in
 * checkTimeOver, which either closes the page or enables the buttons. A finished board ends in
 * Clear, which waits for a new state that enters through initGame. Two flags guard the chain:
 * m_bIsDoingAnimation keeps a new state from cutting into a move, and m_bIsPlayingGame keeps the
 * timer from ending the page before everything is collected.
 */
using System.Collections;
using ADConnect;
using Utility;
using static Lobby.CandyLand.CandyLandViewData;
using static Lobby.CoinInjectionMgr;

namespace Lobby.CandyLand;

/// <summary>The page of candy land: from the wheel, over the piece's move, its reward and the castle, to the next turn.</summary>
public sealed partial class GameRoot : ActivityGameRoot
{
    /// <summary>The bundle of what the three worlds share.</summary>
    public const string Parts = "candylandparts";

    private const int NoTurnsText = 25607;
    private const int EventOverText = 25608;
    private const int AdvertsText = 25609;

    private CandyLandViewData m_viewData = null!;
    /// <summary>
    /// True from the start of an advert until either of its callbacks. Coming back from the advert
    /// also ends a pause, and this keeps OnPause from asking for the state before AfterAdvert does.
    /// </summary>
    private bool m_bAfterWatchingAD;

    /// <summary>From the wheel's start until the piece stands.</summary>
    private bool m_bIsDoingAnimation;

    /// <summary>From the wheel's start until all that it has brought is collected.</summary>
    private bool m_bIsPlayingGame;

    /// <summary>The player has been told that the event is over.</summary>
    private bool isEnding;

    public static EventSounds Cues { get; } = new(Parts);

    public CandyLandPacketParser Parser { get; set; } = null!;

    public override void Init(Action? onDestroyGame)
    {
        base.Init(onDestroyGame);
        Cues.playSound("open");
    }

    public override void OnActivityChange(Action<Action?> showEndMessage)
    {
        // Set before the base class acts, so that from here on checkTimeOver neither shows a
        // second message nor enables the buttons.
        isEnding = true;
        base.OnActivityChange(showEndMessage);
    }

    public void initGame(CandyLandViewData state)
    {
        // A state that arrives while the wheel or the piece moves is dropped; the running turn
        // goes on with the data it has.
        if (m_bIsDoingAnimation)
            return;
        (m_viewData, m_bIsPlayingGame) = (state, false);
        // A reward sequence may still be running on the old state, so it is stopped before its
        // windows are closed and the board is rebuilt.
        StopRoutines();
        ShowBoard();
        if (state.bIsFirstEntryGame)
            m_goGameInfo!.Open();
        else
            Run(checkReward());
    }

    /// <summary>
    /// Called with the server's answer, not by the click itself, which is OnClickSpinBtn.
    /// </summary>
    public void onClickSpinBtn(CandyLandViewData state)
    {
        m_viewData = state;
        Run(Turn());
    }

    public void checkCanWatchAD(int views) => m_btnWatchAD.Interactable = views > 0;

    protected override void OnPause(bool paused)
    {
        if (!paused && !m_bAfterWatchingAD)
            Parser.RequestState();
    }

    private void OnClickSpinBtn()
    {
        if (!m_btnSpin.Interactable)
            return;
        if (!m_viewData.bHasRotaryTimes || m_viewData.iRotaryTimes < 1)
        {
            showNoWheelTimes();
            return;
        }
        // Buttons and screen events are locked before the request leaves, so a second click cannot
        // send another. The buttons stay locked until checkTimeOver, the events until checkReward
        // or ShowBoard.
        EnableButtons(false);
        ScreenMgr.SetUnLockDoEvent(false);
        m_bIsPlayingGame = true;
        Parser.requestUpdateCandyLandViewPacket();
    }

    private IEnumerator Turn()
    {
        // Kept in a local so that the whole move reads one object, across all the frames that it
        // takes.
        var state = m_viewData;
        m_bIsDoingAnimation = true;
        Cues.playSound("wheel");
        ShowTurns();
        yield return m_rotary.startRotary(state.eColor);
        Cues.playSound("wheel_stop");
        // Sent when the wheel has stopped, before the piece starts to walk.
        Parser.sendSuccessRotaryWheel();
        var hasReward = state.rewardData.eRewardItem != ERewardType.None;
        yield return m_animationMgr.rabbitMoveStart(
            state.iCurrentIndex,
            state.iRotaryTargetIndex,
            state.iTargetIndex,
            hasReward
        );
        // Cleared before the reward, so from here a new state is accepted and may cut the reward
        // sequence short.
        m_bIsDoingAnimation = false;
        yield return checkReward();
    }

    private IEnumerator checkReward()
    {
        ScreenMgr.SetUnLockDoEvent(true);
        if (m_viewData.rewardData.eRewardItem != ERewardType.None)
            yield return TakeReward(m_viewData.rewardData);
        if (m_viewData.bIsFinishedStage)
            yield return m_animationMgr.castleAnimStart();
        // Has to be cleared before checkTimeOver, which would otherwise return at once and leave
        // the buttons disabled.
        m_bIsPlayingGame = false;
        if (m_viewData.bIsFinishedStage)
            yield return Clear();
        else
            checkTimeOver();
    }

    private IEnumerator TakeReward(RewardData reward)
    {
        Cues.playSound("reward");
        if (reward.eRewardItem is ERewardType.Pinata50PercentOff or ERewardType.Pinata20PercentOff)
        {
            Sounds.playBGM(Node, "pinata");
            yield return m_pinataMgr.start();
            Sounds.playBGM(Node);
        }
        yield return m_hintMgr.showRewardHint(reward);
        // Claimed only after the player has confirmed the window; a routine that is stopped
        // earlier sends no claim.
        Parser.sendGetGridRewardPacket();
        // These extra turns are added here, before the label is redrawn: 2 turns and a quantity of
        // 3 show 5. The other kinds of reward leave the number as it is.
        if (reward.eRewardItem == ERewardType.PumpkinTurn)
            m_viewData.iRotaryTimes += (int)reward.lQuantity;
        ShowTurns();
        if (reward.eRewardItem == ERewardType.CoinReward)
            yield return AddCoins(reward.lQuantity, ECoinInjection.LevelUp);
        m_hintMgr.close();
    }

    private IEnumerator Clear()
    {
        yield return m_clearPanel.Offer("prize_chest", m_viewData.lClearReward);
        Parser.sendGetClearRewardPacket();
        yield return AddCoins(m_viewData.lClearReward, ECoinInjection.LevelUp);
        m_clearPanel.Close();
        Cues.playSound("cut_scene");
        yield return m_zoomEffectAnimation.playZoomOut();
        // The swirl stays over the screen until the next state arrives and ShowBoard takes it
        // away.
        Parser.AwaitState();
    }

    /// <summary>
    /// Reached from the timer, from the closing of the rules and from the end of checkReward, so it
    /// has to be harmless at any moment: during a turn, or once the end has been announced, it does
    /// nothing.
    /// </summary>
    private void checkTimeOver()
    {
        if (m_bIsPlayingGame || isEnding)
            return;
        if (m_timerTick.isTimeOver)
        {
            DestroyGame();
            UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(EventOverText));
            return;
        }
        // A target of 0 means that there is no move to count, so the current cell holds. With
        // current 10 and target 0 the marks are those of cell 10, with target 13 those of cell 13.
        m_rotary.initWheel(m_viewData.iTargetIndex == 0 ? m_viewData.iCurrentIndex : m_viewData.iTargetIndex);
        EnableButtons(true);
        if (m_viewData.iRotaryTimes < 1)
            showNoWheelTimes();
    }

    private void showNoWheelTimes()
    {
        m_lbNoWheelContent.Text = ZibUtility.GetSystemMsg(NoTurnsText);
        m_lbADTip.Text = string.Format(ZibUtility.GetSystemMsg(AdvertsText), m_viewData.iCanWatchAdTimes);
        m_goNoWheelTimes.Open();
    }

    private void OnClickWatchAdBtn()
    {
        // One advert at a time, and none without views left or without an advert manager.
        if (m_bAfterWatchingAD || !m_btnWatchAD.Interactable || XMain.instance?.rewardedAdMgr is not { } adverts)
            return;
        m_goNoWheelTimes.Close();
        m_bAfterWatchingAD = true;
        adverts.showAd(AdMediationMgr.EAdType.CANDY_LAND, () => AfterAdvert(true), () => AfterAdvert(false));
    }

    private void AfterAdvert(bool isWatched)
    {
        // Cleared for a watched and a failed advert alike. The watched packet then goes out ahead
        // of the request for the state.
        m_bAfterWatchingAD = false;
        if (isWatched)
            Parser.sendWatchADPacket();
        Parser.RequestState();
    }

    private void ShowTurns() => m_lbRotaryTimes.Text = $"{m_viewData.iRotaryTimes}";

    private void EnableButtons(bool isEnabled) =>
        m_btnClose.Interactable = m_btnSpin.Interactable = m_btnInfo.Interactable = isEnabled;
}
