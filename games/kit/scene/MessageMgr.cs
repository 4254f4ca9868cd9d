using System.Globalization;
using Engine;
using Utility;

namespace Games.Kit;

/// <summary>
/// The notices of free games: won, more of them, over. In auto play they press their own buttons. A game with further
/// notices derives from this.
/// </summary>
public class MessageMgr : Component
{
    private bool[] m_barrBtnEnable = [];

    /// <summary>The sign of the free spins is up.</summary>
    private bool m_bAlreadyShow;

    /// <summary>Runs towards the press of auto play on the notice with this index.</summary>
    private bool m_bStartDelay;
    private int m_iTick;
    private int m_iLogAniEvent;

    /// <summary>The notice of more free games has gone.</summary>
    public Action? g_dOnFreeGameMoreEnd { get; set; }

    /// <summary>Any notice has gone.</summary>
    public Action? g_dOnCloseEnd { get; set; }

    /// <summary>The button of the last notice has been pressed.</summary>
    public Action? g_dOnBackCloseStart { get; set; }

    /// <summary>The button of the first notice has been pressed.</summary>
    public Action? g_dOnInCloseStart { get; set; }

    /// <summary>The sign of the free spins has gone.</summary>
    public Action? g_dOnTweenPlayReverseEnd { get; set; }

    public Func<bool>? g_dIsAutoPlay { get; set; }

    public Action<int>? g_dShowBottomNumber { get; set; }

    public Action? g_dCloseBottomMessage { get; set; }

    public Action? g_dShowCompelete { get; set; }

    // set by the scene

    /// <summary>Frames until auto play presses.</summary>
    public int m_iAutoClickDely { get; set; } = 30;

    public AnimationEvnetObject[] m_arraniEvent { get; set; } = [];

    public int m_iFgInIndex { get; set; }

    public int m_iFgMoreIndex { get; set; } = 1;

    public int m_iFgBackIndex { get; set; } = 2;

    /// <summary>A notice is coming in, standing, or leaving.</summary>
    public bool IsShowing => Array.Exists(m_arraniEvent, notice => notice.Node.Active);

    /// <summary>A notice waits for its button.</summary>
    public bool AwaitsButton => m_barrBtnEnable.Contains(true);

    public void ShowFreeGameIn(int count) => Show(m_iFgInIndex, TextOf(count));

    public void ShowGetFreeGame(int count) => Show(m_iFgMoreIndex, TextOf(count));

    public void CloseGetFreeGame()
    {
        m_barrBtnEnable[m_iFgMoreIndex] = false;
        m_arraniEvent[m_iFgMoreIndex].Close();
    }

    public void ShowFreeGameEnd(long win) => Show(m_iFgBackIndex, "$" + ZibUtility.GetNumberWithComma(win));

    public void ShowFgBottomMessage(int count)
    {
        g_dShowBottomNumber?.Invoke(count);
        m_bAlreadyShow = true;
    }

    public void ShowCompleteLabel() => g_dShowCompelete?.Invoke();

    public void CloseBottomMessage()
    {
        g_dCloseBottomMessage?.Invoke();
        m_bAlreadyShow = false;
    }

    /// <summary>The sign of the free spins has come to rest, up or down.</summary>
    public void OnTweenPlayEnd()
    {
        if (!m_bAlreadyShow)
            g_dOnTweenPlayReverseEnd?.Invoke();
    }

    protected static string TextOf(int count) => count.ToString(CultureInfo.InvariantCulture);

    protected void Show(int index, params string[] numbers)
    {
        m_barrBtnEnable[index] = true;
        m_arraniEvent[index].Node.Active = true;
        m_arraniEvent[index].SetNumber(numbers);
        m_arraniEvent[index].Show();
    }

    /// <summary>A notice's button has been pressed, by whomever; the notice closes.</summary>
    protected virtual void OnButtonTaken(int index)
    {
        if (index == m_iFgBackIndex)
            g_dOnBackCloseStart?.Invoke();
        else if (index == m_iFgInIndex)
            g_dOnInCloseStart?.Invoke();
    }

    /// <summary>A notice has come in.</summary>
    protected virtual void OnStartAniEnd(int index)
    {
        if (g_dIsAutoPlay?.Invoke() == true)
            (m_bStartDelay, m_iTick, m_iLogAniEvent) = (true, 0, index);
    }

    protected override void OnCreated()
    {
        m_barrBtnEnable = new bool[m_arraniEvent.Length];
        for (var i = 0; i < m_arraniEvent.Length; i++)
        {
            var notice = m_arraniEvent[i];
            notice.g_iIndex = i;
            notice.g_dOnAniEnd = OnAniEventEnd;
            notice.g_dOnButtonClick = OnAniButtonClick;
            notice.g_dOnStarAniEnd = OnStartAniEnd;
            notice.Node.Active = false;
        }
    }

    protected override void OnUpdate()
    {
        if (!m_bStartDelay || ++m_iTick < m_iAutoClickDely)
            return;
        m_bStartDelay = false;
        OnAniButtonClick(m_iLogAniEvent);
    }

    private void OnAniButtonClick(int index)
    {
        if (!m_barrBtnEnable[index])
            return;
        m_barrBtnEnable[index] = false;
        OnButtonTaken(index);
        m_arraniEvent[index].Close();
    }

    private void OnAniEventEnd(int index)
    {
        m_arraniEvent[index].Node.Active = false;
        if (index == m_iFgMoreIndex)
            g_dOnFreeGameMoreEnd?.Invoke();
        g_dOnCloseEnd?.Invoke();
    }
}
