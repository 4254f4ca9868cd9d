/*
 * Wraps the fairy's character in a node that flies, with falling dust and a ribbon behind it.
 * Flights move the outer node, while hovering and sprinkling are clips of the character inside. A
 * feature plays Sprinkle, waits for the Dust cue and then lets its own effect fall.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>The genius: a fairy who hovers, and leaves gold dust wherever she flies.</summary>
public sealed class Fairy
{
    public const string Sprinkle = "sprinkle";

    /// <summary>A cue of <see cref="Sprinkle"/>: the dust falls.</summary>
    public const string Dust = "dust";

    private readonly Particles trail;

    public Fairy(Node parent, string art, float x, float y, int size)
    {
        Node = parent.AddNode("Fairy", x, y);
        trail = Node.AddGlints(0, size / 2f, size / 2, size / 2, rate: 12);
        (trail.StayBehind, trail.Limit, trail.Gravity, trail.Size) = (true, 40, 90, (0.1f, 0.3f));
        trail.Tints = [Color.FromHex("#ffe070")];
        // The ribbon hangs on the parent and follows her node, so it is not carried along with
        // her.
        var tail = Trail.Create(parent, Node);
        (tail.Width, tail.Seconds) = (size / 3f, 0.35f);
        Actor = Character.Create(Node, art, "fairy", size);
        Actor.Speed = 1.6f;
        // The cue comes at 0.4, where her tilt is deepest and she has dropped back to her height.
        Actor.Add(
            Acts.Hover(seconds: 2),
            new Clip(Sprinkle)
                .On(Character.Body)
                .Angle((0, 0), (0.2f, 14), (0.4f, -22, Ease.InQuad), (0.7f, 0))
                .Y((0, 0), (0.2f, 20), (0.4f, 0), (0.7f, 0))
                .Cue(0.4f, Dust)
        );
    }

    public Node Node { get; }

    public Character Actor { get; }

    /// <summary>Looks where she flies.</summary>
    public System.Collections.IEnumerator FlyTo(Vector2 place, float seconds, float arc = 60)
    {
        // This method is no iterator, so she turns at the call itself, before the first step of
        // the flight.
        Actor.Mirrored = place.X < Node.LocalPosition.X;
        return Node.FlyTo(place, seconds, arc);
    }
}
