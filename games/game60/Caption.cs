using System.Collections;
using Engine;
using Games.Kit;

namespace Game60;

/// <summary>A few words in the game's lettering: they spring up over the scene in turning rays, and shrink away.</summary>
public sealed class Caption
{
    private const float Seconds = 0.35f;

    private readonly Node place;

    /// <param name="text">One of the theme's words.</param>
    public Caption(SlotScene kit, string text)
    {
        place = kit.Notices.AddNode("Caption", 0, 60);
        place.AddLight("glow", 0, 0, 0, "#401c08e0").SetSize(1200, 360);
        place.AddRays(0, 0, 800, "#ffe08090");
        kit.AddWord(place, text, 0, 0, 170, 760);
        place.AddGlints(0, 0, 620, 150, rate: 14);
        place.Active = false;
    }

    /// <param name="seconds">For which it can be read.</param>
    public IEnumerator Show(float seconds)
    {
        place.Active = true;
        yield return Motions.Over(Seconds, Resize, Ease.OutBack);
        yield return Wait.Seconds(seconds);
        yield return Motions.Over(Seconds, share => Resize(1 - share), Ease.InBack);
        place.Active = false;
    }

    private void Resize(float size) => place.LocalScale = new(size, size, 1);
}
