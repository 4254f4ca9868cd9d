using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game21;

/// <summary>An animal of the hunt. It grazes, startles, leaps into the grass; a dart sends it to sleep, or it gets away.</summary>
public sealed class Animal
{
    private const float RunSpeed = 1100;

    private static readonly (string Figure, int Size)[] Kinds = [("elephant", 256), ("boar", 204), ("monkey", 196)];

    private readonly Character body;
    private readonly Node sign;
    private readonly Node dizzy;

    public Animal(SlotScene kit, Node parent, int kind)
    {
        Kind = kind;
        var (figure, size) = Kinds[kind];
        body = Character.Create(parent, kit.Bundle, figure, size).CastShadow();
        body.Add(
            Acts.Walk("run", 0.3f),
            Acts.Cheer("startle", 0.4f),
            new Clip("asleep")
                .Lasting(2)
                .Value<Character>(static (character, value) => character.Tempo = value, (0, 0))
                .On(Character.Body)
                .Angle((0, 0), (0.3f, 14, Ease.OutBack), (1.2f, 11), (2, 14))
                .Y((0, 0), (0.15f, 26, Ease.OutQuad), (0.35f, -8, Ease.InQuad))
        );
        sign = body.Node.AddLabel("!", 0, size + 76, 74, TextStyle.Title, 60).Node;
        dizzy = body.Node.AddNode("Dizzy", -size * 0.2f, size * 0.92f);
        for (var star = 0; star < 3; star++)
            dizzy
                .AddSprite("dizzy", (star - 1) * 40, star % 2 * 14, 44, 44, kit.Bundle)
                .Node.Turning(1.2f - star * 0.2f);
        Hide();
    }

    /// <summary>0 elephant, 1 boar, 2 monkey.</summary>
    public int Kind { get; }

    private Node Node => body.Node;

    public void Hide()
    {
        Node.Active = sign.Active = dizzy.Active = false;
        Node.LocalScale = Vector3.One;
    }

    /// <summary>Grazes in the clearing.</summary>
    public void Stand(Node parent, Vector2 place, bool isMirrored)
    {
        Hide();
        (Node.Parent, Node.LocalPosition, Node.Active) = (parent, new(place, 0), true);
        body.Mirrored = isMirrored;
        body.Play(Acts.IdleName, loop: true);
    }

    public IEnumerator Startle()
    {
        sign.Active = true;
        yield return body.Perform("startle");
        sign.Active = false;
    }

    /// <summary>After some seconds it runs to a patch of grass and leaps into it.</summary>
    public IEnumerator HideIn(GrassPatch patch, float after)
    {
        yield return Wait.Seconds(after);
        var goal = Node.Parent!.ToLocal(patch.Node.Position);
        var from = Node.LocalPosition;
        // the figures look to the left
        body.Mirrored = goal.X > from.X;
        body.Play("run", loop: true);
        yield return Node.FlyTo(new(goal.X, goal.Y - 40), Vector3.Distance(from, goal) / RunSpeed + 0.2f);
        yield return Node.FlyTo(new(goal.X, goal.Y + 60), 0.16f, arc: 50);
        Enter(patch.Den);
        patch.Rustle();
        var (top, size) = (Node.LocalPosition, Node.LocalScale);
        // it dwindles, or its legs and its head would show below and above the blades
        yield return Motions.Over(
            0.18f,
            t => (Node.LocalPosition, Node.LocalScale) = (Vector3.Lerp(top, new(0, -14, 0), t), size * (1 - t / 2))
        );
        Hide();
    }

    /// <summary>Falls asleep where the dart has found it.</summary>
    public void Sleep(GrassPatch patch)
    {
        Stand(patch.Den, new(0, -14), isMirrored: false);
        dizzy.Active = true;
        body.Play("asleep", loop: true);
    }

    /// <summary>Breaks out of the grass and is gone.</summary>
    public IEnumerator Escape(GrassPatch patch, Node clearing)
    {
        Stand(patch.Den, new(0, -30), isMirrored: true);
        sign.Active = true;
        body.Play("run", loop: true);
        yield return Node.FlyTo(new(70, 40), 0.25f, arc: 50);
        Enter(clearing);
        yield return Node.FlyTo(new(Node.LocalPosition.X + 90, -150), 0.25f, arc: 60);
        yield return Node.FlyTo(new(1100, -170), 1.1f);
        Hide();
    }

    /// <summary>It stays where it is on the screen.</summary>
    private void Enter(Node parent)
    {
        var place = parent.ToLocal(Node.Position);
        (Node.Parent, Node.LocalPosition) = (parent, place);
    }
}
