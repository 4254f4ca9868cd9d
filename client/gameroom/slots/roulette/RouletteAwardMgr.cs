using Engine;

namespace Game.Tool;

/// <summary>Lays the pictures of the prizes around a wheel, the first at the top and the others anticlockwise.</summary>
public sealed class RouletteAwardMgr : Component
{
    private readonly List<Sprite> m_listAward = [];

    // set by the scene

    /// <summary>The wheel, if the prizes are to turn with it.</summary>
    public Node m_tfParent { get; set; } = null!;

    public Atlas? m_atAward { get; set; }

    /// <summary>From the middle.</summary>
    public float m_fDistance { get; set; }

    public int m_iDepth { get; set; }

    public void initMember(int iAwardCount)
    {
        foreach (var award in m_listAward)
            award.Node.Parent?.Destroy();
        m_listAward.Clear();
        for (var i = 0; i < iAwardCount; i++)
        {
            var holder = m_tfParent.AddNode($"goAward{i}");
            holder.LocalAngle = RouletteHandler.calculateIntervalDeg(iAwardCount) * i;
            m_listAward.Add(
                holder
                    .AddNode($"spAward{i}", 0, m_fDistance)
                    .Add<Sprite>(award => (award.Atlas, award.Depth) = (m_atAward, m_iDepth))
            );
        }
    }

    public void setAwardSprite(int iIndex, string sSpriteName)
    {
        m_listAward[iIndex].SpriteName = sSpriteName;
        m_listAward[iIndex].MakePixelPerfect();
    }
}
