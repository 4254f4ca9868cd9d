using System.Numerics;
using Engine;

/// <summary>A ruler of dots, with a star in the middle of every ten.</summary>
public sealed class createLine : Component
{
    private const int StarGap = 2;

    // set by the scene

    public Vector2 m_v3StartPos { get; set; }

    public string m_sDotSpriteName { get; set; } = "";

    public string m_sStarSpriteName { get; set; } = "";

    public int m_iWidth { get; set; } = 14;

    public int m_iCount { get; set; } = 50;

    protected override void OnStart()
    {
        var x = m_v3StartPos.X;
        for (var i = 0; i < m_iCount; i++)
        {
            var gap = i % 10 == 5 ? StarGap : 0;
            x += m_iWidth + gap;
            Node.AddSprite(gap > 0 ? m_sStarSpriteName : m_sDotSpriteName, x, m_v3StartPos.Y);
            x += gap;
        }
    }
}
