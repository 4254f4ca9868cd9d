using Engine;

namespace Lobby;

/// <summary>A flipbook for the events' scenes: a new picture in every frame, round and round, and hidden when it stops.</summary>
public sealed class SequenceAniMgr : Component
{
    private int m_iIndex;

    public Sprite m_spPic { get; set; } = null!;

    public string[] m_sArySpriteName { get; set; } = [];

    public bool getIsPlay { get; private set; }

    public void start() => (Node.Active, getIsPlay, m_iIndex) = (true, true, 0);

    public void stop() => Node.Active = getIsPlay = false;

    protected override void OnUpdate()
    {
        if (!getIsPlay || m_sArySpriteName.Length == 0)
            return;
        m_spPic.SpriteName = m_sArySpriteName[m_iIndex];
        m_iIndex = (m_iIndex + 1) % m_sArySpriteName.Length;
    }
}
