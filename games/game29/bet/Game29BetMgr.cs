/*
 * Slides the bet tray in and out and switches the bet buttons on and off. Both the panel, through
 * SetButtonEnable, and the player, through the bet button, end in ShowSubPanel, which moves the
 * tray and frees its side buttons only on arrival.
 */
using System.Numerics;
using Engine;
using Public;

namespace Game29;

/// <summary>The bet buttons of the panel. They open the tray with the bets of both sides, which leaves for the spin.</summary>
public sealed class Game29BetMgr : CBasicBet
{
    /// <summary>From the panel's upper edge.</summary>
    public static readonly Vector2 m_vecEnablePosition = new(0, 32);
    private static readonly Vector2 m_vecDisablePosition = new(0, -60);

    private const float MoveSeconds = 0.25f;

    /// <summary>
    /// True at the start because BetTray puts the tray at its open place.
    /// </summary>
    private bool m_bIsEnable = true;

    /// <summary>The player has not closed it himself.</summary>
    private bool isWanted = true;
    private Tween? move;

    // set by the scene

    /// <summary>The tray.</summary>
    public Node m_movePanel { get; set; } = null!;

    public Button m_btnBet { get; set; } = null!;

    public Button m_btnMaxBet { get; set; } = null!;

    public CBtnBetControl betControl { get; set; } = null!;

    public override void ShowSubPanel(bool shown)
    {
        if (m_bIsEnable == shown)
            return;
        m_bIsEnable = shown;
        // Locked while it moves; this also releases a button that is still held, so the bet stops
        // rising.
        betControl.SetBtnDarkLightEnable(false);
        // Starts from where the tray is now, so turning round halfway makes no jump.
        var (from, to) = (
            m_movePanel.LocalPosition,
            new Vector3(shown ? m_vecEnablePosition : m_vecDisablePosition, 0)
        );
        m_movePanel.Active = true;
        // An older move must not reach its end, or it would hide or unlock the tray against the
        // newer call.
        move?.Kill();
        move = Tween
            .Value(0, 1, MoveSeconds, share => m_movePanel.LocalPosition = Vector3.Lerp(from, to, share))
            .OnDone(() =>
            {
                m_movePanel.Active = shown;
                betControl.SetBtnDarkLightEnable(shown);
            });
    }

    public override void SetButtonEnable(bool enabled)
    {
        m_btnBet.Interactable = enabled;
        betControl.SetBtnMaxClearEnable(enabled);
        // Only enabling brings the tray back, and only if the player had not closed it.
        if (enabled)
            ShowSubPanel(isWanted);
    }

    public override void SetButtonStyle(EButtonStyle style)
    {
        SetButtonSprite(m_btnBet, EButton.Bet, style);
        SetButtonSprite(betControl.m_Clearbtn, EButton.Minus, style);
        SetButtonSprite(m_btnMaxBet, EButton.MaxBet, style);
    }

    protected override void OnCreated() =>
        m_btnBet.Click.Add(() =>
        {
            CBtnBetControl.Play(m_GameControl.m_soundBtnOpenInfo);
            isWanted = !m_bIsEnable;
            ShowSubPanel(isWanted);
        });
}
