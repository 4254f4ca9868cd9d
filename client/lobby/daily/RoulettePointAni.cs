using Engine;

namespace Jux;

/// <summary>A wheel's pointer: each peg kicks it aside, the harder the faster the wheel runs, and it falls back.</summary>
public sealed class RoulettePointAni : Component
{
    private const float m_fMaxAngle = 60;
    private const float m_fMinIncreaseAngle = 20;

    /// <summary>The share of its angle that it loses in a second.</summary>
    public float m_fDropSpeed { get; set; } = 12;

    /// <param name="rotaryRate">The last frame's share of the wheel's whole way.</param>
    public void increasePoint(float rotaryRate) =>
        Node.LocalAngle = Math.Min(
            m_fMaxAngle,
            Node.LocalAngle + rotaryRate / Time.Delta * m_fMaxAngle + m_fMinIncreaseAngle
        );

    protected override void OnUpdate()
    {
        if (Node.LocalAngle > 0)
            Node.LocalAngle *= Math.Max(0, 1 - Time.Delta * m_fDropSpeed);
    }
}
