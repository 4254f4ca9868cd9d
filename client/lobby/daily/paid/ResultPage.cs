/*
 * Shows the amount won and, on the button, collects it and starts the coins. PayRouletteMgr calls
 * setRewardNum before showPage, since the amount is kept for the click.
 */
using Engine;
using Utility;

namespace Lobby.DailyBonus;

/// <summary>The paid wheel's prize, which the server keeps until it is collected here.</summary>
public sealed class ResultPage : Component
{
    private SoundMgr sound = null!;
    private Action m_onResultEnd = null!;
    private long m_lReward;

    public AbstractSpriteNumber m_CSpriteNumber { get; set; } = null!;

    public TweenScale m_tsShowPageAni { get; set; } = null!;

    public Button m_btnGet { get; set; } = null!;

    public void initMember(Action onEnd, SoundMgr sounds) => (m_onResultEnd, sound) = (onEnd, sounds);

    /// <summary>
    /// Keeps the amount as well as showing it, because onPressDownGet credits m_lReward.
    /// </summary>
    public void setRewardNum(long reward) =>
        m_CSpriteNumber.SetNumber(ZibUtility.GetNumberWithComma(m_lReward = reward));

    public void showPage()
    {
        Node.Active = true;
        sound.playSound(SoundMgr.Cue.Slide);
        m_tsShowPageAni.PlayForward();
    }

    public void onPressDownGet()
    {
        // Nothing here enables the button again, so a prize is collected by one click only.
        m_btnGet.Interactable = false;
        sound.playSound(SoundMgr.Cue.Collect);
        DailyBonusPacketParse.CollectPaidPrize();
        BasicInfo.Promise(m_lReward).Redeem();
        XMain.instance!.lobby!.CoinInjectionMgr?.play(CoinInjectionMgr.ECoinInjection.Notice, () => m_onResultEnd());
    }
}
