/*
 * Throws one sword from each given place at a target. Throw starts a FlySword routine for each of
 * them, 4 frames apart, and ends when all have hit. Each routine makes its own sword and trail,
 * lifts and turns the sword, sends it off and destroys both at the end.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game54;

/// <summary>Swords that fly out of the grid at whoever fights.</summary>
public sealed class Swords : Component
{
    private SoundHolder sounds = null!;
    private string art = "";

    public static Swords Create(SlotScene kit, SoundHolder sounds, DuelStage stage) =>
        stage.Effects.AddNode("Swords").Add<Swords>(swords => (swords.sounds, swords.art) = (sounds, kit.Bundle));

    /// <summary>Swords leave their cells and strike a fighter, all within a moment.</summary>
    public IEnumerator Throw(Vector2[] from, Vector2 target, Action<int> onLeave, string sprite = "sword")
    {
        var flights = new Routine[from.Length];
        for (var i = 0; i < from.Length; i++)
        {
            // The caller hears of the sword just before it appears, so the cell can change in the
            // same moment.
            onLeave(i);
            // The aims are spread in height by -26, 0 and 26 in turn, so the swords don't all hit
            // one point.
            flights[i] = Run(FlySword(sprite, from[i], target + new Vector2(0, 26 * (i % 3) - 26)));
            yield return Wait.Frames(4);
        }
        yield return Wait.While(() => Array.Exists(flights, flight => !flight.Done));
    }

    private IEnumerator FlySword(string sprite, Vector2 from, Vector2 to)
    {
        const int rise = 10;
        const int flight = 14;
        var sword = Node.AddSprite(sprite, from.X, from.Y, 76, 76, art).Node;
        var tail = Trail.Create(Node, sword);
        (tail.Color, tail.Width, tail.Seconds) = (Color.FromHex(sprite == "sword" ? "#c0e0ff" : "#ffd060"), 26, 0.2f);
        // its point is painted in the upper right
        var way = to - from;
        // A picture that points to 45 degrees needs 45 less: for a target straight to the right
        // the sword turns to -45.
        var angle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI - 45;
        for (var frame = 1; frame <= rise + flight; frame++)
        {
            // In frames 1 to 10 only the lift grows, and from 11 to 24 only the share. At frame 17
            // the share is 0.5, and squared below it gives a quarter of the way, so the sword
            // speeds up.
            var (lift, share) = (Math.Min(1, frame / (float)rise), Math.Max(0, (frame - rise) / (float)flight));
            sword.LocalAngle = angle * Ease.OutQuad.At(lift);
            var scale = 1 + 0.5f * lift;
            sword.LocalScale = new(scale, scale, 1);
            sword.LocalPosition = new(Vector2.Lerp(from + new Vector2(0, 24 * lift), to, share * share), 0);
            yield return null;
        }
        sounds.PlaySound("sword_hits");
        sword.Destroy();
        tail.Node.Destroy();
    }
}
