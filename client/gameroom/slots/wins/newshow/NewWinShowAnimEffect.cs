using Engine;

namespace Public;

/// <summary>The picture around the number of a <see cref="NewWinShowMgr"/>.</summary>
public sealed class NewWinShowAnimEffect : Component
{
    private const string Exit = "Exit";

    /// <summary>Frames until what is closing has gone.</summary>
    private const int CloseTick = 60;

    private int m_Tick;
    private bool m_WaitClose;

    // set by the scene

    public Animator m_WinShowAnim { get; set; } = null!;

    /// <summary>Normal play, then turbo play that begins in the big, the super and the mega stage.</summary>
    public AnimatorController[] m_Controllers { get; set; } = [];

    public Particles[] m_WinCoins { get; set; } = [];

    /// <param name="multi">The win in bets.</param>
    public void ActiveAnim(bool active, bool turbo = false, float multi = 0)
    {
        if (!active)
        {
            // a hidden animator would keep the trigger, and leave at once when it is next shown
            if (m_WinShowAnim.Node.Active)
                m_WinShowAnim.SetTrigger(Exit);
            (m_WaitClose, m_Tick) = (m_WinShowAnim.Node.Active, 0);
            return;
        }
        m_WaitClose = false;
        m_WinShowAnim.Controller = m_Controllers[
            !turbo ? 0
            : multi <= 99 ? 1
            : multi <= 999 ? 2
            : 3
        ];
        m_WinShowAnim.Node.Active = true;
    }

    /// <param name="stage">2 for super, 3 for mega; the first one needs no call.</param>
    public void EnterStage(int stage)
    {
        if (stage > 1)
            m_WinShowAnim.SetTrigger(stage == 2 ? "SuperWin" : "MegaWin");
    }

    public void ResetWinShowAnimEffet() => (m_WaitClose, m_WinShowAnim.Node.Active) = (false, false);

    /// <summary>Coins are of gold or of silver.</summary>
    public void SetCoinTexture(bool gold)
    {
        foreach (var coins in m_WinCoins)
            coins.Material = gold ? null : Material.Greyscale;
    }

    protected override void OnUpdate()
    {
        if (m_WaitClose && ++m_Tick >= CloseTick)
            ResetWinShowAnimEffet();
    }
}
