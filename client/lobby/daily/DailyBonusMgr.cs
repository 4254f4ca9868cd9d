using Engine;

namespace Lobby.DailyBonus;

/// <summary>The root of the view that holds the daily bonus and the paid wheel.</summary>
public sealed class DailyBonusMgr : Component
{
    private SoundMgr m_SoundMgr = null!;

    public DailyRouletteMgr m_DailyRouletteMgr { get; set; } = null!;

    public PayRouletteMgr m_PayRouletteMgr { get; set; } = null!;

    public void initMember(Action onDailyFinished, Action onPaidFinished)
    {
        m_DailyRouletteMgr.initMember(onDailyFinished, m_SoundMgr);
        m_PayRouletteMgr.initMember(onPaidFinished, m_SoundMgr);
        m_SoundMgr.playBGM();
        // a prize can't be turned down: the key skips ahead, and the view stays
        Node.Add<Overlay>(overlay => (overlay.Back, overlay.Close) = (Skip, onPaidFinished));
    }

    public void showDailyRoulette(DailyPrize prize) => Shown(m_DailyRouletteMgr).showDailyRoulette(prize);

    public void showPayRoulette() => Shown(m_PayRouletteMgr).showRoulettePage();

    public void onPurchasePayRouletteSuccess(long reward) => Shown(m_PayRouletteMgr).onPurchaseSuccess(reward);

    public void showResultPageOnUnaccalimed(long reward) => Shown(m_PayRouletteMgr).showResultPageOnUnaccalimed(reward);

    public void destroySelf()
    {
        Node.Active = false;
        Node.Destroy();
    }

    protected override void OnCreated() => m_SoundMgr = new(Node);

    /// <summary>Also when the player is logged out in the middle.</summary>
    protected override void OnDisabled() => m_SoundMgr.stopAllSounds();

    private void Skip()
    {
        if (m_DailyRouletteMgr.skipBtn.ActiveInTree)
            m_DailyRouletteMgr.OnClickSkip();
    }

    private static T Shown<T>(T part)
        where T : Component
    {
        part.Node.Active = true;
        return part;
    }
}
