using System.Collections;
using System.Numerics;
using Engine;

/// <summary>Slides its node in. The node is hidden until then, so that a window of any shape shows nothing of it.</summary>
public sealed class MovePanel : Component
{
    public Vector3 m_v3StartPos { get; set; }

    public Vector3 m_v3EndPos { get; set; }

    public float m_fDuration { get; set; }

    public Curve m_AnimationCurve { get; set; } = Curve.Linear(0, 0, 1, 1);

    public IEnumerator startMove()
    {
        Node.Active = true;
        for (var time = 0f; time < 1; time += Time.Delta / m_fDuration)
        {
            Node.LocalPosition = Vector3.Lerp(m_v3StartPos, m_v3EndPos, m_AnimationCurve.At(time));
            yield return null;
        }
        SkipMove();
    }

    public void SkipMove() => (Node.Active, Node.LocalPosition) = (true, m_v3EndPos);
}
