using Engine;
using Public;
using static Public.MoveMachine.EPlayType;

namespace Lobby;

/// <summary>A bar that slides out and back. Its buttons filter nothing.</summary>
public sealed class GameFliter : Component
{
    private MoveMachine.EPlayType m_ePlayType;

    // set by the scene

    public MoveMachine m_MoveMachine { get; set; } = null!;

    public Node m_tfBG { get; set; } = null!;

    /// <summary>The machine ignores a press while it moves.</summary>
    public void OnClickOpen() =>
        m_MoveMachine.startMove(m_ePlayType, () => m_ePlayType = m_ePlayType == NORMAL_PLAY ? PLAY_BACK : NORMAL_PLAY);

    protected override void OnStart() => m_MoveMachine.init(m_tfBG);
}
