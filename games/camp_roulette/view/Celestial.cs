using Engine;
using Games.Kit;

namespace Games.CampRoulette;

/// <summary>The face of the chosen camp in two turning rings. It is seen from the pick to the end of the free games.</summary>
public sealed class Celestial
{
    private const float FadeSeconds = 0.6f;

    private readonly Sprite m_spCelestial;

    /// <param name="place">Becomes the picture, which is 600 wide.</param>
    public Celestial(SlotScene kit, Node place)
    {
        Whole = place.Add<Sprite>(group => group.Alpha = 0);
        place.AddSprite("celestial_main", atlas: kit.Bundle).Node.Turning(24);
        var mirrored = place.AddNode("Backwards");
        mirrored.LocalScale = new(-1, 1, 1);
        mirrored.AddSprite("celestial_sub", atlas: kit.Bundle).Node.Turning(12);
        m_spCelestial = place.AddSprite("", 0, 0, 260, 260, kit.Bundle);
    }

    public Sprite Whole { get; }

    public void Show(Camp camp)
    {
        m_spCelestial.SpriteName = $"celestial_{camp.Name}";
        TweenAlpha.Begin(Whole.Node, FadeSeconds, 1);
    }

    public void Hide() => TweenAlpha.Begin(Whole.Node, FadeSeconds, 0);
}
