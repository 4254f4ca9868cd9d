using Engine;

namespace Games.Kit;

/// <summary>A notice over the board: it comes in, waits for its button, and leaves.</summary>
public sealed class AnimationEvnetObject : Component
{
    public const string ToStart = "ToStart";
    public const string ToEnd = "ToEnd";

    /// <summary>Its place among the notices.</summary>
    public int g_iIndex { get; set; }

    /// <summary>It has left.</summary>
    public Action<int>? g_dOnAniEnd { get; set; }

    public Action<int>? g_dOnButtonClick { get; set; }

    /// <summary>It has come in.</summary>
    public Action<int>? g_dOnStarAniEnd { get; set; }

    // set by the scene

    public Animator m_animatiorSelf { get; set; } = null!;

    public Button? m_gojButton { get; set; }

    /// <summary>Of a button that comes and goes by itself; it hears the same triggers.</summary>
    public Animator? BtnAnim { get; set; }

    public AbstractSpriteNumber[] m_cspnNumber { get; set; } = [];

    public void Show()
    {
        m_animatiorSelf.SetTrigger(ToStart);
        BtnAnim?.SetTrigger(ToStart);
    }

    public void Close()
    {
        m_animatiorSelf.SetTrigger(ToEnd);
        BtnAnim?.SetTrigger(ToEnd);
    }

    /// <summary>One text for each display, as far as there are any.</summary>
    public void SetNumber(params string[] texts)
    {
        foreach (var (display, text) in m_cspnNumber.Zip(texts))
            display.SetNumber(text);
    }

    public void OnStartAniEnd() => g_dOnStarAniEnd?.Invoke(g_iIndex);

    public void OnAniEnd() => g_dOnAniEnd?.Invoke(g_iIndex);

    public void OnClickButton() => g_dOnButtonClick?.Invoke(g_iIndex);

    protected override void OnCreated() => m_gojButton?.Click.Add(OnClickButton);
}
