using Engine;

namespace Lobby.DailyBonus;

/// <summary>The root of the view that holds the daily bonus and the paid wheel.</summary>
public sealed class DailyBonusMgr : Component
{
    private readonly SoundMgr m_SoundMgr = new();

    public DailyRouletteMgr m_DailyRouletteMgr { get; set; } = null!;

    public PayRouletteMgr m_PayRouletteMgr { get; set; } = null!;

    public void initMember(Action onDailyFinished, Action onPaidFinished)
    {
        m_DailyRouletteMgr.initMember(onDailyFinished, m_SoundMgr);
        m_PayRouletteMgr.initMember(onPaidFinished, m_SoundMgr);
        m_SoundMgr.playBGM();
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

    /// <summary>The back key must not leave the game behind the view.</summary>
    protected override void OnEnabled() => ScreenMgr.AddScreenEvent(false, false, ignoreLock: true, Node, null, OnBack);

    /// <summary>Also when the player is logged out in the middle.</summary>
    protected override void OnDisabled()
    {
        ScreenMgr.CancelScreenEvent(OnBack);
        m_SoundMgr.clearDailyMusic();
    }

    /// <summary>A prize can't be turned down: the key skips ahead, and the view stays.</summary>
    private void OnBack()
    {
        if (m_DailyRouletteMgr.skipBtn.ActiveInTree)
            m_DailyRouletteMgr.OnClickSkip();
        // not at once: whoever closes all screens would never get to the end
        Later(0, OnEnabled);
    }

    private static T Shown<T>(T part)
        where T : Component
    {
        part.Node.Active = true;
        return part;
    }
}
