/*
 * Ends the daily bonus by adding up the amounts and handing out the sum. ShowBonusBar slides the
 * board in and counts the four amounts up in turn, while SkipBonusBar writes them at once, and
 * both end in ShowButtons. A click on either button goes through TakeClick to Collect, directly or
 * from the advert's callbacks. Collect sends the request and fades the mask, and the end of that
 * fade starts the coins, which are given m_onFinished as their callback. InitMember must run
 * first, since it stores the prize, the callbacks and the sounds that these steps use.
 */
using System.Collections;
using ADConnect;
using Engine;
using Public;
using Utility;

namespace Lobby.DailyBonus;

/// <summary>Counts up what the day brings and lets the player collect it: as it is, or twice over after an advert.</summary>
public sealed class BonusBar : Component
{
    private const float FLASH_EFFECT_DELAY = 0.3f;
    /// <summary>
    /// Seconds that CountUp aims to spend on one amount, however large it is.
    /// </summary>
    private const float m_fOneBonusSecond = 0.3f;
    private const int DaysText = 520082;
    /// <summary>
    /// X of the collect button when the advert button stands next to it; alone it goes to 0.
    /// </summary>
    private const float BesideAdvert = -146;
    private const string SHARE_BOX_TICKED = "btn_share2_2";
    private const string SHARE_BOX_UNTICKED = "btn_share2_1";
    private const string WATCHAD_EVENT = "QV_dailyAD";
    private const string TutorialGetDailyBonusEventName = "Guide_01_05";

    private DailyPrize prize = null!;
    private SoundMgr soundMgr = null!;
    private Action m_onFinished = null!;
    private Action m_onShowBtn = null!;

    // set by the view's scene

    public MovePanel m_MovePanel { get; set; } = null!;

    public Button m_btnCollect { get; set; } = null!;

    public Button m_btnCollectWithAD { get; set; } = null!;

    /// <summary>Clears the way to the wallet before the coins fly.</summary>
    public TweenAlpha m_tweenAlphaMask { get; set; } = null!;

    public Label m_lbDay { get; set; } = null!;

    public Sprite m_spShareBox { get; set; } = null!;

    /// <summary>The wheel, the friends, the days in a row, and their sum.</summary>
    public Amount[] amounts { get; set; } = [];

    private static Lobby LobbyObject => XMain.instance!.lobby!;

    private static bool IsSharing => XMain.instance?.localSetting.SharingStatus == 1;

    /// <summary>
    /// Has to keep the order of amounts, because both ways of showing pair them by place. The total
    /// comes last, where Collect looks for it.
    /// </summary>
    private long[] Values => [prize.Wheel, prize.Friend, prize.SignIn, prize.Total];

    public void InitMember(DailyPrize today, Action onFinished, Action onShowButtons, SoundMgr sounds)
    {
        (prize, m_onFinished, m_onShowBtn, soundMgr) = (today, onFinished, onShowButtons, sounds);
        m_lbDay.Text = ZibUtility.GetSystemMsg(DaysText, today.DaysText);
        // Hidden until ShowButtons, so that nothing can be collected before the sum is on the bar.
        m_btnCollect.Node.Active = m_btnCollectWithAD.Node.Active = m_spShareBox.Node.Active = false;
    }

    public IEnumerator ShowBonusBar()
    {
        soundMgr.playSound(SoundMgr.Cue.Bar);
        yield return m_MovePanel.startMove();
        foreach (var (place, value) in Values.Index())
        {
            // Ends the loop of the amount before, so that loops don't pile up. After the first
            // place an amount of 0 gets no new loop.
            soundMgr.stopSound(SoundMgr.Cue.Count);
            if (place == 0 || value != 0)
                soundMgr.playSound(SoundMgr.Cue.Count, loop: true);
            yield return CountUp(amounts[place], value);
        }
        ShowButtons();
    }

    public void SkipBonusBar()
    {
        m_MovePanel.SkipMove();
        foreach (var (amount, value) in amounts.Zip(Values))
        {
            amount.Flash.Active = true;
            amount.Show(value);
        }
        ShowButtons();
    }

    public void onClickBtnCollect()
    {
        TakeClick();
        Collect(afterAdvert: false);
    }

    public void onClickBtnCollectWithAD()
    {
        TakeClick();
        // Both callbacks reach Collect, so an advert that isn't watched to its end still pays the
        // single amount.
        XMain.instance!.rewardedAdMgr!.showAd(
            AdMediationMgr.EAdType.DAILY_BONUS,
            () => EndAdvert(true),
            () => EndAdvert(false)
        );
    }

    public void onClickShareStatus()
    {
        // Stored before the sprite is chosen below, because IsSharing reads this setting again.
        XMain.instance?.localSetting.SharingStatus = IsSharing ? 0 : 1;
        m_spShareBox.Node.Active = MainService.loginType == MainService.LoginType.LoginByFB;
        m_spShareBox.SpriteName = IsSharing ? SHARE_BOX_TICKED : SHARE_BOX_UNTICKED;
    }

    private IEnumerator CountUp(Amount amount, long value)
    {
        // The step comes from the length of one frame: 6000 at 1/60 s gives 6000 / 60 / 0.3 = 333,
        // so about 19 frames. The lower limit of 1 keeps the loop moving when a small value would
        // round down to 0.
        var step = Math.Max(1, (long)(value * (double)Time.Delta / m_fOneBonusSecond));
        amount.Flash.Active = true;
        soundMgr.playSound(SoundMgr.Cue.Amount);
        yield return Wait.Seconds(FLASH_EFFECT_DELAY);
        for (var count = 0L; count < value; count += step)
        {
            amount.Show(count);
            yield return null;
        }
        // The loop stops short of the value, at 5994 in a count to 6000 by 333, so the exact
        // number is written here. An amount of 0 skips the loop and is written here too.
        amount.Show(value);
    }

    private void ShowButtons()
    {
        // The last amount's loop is still running here, and a skip can come in the middle of any
        // other.
        soundMgr.stopSound(SoundMgr.Cue.Count);
        // the tutorial has no time for adverts
        var hasAdvert = ZibUtility.ADEnable && !LobbyObject.Tutorials.DoingNewPlayerTutorial;
        (m_btnCollect.Node.Active, m_btnCollectWithAD.Node.Active) = (true, hasAdvert);
        m_btnCollect.Node.LocalPosition = m_btnCollect.Node.LocalPosition with { X = hasAdvert ? BesideAdvert : 0 };
        m_onShowBtn();
    }

    private void TakeClick()
    {
        if (IsSharing)
            JuxFB.Instance?.LinkFBShare(JuxFBShareMgr.EShareMessageType.DailyBonus);
        soundMgr.playSound(SoundMgr.Cue.Collect);
        // Locks both buttons on the first click, so that a second one can't send another request
        // while the advert or the fade is running.
        m_btnCollect.Interactable = m_btnCollectWithAD.Interactable = false;
    }

    private void EndAdvert(bool wasWatched)
    {
        // the player may have been logged out meanwhile
        if (Alive)
            Collect(wasWatched);
    }

    private void Collect(bool afterAdvert)
    {
        var total = afterAdvert ? prize.Total * 2 : prize.Total;
        // The last amount is the sum, which jumps to its double after an advert before the coins
        // fly.
        amounts[^1].Show(total);
        DailyBonusPacketParse.CollectDailyBonus(afterAdvert);
        if (afterAdvert)
            LogEventMgr.instance?.AttributionSendEvent(WATCHAD_EVENT);
        else if (LobbyObject.Tutorials.NeedTutorialEvent)
            LogEventMgr.instance?.TrackerLogEvent(TutorialGetDailyBonusEventName);
        var coins = BasicInfo.Promise(total, shownBy: this);
        // Set before the fade starts, as the coins may take off only when the sky has cleared.
        m_tweenAlphaMask.Finished.Set(() => Fly(coins));
        m_tweenAlphaMask.PlayForward();
    }

    /// <summary>
    /// Runs at the end of the mask's fade. DailyRouletteMgr passes the page's own fade as
    /// m_onFinished, so the page goes only after the coins have played.
    /// </summary>
    private void Fly(BasicInfo.CoinPromise coins)
    {
        LobbyObject.CoinInjectionMgr?.play(CoinInjectionMgr.ECoinInjection.Login, () => m_onFinished());
        coins.Redeem();
    }

    /// <param name="Flash">Plays when it is shown.</param>
    public sealed record Amount(Label Label, Node Flash)
    {
        public void Show(long value) => Label.Text = ZibUtility.GetNumberWithComma(value);
    }
}
