/*
 * Eases nothing: a uniform scale starts at 0 and moves linearly to the target that show sets, one
 * step for each OnUpdate of the owner.
 */
using Engine;

namespace Public;

/// <summary>Scales an object at an even speed; its owner updates it each frame.</summary>
public sealed class SuperWinAniScale
{
    private readonly Node m_tfObject;
    private readonly Action? m_OnAniScaleFinish;
    private float m_fScale;
    private float m_fSpeed = 1;
    private float m_fTarget;

    /// <summary>The object disappears at once.</summary>
    public SuperWinAniScale(Node node, Action? finished)
    {
        (m_tfObject, m_OnAniScaleFinish) = (node, finished);
        Apply();
    }

    public bool checkIsFinish => m_fScale == m_fTarget;

    /// <summary>
    /// The sign of the speed is dropped, as the direction follows from the target.
    /// </summary>
    public void show(float target, float speed) => (m_fTarget, m_fSpeed) = (target, MathF.Abs(speed));

    public void OnUpdate(float seconds)
    {
        m_fScale = Maths.MoveTowards(m_fScale, m_fTarget, m_fSpeed * seconds);
        Apply();
        // Holds on each update that ends at the target, also before the first show, when scale and
        // target are both 0, so the callback can run repeatedly.
        if (checkIsFinish)
            m_OnAniScaleFinish?.Invoke();
    }

    private void Apply() => m_tfObject.LocalScale = new(m_fScale, m_fScale, m_fScale);
}
