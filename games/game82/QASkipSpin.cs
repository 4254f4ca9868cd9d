using Engine;
using Games.Kit;
using Public;

namespace Game82;

/// <summary>For tests of the server: while it is on, it bets every second frame, past the panel and the reels.</summary>
public sealed class QASkipSpin : Component
{
    private const int THRESHOLD = 2;

    private bool m_bEnable;
    private int m_iTimer;

    /// <summary>Set by the scene.</summary>
    public Game82Root Root { get; set; } = null!;

    public void onClick() => (m_bEnable, m_iTimer) = (!m_bEnable, 0);

    protected override void OnStart() =>
        Gui.On(
            Node,
            gui =>
            {
                if (gui.Button(new(1110, 90, 160, 40), "連續下注", m_bEnable))
                    onClick();
            }
        );

    protected override void OnUpdate()
    {
        if (!m_bEnable || m_iTimer++ < THRESHOLD)
            return;
        m_iTimer = 1;
        Root.Send(GameControlPanelWidget.BetByteArrayReset(ResultMessages.Protocol.Bet, Root.Panel.TotalBetValue));
    }
}
