/*
 * Hides a page through alpha alone, leaving its node active, and lets go of the picture when
 * destroyed without disposing it.
 */
using Engine;

namespace Public;

/// <summary>A help page that shows one picture.</summary>
public sealed class GameHelpItem : Component
{
    public Picture m_Texture { get; set; } = null!;

    public void setGameHelpTexture(Texture picture) => m_Texture.Texture = picture;

    public void Show(bool shown) => m_Texture.Alpha = shown ? 1 : 0;

    protected override void OnDestroyed() => m_Texture.Texture = null;
}
