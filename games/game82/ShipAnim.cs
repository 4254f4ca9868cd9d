/*
 * Moves the ship along the chart and stretches the route line behind it. Each playShipAnim sails
 * one chest further and counts it in next, which runs from 0 in the harbour to GameData.Chests at
 * the island, where further calls do nothing. Move shifts the ship tick by tick through Place,
 * which keeps the line's length in step, and backToStart resets the count and the picture.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game82;

/// <summary>The ship on the chart: it sets sail for the first chest, draws a red line from one to the next, and lands on the island.</summary>
public sealed class ShipAnim : Component
{
    private const float Harbour = -305;
    private const int MoveTicks = 30;
    private const float FadeSeconds = 0.8f;

    /// <summary>It anchors so far before a chest.</summary>
    private const float Berth = 52;

    private SoundHolder sound = null!;
    private Sprite whole = null!;
    private Sprite ship = null!;
    private Sprite line = null!;
    private Tween? fade;
    private int next;

    public static ShipAnim Create(SlotScene kit, Node chart, SoundHolder sound)
    {
        var node = chart.AddNode("Route");
        return node.Add<ShipAnim>(anim =>
        {
            (anim.sound, anim.whole) = (sound, node.Add<Sprite>());
            anim.line = node.AddSprite("route", Harbour, -34, 2, 8, kit.Bundle);
            anim.line.Pivot = Pivot.Left;
            anim.ship = node.AddSprite("ship", Harbour, 8, atlas: kit.Bundle);
            anim.ship.Node.Swaying(5, 0.9f);
        });
    }

    /// <summary>Does nothing once it has reached the island.</summary>
    public void playShipAnim()
    {
        if (next == GameData.Chests)
            return;
        // The last leg leads to the island, and the ship fades out while it sails there.
        if (next == GameData.Chests - 1)
            fade = Tween.Value(1, 0, 1.5f, alpha => ship.Alpha = alpha).Bind(this);
        ship.SpriteName = "ship_sailing";
        sound.PlaySound(eSound.eS_RG_BoatMove);
        // Ends a voyage that is still under way, or two routines would shift the ship at once; the
        // new one starts from wherever the ship is.
        StopRoutines();
        Run(Move(BoxAnim.XOf(next++) - Berth));
    }

    public void backToStart()
    {
        if (next == 0)
            return;
        next = 0;
        // The ship's own fade is brought to its end first, so that it cannot go on changing the
        // alpha that is restored below.
        fade?.Complete();
        fade = Tween
            .Value(1, 0, FadeSeconds, alpha => whole.Alpha = alpha)
            .Call(() =>
            {
                // Done between the two fades, while the whole is invisible, so the jump back is
                // not seen.
                Place(Harbour);
                (ship.SpriteName, ship.Alpha) = ("ship", 1);
            })
            .Then(0, 1, FadeSeconds, alpha => whole.Alpha = alpha)
            .Bind(this);
    }

    private IEnumerator Move(float target)
    {
        var speed = (target - ship.Node.LocalPosition.X) / MoveTicks;
        for (var tick = 0; tick <= MoveTicks; tick++)
        {
            Place(ship.Node.LocalPosition.X + speed);
            yield return null;
        }
    }

    private void Place(float x) =>
        (ship.Node.LocalPosition, line.Width) = (ship.Node.LocalPosition with { X = x }, 2 + (int)(x - Harbour));
}
