/*
 * Drives plus, minus and exchange buttons through actions given to Init. Plus and minus each own a
 * Hold, which works once on press and then gathers time; OnUpdate passes both to Repeat, which
 * works again whenever enough time has gone by. Disabling a button, releasing it or an open
 * message box resets its Hold, so repeating stops until it is pressed again.
 */
using Engine;

namespace Game02;

/// <summary>The bank's buttons: plus and minus repeat while they are held, and faster after a while.</summary>
public sealed class ExchangeButtonControl : Component
{
    private readonly Hold increase = new();
    private readonly Hold decrease = new();

    public Button m_btnIncrease { get; set; } = null!;

    public Button m_btnDecrease { get; set; } = null!;

    public Button m_btnExchange { get; set; } = null!;

    /// <summary>Played when a button is switched off under the player's finger.</summary>
    public Sound? m_clipReachLimitSound { get; set; }

    // all in seconds

    public float m_fStartAutoClickTime { get; set; } = 0.5f;

    public float m_fStartAutoClickSpeedUpTime { get; set; } = 2;

    public float m_fAutoClickPerTime { get; set; } = 0.1f;

    public float m_fAutoClickSpeedUpPerTime { get; set; } = 0.05f;

    public bool _bIncreaseButtonPressed
    {
        set => increase.Set(value);
    }

    public bool _bDecreaseButtonPressed
    {
        set => decrease.Set(value);
    }

    /// <summary>
    /// Call this before any press: a Hold has no Button or Work until Bind sets them.
    /// </summary>
    public void Init(Action onIncrease, Action onDecrease, Action onExchange)
    {
        Bind(m_btnIncrease, increase, onIncrease);
        Bind(m_btnDecrease, decrease, onDecrease);
        m_btnExchange.Click.Set(onExchange);
    }

    public void SetIncreaseButtonEnable(bool enabled) => Enable(m_btnIncrease, increase, enabled);

    public void SetDecreaseButtonEnable(bool enabled) => Enable(m_btnDecrease, decrease, enabled);

    public void SetExchangeButtonEnable(bool enabled) => m_btnExchange.Interactable = enabled;

    public void CancelPress()
    {
        increase.Release();
        decrease.Release();
    }

    protected override void OnUpdate()
    {
        // Checked before the repeats, so a held button does no work behind the message box and
        // stays released after it closes.
        if (UIMsgBox.IsShow)
            CancelPress();
        Repeat(increase);
        Repeat(decrease);
    }

    private static void Bind(Button button, Hold hold, Action work)
    {
        (hold.Button, hold.Work) = (button, work);
        Touch.On(button.Node).Press.Add(hold.OnPress);
    }

    private void Enable(Button button, Hold hold, bool enabled)
    {
        button.Interactable = enabled;
        // The action itself may switch its button off at a limit. The sound is played only if that
        // cuts off a hold, not when an idle button is disabled.
        if (enabled || !hold.IsPressed)
            return;
        hold.Release();
        AudioPlayer._instance?.PlaySound(m_clipReachLimitSound);
    }

    private void Repeat(Hold hold)
    {
        if (!hold.IsPressed)
            return;
        hold.Held += Time.Delta;
        hold.SinceWork += Time.Delta;
        // With the defaults, a press works at once, again when 0.5 seconds have been held, then
        // whenever more than 0.1 has passed since the last work. From 2 seconds on, more than 0.05
        // is enough.
        var isDue =
            (hold.Held >= m_fStartAutoClickSpeedUpTime && hold.SinceWork > m_fAutoClickSpeedUpPerTime)
            || (hold.Held >= m_fStartAutoClickTime && hold.SinceWork > m_fAutoClickPerTime);
        if (!isDue)
            return;
        // Set to zero rather than reduced, so a long frame brings one repeat and no backlog.
        hold.SinceWork = 0;
        hold.Work();
    }

    private sealed class Hold
    {
        public Button Button { get; set; } = null!;

        public Action Work { get; set; } = null!;

        public bool IsPressed { get; private set; }

        public float Held { get; set; }

        public float SinceWork { get; set; }

        public void OnPress((Node Node, bool Down) press)
        {
            // Clears the times of an earlier hold, so each press begins with the slow delay; for a
            // finger lifted, this is all that happens.
            Release();
            IsPressed = press.Down && Button.Interactable;
            if (IsPressed)
                Work();
        }

        /// <summary>
        /// Unlike OnPress, this does no work at once and keeps times already gathered; the first
        /// work comes from Repeat.
        /// </summary>
        public void Set(bool pressed)
        {
            if (pressed)
                IsPressed = true;
            else
                Release();
        }

        public void Release() => (IsPressed, Held, SinceWork) = (false, 0, 0);
    }
}
