/*
 * Picks the avatar sprite by its number in two digits: 5 gives avatar_05, and 0 the default,
 * avatar_21.
 */
using Engine;

namespace Public;

/// <summary>A player's picture.</summary>
public sealed class UITextureWithPlayerPhoto : Component
{
    public byte DEFAULT_IMAGE { get; set; } = 21;

    public Sprite m_ttPhoto { get; set; } = null!;

    public void SetPhotoForPlayer(string socialID, byte imageIndex) =>
        m_ttPhoto.SpriteName = $"avatar_{(imageIndex == 0 ? DEFAULT_IMAGE : imageIndex):00}";
}
