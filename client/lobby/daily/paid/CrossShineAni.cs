using System.Collections;
using Engine;

namespace Jux;

/// <summary>While it is shown, lights one sparkle after the other with a dark pause between them.</summary>
public sealed class CrossShineAni : Component
{
    public Widget[] m_wgArrLight { get; set; } = [];

    public float m_fNextShineIntervalTime { get; set; } = 0.1f;

    public float m_fSingleShineDuration { get; set; } = 0.3f;

    protected override void OnEnabled() => Run(Shine());

    private IEnumerator Shine()
    {
        Array.ForEach(m_wgArrLight, light => light.Alpha = 0);
        for (var index = 0; ; index = (index + 1) % m_wgArrLight.Length)
        {
            m_wgArrLight[index].Alpha = 1;
            yield return Wait.Seconds(m_fSingleShineDuration);
            m_wgArrLight[index].Alpha = 0;
            yield return Wait.Seconds(m_fNextShineIntervalTime);
        }
    }
}
