/*
 * Wires three buttons to the control panel and switches their state and sprites together. The
 * listeners are added on creation but read m_GameControl when a press comes, so Init may run later
 * as long as it precedes the first press.
 */
using Engine;

namespace Public;

/// <summary>The usual bet buttons: more, less and the highest.</summary>
public class CBetMgr : CBasicBet
{
    public Button m_btnMax { get; set; } = null!;

    public Button m_btnAdd { get; set; } = null!;

    public Button m_btnMinus { get; set; } = null!;

    public override void SetButtonEnable(bool enabled) =>
        m_btnAdd.Interactable = m_btnMax.Interactable = m_btnMinus.Interactable = enabled;

    public override void SetButtonStyle(EButtonStyle style)
    {
        SetButtonSprite(m_btnAdd, EButton.Add, style);
        SetButtonSprite(m_btnMinus, EButton.Minus, style);
        SetButtonSprite(m_btnMax, EButton.MaxBet, style);
    }

    protected override void OnCreated()
    {
        Listen(m_btnAdd, EButton.Add);
        Listen(m_btnMinus, EButton.Minus);
        Listen(m_btnMax, EButton.MaxBet);
    }

    private void Listen(Button button, EButton kind) =>
        Touch
            .On(button.Node)
            .Press.Add(press =>
            {
                // The release of a locked button passes this check, so a hold that began before
                // the lock still ends at the panel.
                if (!button.Interactable && press.Down)
                {
                    m_GameControl.ExplainBetLock();
                    return;
                }
                m_GameControl.OnBtnBetPress(kind, press.Down);
                if (kind == EButton.MaxBet && !press.Down)
                    StopMaxBetButtonAnimation();
            });
}
