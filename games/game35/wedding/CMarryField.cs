/*
 * Shows one card under a dark cover and a light, both driven by a single level, Lit, from 0
 * (covered) to 1 (lit). touch and fixThenFlash each hand a routine to Show, which stops the one
 * before, so that two routines don't write the level at once. reset stops the routine as well and
 * leaves the seat dark.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game35;

/// <summary>A seat at the banquet table, with the card that sits there.</summary>
public sealed class CMarryField
{
    private const float Darken = 0.55f;

    private readonly Sprite back;
    private readonly Sprite sprLight;
    private Routine? show;

    public CMarryField(Node table, string art, int card, Vector2 place)
    {
        (Card, Place) = (card, place);
        var seat = table.AddSprite(SymbolNames.Of(card), place.X, place.Y, 62, 81, art).Node;
        back = seat.AddSprite("seat_dark", 0, 0, 68, 87, art);
        sprLight = seat.AddSprite("seat_light", 0, 0, 78, 98, art);
        reset();
    }

    public int Card { get; }

    public Vector2 Place { get; }

    private float Lit
    {
        // Cover and light move against each other: 0 gives the cover 0.55 and the light nothing,
        // while the 0.6 that Flash ends on leaves the cover at 0.55 * 0.4 = 0.22.
        set => (sprLight.Alpha, back.Alpha) = (value, Darken * (1 - value));
    }

    public void reset()
    {
        show?.Stop();
        Lit = 0;
    }

    /// <summary>The light passes.</summary>
    /// <param name="frames">Until the seat is dark again.</param>
    public void touch(int frames) => Show(Motions.OverFrames(frames, share => Lit = 1 - share));

    /// <summary>The light has come to stay.</summary>
    public void fixThenFlash() => Show(Flash());

    private void Show(IEnumerator steps)
    {
        show?.Stop();
        show = back.Run(steps);
    }

    private IEnumerator Flash()
    {
        Lit = 1;
        yield return Wait.Frames(30);
        for (var blink = 0; blink < 10; blink++)
        {
            // Blink 0 is dark and blink 9 is lit.
            Lit = blink % 2;
            yield return Wait.Frames(8);
        }
        Lit = 0.6f;
    }
}
