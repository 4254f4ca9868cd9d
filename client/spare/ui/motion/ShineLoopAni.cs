/*
 * Fades highlights in and out in turn through a TweenAlpha added to each. OnStart registers them
 * in order, and OnUpdate starts the next one when m_fIntervial has passed, going back to the first
 * after the last. An item runs by itself once started, so shines overlap when the interval is
 * shorter than the duration.
 */
using Engine;

/// <summary>Lets highlights shine one after the other, over and over: those listed, then the object's own children.</summary>
public class ShineLoopAni : Component
{
    public sealed class ShineItem
    {
        private readonly TweenAlpha m_taShine;

        public ShineItem(Node shine, float duration, Curve curve)
        {
            m_taShine = shine.Add<TweenAlpha>(tween =>
            {
                (tween.From, tween.To) = (0, 1);
                (tween.Duration, tween.Curve) = (duration * GET_HALF, curve);
                tween.Enabled = false;
            });
            m_taShine.Finished.Set(playExtinguish);
            m_taShine.ResetToBeginning();
        }

        public void playShine() => m_taShine.PlayForward();

        public void playExtinguish()
        {
            // Finished comes after the fade out as well; Factor is 0 by then, so the reverse play
            // does not start again.
            if (m_taShine.Factor > 0)
                m_taShine.PlayReverse();
        }
    }

    private const float GET_HALF = 0.5f;

    public Node[] m_tfArrShine = [];

    /// <summary>Seconds of one shine, from dark to dark.</summary>
    public float m_fDuration = 1;

    /// <summary>Seconds from the start of one shine to that of the next.</summary>
    public float m_fIntervial = 0.5f;

    public Curve m_ShineAniCurve = Curve.Linear(0, 0, 1, 1);

    private readonly List<ShineItem> m_listShineItem = [];
    private int m_iItemIndex;
    private float m_fTime;

    /// <summary>
    /// Duration and curve are taken over here; assigning the fields later does not reach items
    /// already registered.
    /// </summary>
    public void registerShineAni(Node shine) => m_listShineItem.Add(new(shine, m_fDuration, m_ShineAniCurve));

    public void autoRegisterAniWithInspector() => Array.ForEach(m_tfArrShine, registerShineAni);

    public void autoRegisterWithChild()
    {
        foreach (var child in Node.Children)
            registerShineAni(child);
    }

    /// <summary>
    /// Needs at least one registered item, which OnUpdate checks first: an empty list has no
    /// element at m_iItemIndex.
    /// </summary>
    public void doShineAni()
    {
        m_listShineItem[m_iItemIndex].playShine();
        m_iItemIndex = (m_iItemIndex + 1) % m_listShineItem.Count;
    }

    protected override void OnStart()
    {
        autoRegisterAniWithInspector();
        autoRegisterWithChild();
    }

    protected override void OnUpdate()
    {
        if (m_listShineItem.Count == 0)
            return;
        m_fTime += Time.Delta;
        if (m_fTime < m_fIntervial)
            return;
        m_fTime = 0;
        doShineAni();
    }
}
