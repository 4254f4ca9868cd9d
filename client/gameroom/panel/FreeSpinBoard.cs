/*
 * Shows either a free spin count or a completion mark on an animated board, with m_IsShowing
 * keeping UP from being triggered again until Hide.
 */
using Engine;

/// <summary>The free spins on a canvas panel.</summary>
public sealed class FreeSpinBoard : Component
{
    public const string DOWN = "down";
    public const string UP = "up";

    private bool m_IsShowing;

    public Node m_Complete { get; set; } = null!;

    public Node m_Colon { get; set; } = null!;

    public Label m_SpinCount { get; set; } = null!;

    public Animator m_Animator { get; set; } = null!;

    public void ShowFreeSpinCount(int count)
    {
        m_SpinCount.Text = count.ToString();
        Show(isComplete: false);
    }

    public void ShowFreeSpinComplete() => Show(isComplete: true);

    public void Hide()
    {
        m_IsShowing = false;
        m_Animator.SetTrigger(DOWN);
    }

    private void Show(bool isComplete)
    {
        // Counts of 5, 4 and 3 in a row trigger UP only for 5; the others just change the text.
        if (!m_IsShowing)
            m_Animator.SetTrigger(UP);
        m_IsShowing = true;
        m_Complete.Active = isComplete;
        m_Colon.Active = m_SpinCount.Node.Active = !isComplete;
    }
}
