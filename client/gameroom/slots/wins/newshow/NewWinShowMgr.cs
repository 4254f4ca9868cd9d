using Engine;

namespace Public;

/// <summary>
/// The win pop-up of a few games: a small win with its title, or a great show that the player may cut short. Everything is
/// counted in frames.
/// </summary>
public sealed class NewWinShowMgr : Component
{
    private const int GrowFrames = 240;
    private const float GrownSize = 1.15f;

    /// <summary>What a number of the super stage has grown to by its end.</summary>
    private const float SuperSize = 1.1f;

    /// <summary>A great amount rests so long before the game goes on.</summary>
    private const int RestFrames = 45;

    private EnumWinShowStep m_eWinShowStep;
    private GameControlPanelWidget m_ControlMgr = null!;
    private NewWinShowNumber.m_delegate? m_CallBackEvent;
    private int m_iTick;

    private enum EnumWinShowStep
    {
        Standby,
        WinShowEnd_Delay,
    }

    // set by the scene

    public Widget m_container { get; set; } = null!;

    public NewWinShowNumber m_Number { get; set; } = null!;

    public NewWinShowAnimEffect m_WinShowAnimEffect { get; set; } = null!;

    /// <summary>Takes the player's tap while a great amount runs up.</summary>
    public Node m_TapTrigger { get; set; } = null!;

    public int defaultFadeOutTick { get; set; } = 5;

    public bool IsTurbo { get; set; }

    public void InitNewWinShow(GameControlPanelWidget panel)
    {
        m_ControlMgr = panel;
        SetVisible(false);
    }

    public void SetVisible(bool visible)
    {
        m_container.Alpha = visible ? 1 : 0;
        if (visible)
            return;
        m_WinShowAnimEffect.ResetWinShowAnimEffet();
        m_TapTrigger.Active = false;
        m_Number.StopSound();
        m_eWinShowStep = EnumWinShowStep.Standby;
    }

    public void SetCoinTexture(bool gold) => m_WinShowAnimEffect.SetCoinTexture(gold);

    /// <summary>Call it first: the size of the win decides how it is shown.</summary>
    /// <param name="multi">The win in bets.</param>
    public void CheckWinShowBGM(float multi)
    {
        m_Number.ScoreMulti = multi;
        if (m_Number.IsBig)
            m_Number.StartWinShowBGM();
    }

    /// <param name="turbo">A great amount stands at once.</param>
    public void FadeIn(bool turbo, int frames, long win, int bet, NewWinShowNumber.m_delegate? ended)
    {
        (IsTurbo, m_CallBackEvent) = (turbo, ended);
        if (m_Number.IsBig)
        {
            CWidgetTween.PlayScale(m_container, 0, 1, 1);
            CWidgetTween.PlayAlpha(m_container, 0, 1, frames, _ => StartGrowUp());
            m_WinShowAnimEffect.ActiveAnim(true, turbo, bet == 0 ? 0 : (float)win / bet);
        }
        else
        {
            CWidgetTween.PlayScale(m_container, 0, 1, frames);
            CWidgetTween.PlayAlpha(m_container, 0, 1, frames);
        }
        m_Number.ShowScoreAnim(turbo, win, bet, OnWinShowEnd);
    }

    public void FadeOut(CWidgetTween.OnTweenEnd? end = null) => FadeOut(defaultFadeOutTick, end);

    public void FadeOut(int frames, CWidgetTween.OnTweenEnd? end = null)
    {
        m_WinShowAnimEffect.ActiveAnim(false);
        if (m_container.Alpha != 1)
            return;
        CWidgetTween.PlayScale(m_container, Size, m_Number.IsBig ? 1 : 0, frames);
        CWidgetTween.PlayAlpha(m_container, 1, 0, frames, end);
        m_Number.StopSound();
    }

    /// <summary>The player has seen enough of the count.</summary>
    public void TapToEndRunScore()
    {
        if (!m_TapTrigger.Active)
            return;
        var seen = Math.Max(1, m_Number.WinShowState);
        m_Number.GotoScoreRunEnd();
        // a stage that was skipped still shows in the size
        if (m_Number.WinShowState > seen)
            CWidgetTween.PlayScale(m_container, Size, m_Number.WinShowState == 2 ? SuperSize : GrownSize, 1);
    }

    protected override void OnUpdate()
    {
        if (m_eWinShowStep != EnumWinShowStep.WinShowEnd_Delay || ++m_iTick < RestFrames)
            return;
        m_eWinShowStep = EnumWinShowStep.Standby;
        m_CallBackEvent?.Invoke();
    }

    private float Size => m_container.Node.LocalScale.X;

    private void StartGrowUp()
    {
        // a short count may have ended before
        if (m_eWinShowStep != EnumWinShowStep.Standby)
            return;
        m_TapTrigger.Active = true;
        if (IsTurbo)
            TapToEndRunScore();
        else
            CWidgetTween.PlayScale(m_container, 1, GrownSize, GrowFrames);
    }

    private void OnWinShowEnd()
    {
        m_ControlMgr.ScoreValue = m_Number.Value;
        if (!m_Number.IsBig)
        {
            m_CallBackEvent?.Invoke();
            return;
        }
        m_TapTrigger.Active = false;
        CWidgetTween.PlayScale(m_container, Size, Size, 1);
        (m_eWinShowStep, m_iTick) = (EnumWinShowStep.WinShowEnd_Delay, 0);
    }
}
