using Engine;

namespace Game22;

/// <summary>Something that floats in the pool and leans to and fro.</summary>
public sealed class RockWiggle : Component
{
    private float m_Nowdeg;
    private float rest;

    // set by the scene

    public float m_Startdeg { get; set; }

    public float m_fWiggleSpeed { get; set; } = 1.5f;

    public float i_Radius { get; set; } = 2;

    protected override void OnCreated() => (m_Nowdeg, rest) = (m_Startdeg, Node.LocalAngle);

    protected override void OnUpdate()
    {
        m_Nowdeg = (m_Nowdeg + m_fWiggleSpeed) % 360;
        Node.LocalAngle = rest - i_Radius * MathF.Cos(float.DegreesToRadians(m_Nowdeg));
    }
}
