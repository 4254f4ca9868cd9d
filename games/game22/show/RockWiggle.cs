using Engine;

namespace Game22;

/// <summary>Something that floats in the pool and leans to and fro.</summary>
public sealed class RockWiggle : Component
{
    private const float m_fWiggleSpeed = 1.5f;
    private const float i_Radius = 2;

    private float m_Nowdeg;
    private float rest;

    // set by the scene

    public float m_Startdeg { get; set; }

    protected override void OnCreated() => (m_Nowdeg, rest) = (m_Startdeg, Node.LocalAngle);

    protected override void OnUpdate()
    {
        m_Nowdeg = (m_Nowdeg + m_fWiggleSpeed) % 360;
        Node.LocalAngle = rest - i_Radius * MathF.Cos(float.DegreesToRadians(m_Nowdeg));
    }
}
