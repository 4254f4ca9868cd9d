using Engine;

/// <summary>One digit of a draw: changes at random until it stops on its own.</summary>
internal sealed class LotteryNumber(Label label, Action stopped)
{
    private static readonly string[] Figures = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9"];

    private string m_sTarget = "";
    private int m_iPlayTick;
    private int changesLeft;
    private int m_iTimer;

    public void SetTarget(char target)
    {
        m_sTarget = target.ToString();
        (label.Text, label.Alpha) = ("", 1);
    }

    public void Clear()
    {
        changesLeft = 0;
        (label.Text, label.Alpha) = ("", 0);
    }

    public void ShowRandom() => label.Text = Maths.RandomOf(Figures);

    /// <param name="ticks">Frames from one change to the next.</param>
    public void Play(int ticks, int changes) => (m_iPlayTick, changesLeft, m_iTimer) = (ticks, changes, 0);

    /// <summary>One frame.</summary>
    public void NumberUpdate()
    {
        if (changesLeft == 0 || ++m_iTimer < m_iPlayTick)
            return;
        m_iTimer = 0;
        if (--changesLeft > 0)
        {
            ShowRandom();
            return;
        }
        label.Text = m_sTarget;
        stopped();
    }
}
