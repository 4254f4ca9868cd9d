using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game35;

/// <summary>A card that turns about its upright axis. The edge that comes nearer is the taller one.</summary>
public sealed class TurningCard : Sprite
{
    /// <summary>From the eye to the card, in widths of the card.</summary>
    private const float Distance = 4;
    private const int Strips = 4;
    private const int StartForce = 5;
    private const int BlurredFrom = 10;

    private static readonly int[] triangles = [.. Enumerable.Range(0, Strips).SelectMany(CornersOf)];

    private readonly MeshVertex[] corners = new MeshVertex[2 * (Strips + 1)];

    /// <summary>How wide it looks, as a part of its width; below 0 on the way from its edge to its other side.</summary>
    private float turned = 1;
    private bool isBlurred;

    public int Card
    {
        get;
        set => (field, SpriteName) = (value, SymbolNames.Of(value));
    }

    public static TurningCard Create(Node parent, Atlas? art, float x, float y, int width, int height) =>
        parent
            .AddNode("Card", x, y)
            .Add<TurningCard>(card =>
            {
                (card.Atlas, card.Card) = (art, Game35.Card.Back);
                card.SetSize(width, height);
            });

    /// <summary>Turns over and over, back and faces in turn, and ends with the card that is wanted.</summary>
    /// <param name="changes">Of the picture, the last of which shows that card.</param>
    /// <param name="force">How fast it turns: by how much faster with each frame, and how fast at most.</param>
    /// <param name="isKnown">As long as nobody knows what is to come, it goes on turning.</param>
    /// <param name="landing">That card comes into view.</param>
    public IEnumerator TurnOver(
        Func<int> wanted,
        int changes,
        (int Growth, int Most) force,
        Func<bool>? isKnown = null,
        Action? landing = null
    )
    {
        var (speed, last, isBack) = (StartForce, -1, true);
        for (var done = 0; done < changes; done += isKnown?.Invoke() == false ? 0 : 1)
        {
            float width = Width;
            while ((width -= Accelerate()) >= 1)
                yield return Show(width / Width);
            if (done + 1 == changes)
                landing?.Invoke();
            Card =
                done + 1 == changes ? wanted()
                : isBack ? Game35.Card.Back
                : last = DrawOther(last, done + 3 == changes ? wanted() : last);
            isBack = !isBack;
            for (width = -width; width < Width; width += Accelerate())
                yield return Show(-width / Width);
            yield return Show(1);
        }
        isBlurred = false;

        int Accelerate()
        {
            speed = Math.Min(force.Most, speed * force.Growth);
            isBlurred = speed > BlurredFrom;
            return speed;
        }
    }

    /// <summary>Lies still, with this side up.</summary>
    public void Lay(int card) => (Card, turned, isBlurred) = (card, 1, false);

    protected override void PaintFill(Painter painter, SpriteInfo sprite)
    {
        if (turned >= 1)
        {
            base.PaintFill(painter, sprite);
            return;
        }
        PaintTurned(painter, sprite, turned, isBlurred ? 0.6f : 1);
        if (!isBlurred)
            return;
        PaintTurned(painter, sprite, turned * 0.7f, 0.35f);
        PaintTurned(painter, sprite, Math.Clamp(turned * 1.35f, -1, 1), 0.35f);
    }

    private object? Show(float share)
    {
        turned = share;
        return null;
    }

    private static int DrawOther(int last, int wanted)
    {
        int card;
        do card = Maths.Dice.Next(Game35.Card.Ring);
        while (card == last || card == wanted);
        return card;
    }

    private static int[] CornersOf(int strip) =>
        [2 * strip, 2 * strip + 1, 2 * strip + 3, 2 * strip, 2 * strip + 3, 2 * strip + 2];

    private void PaintTurned(Painter painter, SpriteInfo sprite, float share, float alpha)
    {
        var (across, up) = (Width / sprite.Width, Height / sprite.Height);
        var area = LocalRect.Inset(
            sprite.Trimmed.Left * across,
            sprite.Trimmed.Bottom * up,
            sprite.Trimmed.Right * across,
            sprite.Trimmed.Top * up
        );
        var depth = MathF.CopySign(MathF.Sqrt(1 - share * share), share);
        var light = 0.55f + 0.45f * Math.Abs(share);
        var color = new Color(light, light, light, alpha);
        for (var i = 0; i <= Strips; i++)
        {
            var part = (float)i / Strips;
            var x = area.MinX + part * area.Width;
            var near = Distance / (Distance + depth * x / Width);
            for (var end = 0; end < 2; end++)
                corners[2 * i + end] = new(
                    new Vector2(x * Math.Abs(share), area.MinY + end * area.Height) * near,
                    sprite.Uv.At(part, end),
                    color
                );
        }
        painter.Mesh(sprite.Texture, corners, triangles);
    }
}
