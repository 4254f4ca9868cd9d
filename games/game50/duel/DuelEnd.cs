/*
 * Builds a hidden overlay of veil, rays and sun, and moves all of it by one share between 0 and 1.
 * Rise writes the total, brings the picture in and leaves it standing. Sink runs the same movement
 * backwards and hides the node, so it belongs after Rise.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game50;

/// <summary>The closing picture of the duel: the swords rest before the red sun, over all that the duel has won.</summary>
public sealed class DuelEnd
{
    private readonly Node place;
    private readonly Sprite veil;
    private readonly Sprite light;
    private readonly Node sun;
    private readonly AbstractSpriteNumber total;

    public DuelEnd(SlotScene kit)
    {
        place = kit.Notices.AddNode("DuelEnd");
        veil = place.AddCover("Veil", "#140408");
        light = place.AddLight("rays", 0, 30, 1100, "#ffb060");
        sun = place.AddNode("Sun", 0, 30);
        sun.AddSprite("sun", 0, 0, atlas: kit.Bundle);
        kit.AddWord(sun, "對決結束", 0, 20, 130, 560);
        total = kit.AddNumber(sun.AddNode("Total", 0, -92).Add<NumberFit>(fit => fit.Width = 380).Node, 0, 0, 80);
        place.Active = false;
    }

    public IEnumerator Rise(long win)
    {
        total.SetNumber(win);
        place.Active = true;
        yield return Motions.OverFrames(30, Show);
        yield return Wait.Frames(90);
    }

    public IEnumerator Sink()
    {
        yield return Motions.OverFrames(30, share => Show(1 - share));
        place.Active = false;
    }

    private void Show(float share)
    {
        (veil.Alpha, light.Alpha) = (share * 0.75f, share * 0.6f);
        // Share 0 puts the sun at 30 - 500 = -470 and share 1 at 30, its resting height; the
        // easing slows it as it arrives.
        sun.LocalPosition = new(0, 30 - 500 * (1 - Ease.OutCubic.At(share)), 0);
    }
}
