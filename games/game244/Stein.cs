/*
 * Draws a glass whose beer and foam rise together. Build assembles the node and its parts, Fill
 * moves the level towards a share, and Spill throws sparks without changing the level. The bonus
 * world of the scene calls both as coins are held and opened.
 */
using Engine;
using Game.Tool;
using Games.Kit;

namespace Game244;

/// <summary>A great glass of beer whose head rises as it is filled.</summary>
public sealed class Stein : Component
{
    private const float Depth = 220;

    private Sprite beer = null!;
    private Node foam = null!;
    private Particles spray = null!;

    public static Stein Build(SlotScene kit, Node node) =>
        node.Add<Stein>(stein =>
        {
            stein.beer = node.AddSprite("beer", atlas: kit.Bundle);
            (stein.beer.Kind, stein.beer.Fill, stein.beer.FillAmount) = (SpriteKind.Filled, FillKind.Vertical, 0);
            stein.foam = node.AddSprite("coin_open", -14, 0, 156, 64, kit.Bundle).Node.Beating(1.05f);
            // The glass is added after beer and foam so that it lies in front of them.
            node.AddSprite("stein", atlas: kit.Bundle);
            stein.spray = node.AddSparks(Color.FromHex("#ffb840"));
            (stein.spray.Speed, stein.spray.Spread) = ((100, 420), new(120, 120));
        });

    /// <param name="share">1 is brimful.</param>
    public void Fill(float share) => Tween.Value(beer.FillAmount, share, 0.7f, SetLevel).Ease(Ease.OutBack).Bind(this);

    /// <summary>
    /// Sends out one burst of 14 particles at the speed and spread set in Build.
    /// </summary>
    public void Spill() => spray.Emit(14);

    /// <summary>
    /// The foam follows the beer's surface, measured from the middle of the glass: share 0 puts it
    /// at -110, 0.25 at -55 and 1 at 110. Fill starts from the present amount, so the level does
    /// not jump.
    /// </summary>
    private void SetLevel(float share) =>
        (beer.FillAmount, foam.LocalPosition) = (share, foam.LocalPosition with { Y = Depth * (share - 0.5f) });
}
