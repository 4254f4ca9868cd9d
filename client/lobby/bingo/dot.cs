using System.Numerics;
using Engine;

namespace Lobby.Bingo;

/// <summary>A ball that bounces round inside a ring, always along a chord of the same length.</summary>
public sealed class dot : Component
{
    private const float m_f圓半徑 = 105;

    private Vector2 m_v3出發點;
    private Vector2 m_v3碰撞點;
    private float way;

    /// <summary>In units a second.</summary>
    public float Speed { get; set; }

    /// <summary>The start, mirrored in the radius through the point that was hit.</summary>
    public static Vector2 getForwardTarget(Vector2 start, Vector2 hit) =>
        hit == Vector2.Zero ? hit : -Vector2.Reflect(start, Vector2.Normalize(hit));

    protected override void OnCreated()
    {
        var angle = Maths.RandomFloat(0, MathF.Tau);
        (m_v3出發點, m_v3碰撞點, way) = (
            OnRing(angle),
            OnRing(angle + Maths.RandomFloat(1.6f, 4.6f)),
            Maths.RandomFloat()
        );
    }

    protected override void OnUpdate()
    {
        way += Speed * Time.Delta / Vector2.Distance(m_v3出發點, m_v3碰撞點);
        if (way >= 1)
            (m_v3出發點, m_v3碰撞點, way) = (m_v3碰撞點, getForwardTarget(m_v3出發點, m_v3碰撞點), 0);
        Node.LocalPosition = new(Vector2.Lerp(m_v3出發點, m_v3碰撞點, way), 0);
        Node.LocalAngle = (Node.LocalAngle + Speed * Time.Delta) % 360;
    }

    private static Vector2 OnRing(float angle) => m_f圓半徑 * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
}
