using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using static Games.Kit.Character;

namespace Game59;

/// <summary>The pitcher on his mound, with the ball in his raised hand until he throws.</summary>
public sealed class Pitcher
{
    private const string WindingUp = "windup";
    private const string Throwing = "throw";
    private const string Released = "released";
    private const string Held = "Ball";

    /// <summary>Of the raised hand, as a share of his size.</summary>
    private const float HandX = 0.23f;
    private const float HandY = 0.86f;

    private readonly Character figure;
    private readonly Vector2 place;
    private readonly int size;

    public Pitcher(SlotScene kit, Node stage, int size, Vector2 place)
    {
        (this.size, this.place) = (size, place);
        figure = Character.Create(stage, kit.Bundle, "pitcher", size, place.X, place.Y).CastShadow();
        figure.AddProp(Held, "ball", HandX * size, HandY * size, size / 7, shown: true);
        figure.Add(
            new Clip(WindingUp)
                .On(Body)
                .Angle((0, 0), (0.3f, -9), (0.6f, -6), (0.9f, -10))
                .ScaleY((0, 1), (0.3f, 0.94f), (0.6f, 0.97f), (0.9f, 0.94f)),
            new Clip(Throwing)
                .On(Body)
                .Angle((0, -10), (0.12f, -14), (0.26f, 16, Ease.InQuad), (0.7f, 10), (1, 0))
                .X((0, 0), (0.26f, -size * 0.12f, Ease.InQuad), (0.7f, -size * 0.12f), (1, 0))
                .On($"{Body}/{Held}")
                .Alpha((0, 1), (0.2f, 0, Ease.Hold))
                .Cue(0.2f, Released)
        );
    }

    /// <summary>Where the ball leaves him, on his stage.</summary>
    public Vector2 Hand => place + new Vector2(-0.1f, HandY) * size;

    public void Stand() => figure.Play(Acts.IdleName, loop: true);

    public void WindUp() => figure.Play(WindingUp, loop: true);

    /// <summary>Ends when the ball leaves his hand.</summary>
    public IEnumerator Throw()
    {
        figure.Play(Throwing);
        return figure.UntilCue(Released);
    }
}
