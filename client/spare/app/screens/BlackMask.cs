/*
 * Switches the mask's node on and off and sets its widget's alpha; these are separate settings, so
 * choosing an opacity does not show a hidden mask.
 */
using Engine;

/// <summary>A black picture over the screen, translucent or opaque.</summary>
public sealed class BlackMask : Component
{
    private const float m_iOpaqueAlpha = 1;

    public Widget m_ttBlackMask { get; set; } = null!;

    public float m_iTranslucentAlpha { get; set; } = 0.8f;

    public void setActive(bool active) => m_ttBlackMask.Node.Active = active;

    public void setTranslucent() => m_ttBlackMask.Alpha = m_iTranslucentAlpha;

    public void setOpaque() => m_ttBlackMask.Alpha = m_iOpaqueAlpha;
}
