/*
 * Plays the goddess beside the dial and the spark from her wand. Create builds her layer, with its
 * lights, figure and clips. Come then marks her as present and plays her entrance, PointAt sends
 * the spark to a place, and Leave ends the visit. IsHere and the rays behind her change together.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game07;

/// <summary>She stands on the moon beside the dial. Her wand sends a spark to whatever she wishes to happen.</summary>
public sealed class Goddess : Component
{
    private const string Appear = "appear";
    private const string Point = "point";

    private static readonly Vector2 Home = new(-508, -204);
    private static readonly Vector2 Wand = new(-391, 117);

    private Character figure = null!;
    private Node shine = null!;
    private Node spark = null!;

    /// <summary>She has come down, and stays for the rest of the round.</summary>
    public bool IsHere { get; private set; }

    public static Goddess Create(SlotScene kit)
    {
        var layer = SlotScene.AddLayer(kit.Root, "Goddess", 4);
        return layer.Add<Goddess>(it =>
        {
            layer.AddLight("glow", Home.X, 40, 420, "#a090ffb0").Breathing(0.6f, 3);
            it.shine = layer.AddNode("Shine", Home.X, 60);
            it.shine.AddRays(0, 0, 640, "#ffe0a0c0");
            it.shine.Active = false;
            layer.AddSprite("halo", Home.X, 66, atlas: kit.Bundle).Node.Turning(-60);
            layer.AddSprite("moon", Home.X - 4, -188, atlas: kit.Bundle).Lit();
            it.figure = Character.Create(layer, kit.Bundle, "hero", 350, Home.X, Home.Y).Unlit();
            // In Appear she is shifted by 500 from Home's -508, which brings her to about the
            // middle of the window. Both tracks end at 0, so that she is back on her moon when it
            // is over.
            it.figure.Add(
                Acts.Hover(Acts.IdleName, 4),
                Acts.Rock(),
                Acts.Attack(Point, 0.45f, reach: 36),
                new Clip(Appear)
                    .Lasting(1.5f)
                    .On(Character.Body)
                    .X((0, 0), (0.5f, 500, Ease.OutCubic), (1, 500), (1.5f, 0, Ease.InOutSine))
                    .Y((0, 0), (0.25f, 60), (0.5f, 20), (1, 30), (1.25f, 70), (1.5f, 0))
            );
            // She cheers only from her resting clip, so that a win does not cut off her entrance
            // or her pointing.
            kit.Won.Add(win =>
            {
                if (!kit.IsSmall(win) && it.figure.Playing == it.figure.RestClip)
                    it.figure.Play(Acts.CheerName);
            });
            it.spark = layer.AddNode("Spark", Wand.X, Wand.Y);
            it.spark.AddLight("flare", 0, 0, 120, "#fff4c8");
            it.spark.Active = false;
            Trail.Create(layer, it.spark);
        });
    }

    /// <summary>Sweeps over the dial and back to her moon.</summary>
    public IEnumerator Come()
    {
        (IsHere, shine.Active) = (true, true);
        // Come has no yield of its own, so the flags are set at the call itself, not when the
        // enumerator is first stepped.
        return figure.Perform(Appear);
    }

    /// <summary>
    /// Only the flag and the rays go; her figure stays on the moon.
    /// </summary>
    public void Leave() => (IsHere, shine.Active) = (false, false);

    /// <param name="place">From the middle of the window.</param>
    public IEnumerator PointAt(Vector2 place, float seconds)
    {
        // Runs only once the enumerator is stepped. The spark is put back to the wand each time,
        // as its last flight left it at another place.
        figure.Play(Point);
        (spark.LocalPosition, spark.Active) = (new(Wand, 0), true);
        yield return spark.FlyTo(place, seconds, arc: 60);
        spark.Active = false;
    }
}
