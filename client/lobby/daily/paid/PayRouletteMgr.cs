/*
 * Leads the player through the paid wheel by means of three pages that know each other only
 * through the callbacks set in initMember. A purchase turns the wheel, the wheel's end opens the
 * result, and collecting fades the page out and then calls onFinished. Declining opens the tips
 * instead, and closing those calls onFinished without the fade.
 */
using Engine;
using Utility;

namespace Lobby.DailyBonus;

/// <summary>The wheel that is bought: its offer, its turn, its prize, and a last word for a player who declines.</summary>
public sealed class PayRouletteMgr : Component
{
    public const string PRODUCT_ID = "wheel_double";

    private SoundMgr sound = null!;
    /// <summary>
    /// Decides what a purchase packet may do; see onPurchaseSuccess.
    /// </summary>
    private EStatus m_eStatus;

    private enum EStatus
    {
        IDLE,
        SHOW_PAY_ROULETTE_PAGE,
        ROTATE_ROULETTE,
        SHOW_RESULT_PAGE,
    }

    public RoulettePage m_RoulettePage { get; set; } = null!;

    public ResultPage m_ResultPage { get; set; } = null!;

    public TipsPage m_TipsPage { get; set; } = null!;

    public TweenAlpha m_taFinishedAni { get; set; } = null!;

    /// <summary>The prize with which the pages are tried without a server.</summary>
    public int m_iTestReward { get; set; }

    /// <summary>
    /// The prizes come from the same text as the cells in PaidWheelScene, so an index means the
    /// same cell in both. There must be at least one, or Max throws.
    /// </summary>
    public void initMember(Action onFinished, SoundMgr sounds)
    {
        sound = sounds;
        var prizes = DailyPrize.Amounts(ZibUtility.GetSystemMsg(DailyPrize.PaidWheelText));
        m_RoulettePage.initMember(showResultPage, m_TipsPage.showPage, sounds, prizes);
        m_ResultPage.initMember(doFinishedAni, sounds);
        m_TipsPage.initMember(onFinished, m_RoulettePage.hideRoulette, sounds, prizes.Max());
        m_taFinishedAni.Finished.Set(onFinished);
    }

    public void showRoulettePage()
    {
        m_eStatus = EStatus.SHOW_PAY_ROULETTE_PAGE;
        m_RoulettePage.showPage();
    }

    /// <summary>
    /// Only asks; the wheel turns when onPurchaseSuccess brings the reward.
    /// </summary>
    public void onPressDownPurchase() => XMain.instance?.lobby?.requestPurchase(PRODUCT_ID);

    public void onPurchaseSuccess(long reward)
    {
        // An offered wheel turns at once, even with the tips in front. An unopened one opens first
        // and turns when its zoom ends; until then the status is still IDLE, so bDisplayPage is
        // what refuses a second packet.
        if (m_eStatus == EStatus.SHOW_PAY_ROULETTE_PAGE)
            rotateRoulette(reward);
        else if (m_eStatus != EStatus.IDLE || m_RoulettePage.bDisplayPage)
            Log.Warn($"[DailyBonus]付費輪盤目前狀態為{m_eStatus}，阻擋購買付費輪盤封包!");
        else
            m_RoulettePage.showPage(onOpen: () => rotateRoulette(reward));
    }

    public void showResultPageOnUnaccalimed(long reward)
    {
        m_ResultPage.setRewardNum(reward);
        showResultPage();
    }

    public void testShowPurchaseSuccess() => onPurchaseSuccess(m_iTestReward);

    public void testShowResultPageOnUnaccalimed() => showResultPageOnUnaccalimed(m_iTestReward);

    private void rotateRoulette(long reward)
    {
        // Set first, so that a further packet is refused during the turn.
        m_eStatus = EStatus.ROTATE_ROULETTE;
        m_TipsPage.closePage();
        // The wheel's end callback carries no number, so the result page must have it beforehand.
        m_ResultPage.setRewardNum(reward);
        m_RoulettePage.doRouletteAni(reward);
    }

    private void showResultPage()
    {
        m_eStatus = EStatus.SHOW_RESULT_PAGE;
        m_ResultPage.showPage();
    }

    private void doFinishedAni()
    {
        m_taFinishedAni.PlayForward();
        sound.fadeOutMusic(m_taFinishedAni.Duration);
    }
}
