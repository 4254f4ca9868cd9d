/*
 * Plays the texts of m_arrHintData in order, each with its own place, size and arrow. StartHint
 * switches the node on and runs ShowAll as a routine, which shows a text, waits, hides the bubble
 * and pauses before the next. After the last one it calls Stop and then tells m_onPlayFinished.
 * Set the data before StartHint.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Utility;

/// <summary>A speech bubble that says a few things one after the other.</summary>
public class HintItem : Component
{
    public delegate void DPlayFinished();

    public enum EArrowToward
    {
        Up,
        Down,
    }

    /// <param name="iSystemMsgIndex">The number of its text.</param>
    public readonly record struct HintData(
        EArrowToward eArrowToward,
        Vector3 v3BoardPosition,
        Vector3 v3ArrowPosition,
        int iBoardWidth,
        int iBoardHeight,
        int iSystemMsgIndex
    );

    // set by the scene

    public Sprite m_spBoard { get; set; } = null!;

    public Sprite m_spArrow { get; set; } = null!;

    public Label m_lblHint { get; set; } = null!;

    /// <summary>How much smaller than the board the text is.</summary>
    public int m_iMargin { get; set; } = 30;

    public float m_fShowHintSecond { get; set; } = 2;

    /// <summary>The pause between two texts.</summary>
    public float m_fHideHintSecond { get; set; } = 1.5f;

    public HintData[] m_arrHintData { get; set; } = [];

    /// <summary>Told when the last text has been shown.</summary>
    public DPlayFinished? m_onPlayFinished { get; set; }

    /// <summary>
    /// True from StartHint to Stop, also in the pauses when no bubble is seen.
    /// </summary>
    public bool IsPlaying { get; protected set; }

    public virtual void SetActive(bool active) => Node.Active = active;

    /// <summary>
    /// During the new player's tutorial, or without texts, it returns before anything starts, and
    /// m_onPlayFinished is not called.
    /// </summary>
    public virtual void StartHint()
    {
        if (XMain.instance?.lobby is { Tutorials.DoingNewPlayerTutorial: true })
        {
            Log.Info("新手教學進行中,不顯示大廳提示");
            return;
        }
        if (m_arrHintData.Length == 0)
            return;
        IsPlaying = true;
        SetActive(true);
        // A second call begins again at the first text; without this, two routines would switch
        // the same bubble on and off.
        StopRoutines();
        Run(ShowAll());
    }

    public virtual void Stop()
    {
        IsPlaying = false;
        SetActive(false);
    }

    /// <summary>
    /// The pause stands only between texts: three of them with the default times take 2 + 1.5 + 2 +
    /// 1.5 + 2 = 9 seconds.
    /// </summary>
    private IEnumerator ShowAll()
    {
        for (var i = 0; i < m_arrHintData.Length; i++)
        {
            if (i > 0)
                yield return Wait.Seconds(m_fHideHintSecond);
            ShowHint(m_arrHintData[i]);
            yield return Wait.Seconds(m_fShowHintSecond);
            SetBubbleActive(false);
        }
        // Stop comes before the callback, so a listener may call StartHint at once without its new
        // run being hidden again.
        Stop();
        m_onPlayFinished?.Invoke();
    }

    private void ShowHint(HintData hint)
    {
        // The arrow's picture points up unflipped.
        m_spArrow.Flip = hint.eArrowToward == EArrowToward.Down ? Flip.Vertical : Flip.None;
        m_spArrow.Node.LocalPosition = hint.v3ArrowPosition;
        m_spBoard.Node.LocalPosition = hint.v3BoardPosition;
        m_spBoard.SetSize(hint.iBoardWidth, hint.iBoardHeight);
        // The margin is taken once from each dimension: a board of 300 by 100 with margin 30
        // leaves 270 by 70 for the text.
        m_lblHint.SetSize(hint.iBoardWidth - m_iMargin, hint.iBoardHeight - m_iMargin);
        m_lblHint.Text = ZibUtility.GetSystemMsg(hint.iSystemMsgIndex);
        SetBubbleActive(true);
    }

    private void SetBubbleActive(bool active) => m_spBoard.Node.Active = m_spArrow.Node.Active = active;
}
