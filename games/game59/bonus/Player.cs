using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using static Games.Kit.Character;

namespace Game59;

/// <summary>Somebody on the field: he stands and waits, runs to a place, or jumps for the ball. He is as small as he is far away.</summary>
public sealed class Player
{
    private const int Size = 160;

    /// <summary>Of a player at home plate.</summary>
    private const float FullSize = 244;

    private const string Rest = "rest";
    private const string Running = "run";
    private const string Jump = "jump";

    private readonly Character figure;
    private Vector2 place;

    /// <param name="name">One of the theme's characters.</param>
    /// <param name="standing">The one in which he stands and waits, if he runs in another.</param>
    public Player(SlotScene kit, Node stage, string name, string? standing = null)
    {
        var isFielder = standing == null;
        // a fielder only swings his glove a little
        var stride = isFielder ? 0.2f : 1;
        figure = Character.Create(stage, kit.Bundle, name, Size).CastShadow();
        // lit, each part of the six would take a draw call, besides those of the runners
        if (isFielder)
            figure.Unlit();
        figure.AddSkin(Rest, (Figure, standing ?? name)).AddSkin(Running, (Figure, name));
        figure.Add(
            Acts.Idle(seconds: 1.4f).Skin(0, Rest),
            Acts.Cheer().Skin(0, Rest),
            // two steps: his legs swing to and fro
            new Clip(Running)
                .Skin(0, Running)
                .Value<Character>((man, effort) => man.Effort = effort, (0, 0), (0.16f, stride), (0.32f, 0))
                .On(Body)
                .Y((0, 0), (0.08f, 12), (0.16f, 0), (0.24f, 12), (0.32f, 0)),
            // his arm with the glove is up at once: the ball is there
            new Clip(Jump)
                .Skin(0, Rest)
                .Value<Character>((man, effort) => man.Effort = effort, (0, 1), (0.6f, 1), (0.8f, 0))
                .On(Body)
                .Y((0, 0), (0.22f, 66, Ease.OutQuad), (0.4f, 66), (0.6f, 0, Ease.InQuad), (1, 0))
        );
    }

    public Node Node => figure.Node;

    public Vector2 Place
    {
        get => place;
        set
        {
            place = value;
            Node.LocalPosition = new(value, 0);
            Resize(1);
        }
    }

    public float Alpha
    {
        set => figure.Alpha = value;
    }

    /// <param name="share">Of the size that he has in this place.</param>
    public void Resize(float share)
    {
        var size = Ballfield.Near(place.Y) * FullSize / Size * share;
        Node.LocalScale = new(figure.Mirrored ? -size : size, size, 1);
    }

    /// <summary>Runs straight to a place, and stops there.</summary>
    public IEnumerator RunTo(Vector2 goal, float seconds)
    {
        var from = place;
        Set(Running, faces: goal.X - from.X);
        yield return Motions.Over(seconds, t => Place = Vector2.Lerp(from, goal, t));
        Stand();
    }

    public void Stand() => Set(Acts.IdleName);

    public void Cheer() => figure.Play(Acts.CheerName);

    /// <summary>Reaches for the ball with his glove.</summary>
    public void LeapForBall() => figure.Play(Jump);

    private void Set(string clip, float faces = 0)
    {
        // the figures look to the left
        if (faces != 0)
            figure.Mirrored = faces > 0;
        figure.Play(clip, loop: true);
    }
}
