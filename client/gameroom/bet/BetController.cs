/*
 * Holds the bet shown on a canvas panel and changes it on button presses. A press goes through
 * SetButtonBet to HoldRepeat, which calls ChangeBet at once and again from OnUpdate while the
 * button is held. ChangeBet asks BetAdjustment for the next value and stores it through BetValue,
 * which writes the label and signals listeners. Init must run first, since it creates the ladder
 * and wires the buttons.
 */
using Engine;
using Game251;
using Utility;

namespace Public;

/// <summary>The bet of the canvas panel: it owns the value, the ladder and the buttons.</summary>
public sealed class BetController : Component
{
    /// <summary>One for all canvas panels; each takes the lobby's when it starts.</summary>
    private static float betCostRatio = 1;

    private readonly MaxBetReminder reminder = new();
    private readonly HoldRepeat repeat;
    private BetType betType;
    private int betValue;

    public BetController() => repeat = new(ChangeBet);

    public delegate bool GetHasExtraSpin();

    public enum BetType
    {
        Add,
        Minus,
        Max,
    }

    public enum BetButtonStyle
    {
        Normal,
        BetCostOff,
    }

    // set by the panel's scene

    public Label betValueText { get; set; } = null!;

    /// <summary>In the order of <see cref="BetType"/>.</summary>
    public Button[] betButtons { get; set; } = [];

    public UIButtonSpriteName[] betSprite { get; set; } = [];

    public UIButtonSpriteName[] betCostOffSprite { get; set; } = [];

    public BetAdjustmentSetting betAdjustmentSetting { get; set; } = null!;

    public MaxBetAni? maxBetAnimation { get; set; }

    public BetAdjustment betAdjustment { get; private set; } = null!;

    public Signal onChangeBetValue { get; } = new();

    public Signal<bool> onCanChangeBetValue { get; } = new();

    public GetHasExtraSpin? CheckExtraSpin { get; set; }

    public Action? UpdateSpinButtonStatus { get; set; }

    public bool CanChangeBet { get; private set; } = true;

    public Sound? betSound { get; private set; }

    public int BetValue
    {
        get => betValue;
        set
        {
            betValue = value;
            betValueText.Text = ZibUtility.GetNumberWithComma(value);
            onChangeBetValue.Call();
        }
    }

    public int OneBetValue => betAdjustment.OneBetValue;

    public int GetMaxBetValueByLevel => betAdjustmentSetting.GetMaxBetValueByLevel(Lobby.BasicInfo.Level);

    /// <summary>
    /// Compares with the top for the level, not for the money: with a level top of 500 and money
    /// for 200, a bet of 200 gives false.
    /// </summary>
    public bool IsUseMaxBetValue => BetValue == GetMaxBetValueByLevel;

    public bool HasExtraSpin => CheckExtraSpin?.Invoke() ?? false;

    public float BetCostRatio
    {
        get => betCostRatio;
        // Assign this after Init: the ladder is made there and starts with a ratio of 1, whatever
        // the shared field holds.
        set => betCostRatio = betAdjustment.BetCostRatio = value;
    }

    public void Init(GetHasExtraSpin hasExtraSpin, Sound? sound, Action updateSpinButton)
    {
        maxBetAnimation?.initAnimation();
        reminder.Begin();
        (CheckExtraSpin, betSound, UpdateSpinButtonStatus) = (hasExtraSpin, sound, updateSpinButton);
        betAdjustment = new(betAdjustmentSetting);
        BetValue = betAdjustment.GetCurrentFitBetValue();
        for (var i = 0; i < betButtons.Length; i++)
        {
            var type = (BetType)i;
            Touch.On(betButtons[i].Node).Press.Add(press => SetButtonBet(type, press.Down));
        }
        UpdateSpinButtonStatus();
    }

    /// <summary>
    /// An extra spin is passed on as free, so a raise made for it does not replace a shared bet
    /// that is already stored.
    /// </summary>
    public void SaveBetRatio() => betAdjustment.SaveBetRatio(BetValue, HasExtraSpin);

    public static int GetBetCostValue(int bet) =>
        Game251Main.IsInTournamentGame ? bet : BetAdjustmentSetting.Cost(betCostRatio, bet);

    public void SetButtonStyle(BetButtonStyle style)
    {
        // Both face arrays run parallel to betButtons; one that is shorter fails below with an
        // index out of range.
        var faces = style == BetButtonStyle.Normal ? betSprite : betCostOffSprite;
        for (var i = 0; i < betButtons.Length; i++)
            faces[i].SetOn(betButtons[i]);
    }

    public void SetCanChangeBet(bool canChange)
    {
        CanChangeBet = canChange;
        // A hold must end here: SetButtonBet ignores the release while locked, and OnUpdate would
        // go on changing the bet.
        if (!canChange)
            repeat.Release();
        foreach (var button in betButtons)
            button.Interactable = canChange;
        onCanChangeBetValue.Call(canChange);
    }

    public void OnStartSpin(bool useMaxBet)
    {
        if (reminder.OnSpin(useMaxBet))
            maxBetAnimation?.doButtonAnimation();
        else
            maxBetAnimation?.closeMaxBetAnimation();
    }

    public void OnMaxBetChanged() => reminder.OnMaxBetChanged();

    public void ShowMaxBetUpHint() => maxBetAnimation?.moveText();

    public void SetButtonBet(BetType type, bool pressed)
    {
        if (!CanChangeBet)
            return;
        // Set before Press, which calls ChangeBet at once and would otherwise step the way of the
        // previous button.
        betType = type;
        if (pressed)
            repeat.Press();
        else
            repeat.Release();
        UpdateSpinButtonStatus?.Invoke();
        GameControlPanel.onAdjustBet.Call();
    }

    protected override void OnUpdate() => repeat.Tick();

    private void ChangeBet()
    {
        OptionalSound.Play(betSound);
        var atLimit = false;
        BetValue = betType switch
        {
            BetType.Add => betAdjustment.GetNextFitBetValue(BetValue, true, out atLimit, HasExtraSpin),
            BetType.Minus => betAdjustment.GetLastFitBetValue(BetValue, true, out atLimit, HasExtraSpin),
            _ => betAdjustment.GetMaxFitBetValue(BetValue, true, HasExtraSpin),
        };
        // Add reports a limit when the money fails, Minus at the bottom step. With steps of 100,
        // 200 and 500, all allowed and covered, holding Add runs 100, 200, 500 and on to 100
        // again, as the wrap is no limit. Max gets there in one step, so it never repeats.
        if (atLimit || betType == BetType.Max)
            repeat.Release();
        UpdateSpinButtonStatus?.Invoke();
    }
}
