/*
 * Base for a panel's bet buttons: it shows the bet, builds the buttons' sprite names and runs the
 * animation for the highest bet. Init hands over the panel that subclasses report presses to, so
 * it must come before the first press. At a spin, OnPlayStart lets the reminder's answer decide
 * whether the animation starts or stops.
 */
using Engine;
using Utility;

namespace Public;

/// <summary>The bet and its buttons. They only tell the panel of presses; the panel knows the ladder.</summary>
public abstract class CBasicBet : Component
{
    private const string BUTTON_ADD_NAME = "btn_bet1_";
    private const string BUTTON_MINUS_NAME = "btn_bet2_";
    private const string BUTTON_BET_NAME = "btn_bet_";
    private const string BUTTON_MAX_BET_NAME = "btn_maxbet_";
    private const string STYLE_BET_COST_OFF = "sale_";
    private const string STATUS_NORMAL = "1";
    private const string STATUS_BRIGHT = "2";
    private const string STATUS_DARK = "3";

    private readonly MaxBetReminder reminder = new();

    public enum EButton
    {
        Add,
        Minus,
        MaxBet,
        Bet,
    }

    public enum EButtonStyle
    {
        Normal,
        BetCostOff,
    }

    public MaxBetAni? m_maxBetAnimation { get; set; }

    public Label m_txtBetNum { get; set; } = null!;

    public int BetValue
    {
        get;
        // Writes the label at once, so m_txtBetNum must be set before the first value.
        set
        {
            field = value;
            m_txtBetNum.Text = ZibUtility.GetNumberWithComma(value);
        }
    }

    protected GameControlPanelWidget m_GameControl { get; private set; } = null!;

    public virtual void ShowSubPanel(bool shown) { }

    public virtual void SetButtonEnable(bool enabled) { }

    public abstract void SetButtonStyle(EButtonStyle style);

    public void Init(GameControlPanelWidget panel)
    {
        m_GameControl = panel;
        m_maxBetAnimation?.initAnimation();
        reminder.Begin();
    }

    /// <summary>A spin begins.</summary>
    public void OnPlayStart(bool useMaxBet)
    {
        if (reminder.OnSpin(useMaxBet))
            DoMaxBetButtonAnimation();
        else
            StopMaxBetButtonAnimation();
    }

    /// <summary>The player may bet more than before.</summary>
    public void OnMaxBetChanged() => reminder.OnMaxBetChanged();

    public void MoveMaxBetUpText() => m_maxBetAnimation?.moveText();

    public void DoMaxBetButtonAnimation() => m_maxBetAnimation?.doButtonAnimation();

    public void StopMaxBetButtonAnimation() => m_maxBetAnimation?.closeMaxBetAnimation();

    protected static void SetButtonSprite(Button button, EButton kind, EButtonStyle style)
    {
        // Prefix, optional sale part, then status: Add with BetCostOff gives btn_bet1_sale_1,
        // btn_bet1_sale_2 and btn_bet1_sale_3, the first of them used twice. The normal style
        // leaves the middle out, as in btn_bet1_1.
        var name = Prefix(kind) + (style == EButtonStyle.BetCostOff ? STYLE_BET_COST_OFF : "");
        button.SetSprites(name + STATUS_NORMAL, name + STATUS_NORMAL, name + STATUS_BRIGHT, name + STATUS_DARK);
    }

    /// <summary>
    /// A kind without an arm of its own gets the sprites of the plain bet button, so a new kind
    /// needs an arm to look different.
    /// </summary>
    private static string Prefix(EButton kind) =>
        kind switch
        {
            EButton.Add => BUTTON_ADD_NAME,
            EButton.Minus => BUTTON_MINUS_NAME,
            EButton.MaxBet => BUTTON_MAX_BET_NAME,
            _ => BUTTON_BET_NAME,
        };
}
