/*
 * Holds the scenery of festival cards by card type, and stages the celebration of a win. The page
 * asks for it when a card opens, to choose the world behind it, and again when the card has won.
 * Celebrate hangs everything on the node it gets, so destroying that node ends it.
 */
using System.Numerics;
using Engine;

namespace Game79;

/// <summary>A festival card's own scenery, and what flies through the window when it wins.</summary>
/// <param name="World">The theme's feature.</param>
/// <param name="Things">They rain, or rise.</param>
public sealed record Festival(string World, string[] Things, bool Rises, string Light)
{
    private static readonly Dictionary<int, Festival> OfCard = new()
    {
        [4] = new("newyear", ["firework", "ingot"], false, "#ffb030"),
        [5] = new("lovers", ["heart", "rose"], true, "#ff6aa8"),
        [6] = new("autumn", ["cake", "rabbit"], false, "#ffe890"),
        [7] = new("christmas", ["snowflake", "snowflake", "gift"], false, "#a8e8ff"),
    };

    /// <summary>
    /// Null for a plain card and also for a festival card whose type is not in the table; callers
    /// then go without scenery.
    /// </summary>
    public static Festival? Of(ScratchCardData card) =>
        card.bIsFestival ? OfCard.GetValueOrDefault(card.iClientTypeNum) : null;

    /// <summary>It lasts as long as the node.</summary>
    public void Celebrate(Node node)
    {
        var rockets = node.Add<Firework>();
        for (var i = 0; i < 9; i++)
        {
            // Sides alternate, and the remainder scatters the heights: the first four bursts are
            // at 40, 123, 206 and 89.
            var place = new Vector2(i % 2 == 0 ? -540 : 540, 40 + i * 83 % 200);
            rockets.Later(0.2f + i * 0.35f, () => rockets.Burst(place, Color.FromHex(Light)));
        }
        // Rising things start below the window and fly at about 90 degrees, falling ones start
        // above it and fly at about 270.
        node.AddNode("Things", 0, Rises ? -400 : 400)
            .Add<Particles>(things =>
            {
                (things.Atlas, things.SpriteNames) = (Atlas.Find(Scene.Art), Things);
                (things.Rate, things.Life, things.Spread) = (9, (4, 5), new(1500, 20));
                (things.Speed, things.Direction) = ((150, 260), Rises ? (75, 105) : (255, 285));
                (things.Size, things.Rotation, things.Spin) = ((0.35f, 0.8f), (-30, 30), (-60, 60));
            });
    }
}
