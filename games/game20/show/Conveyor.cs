/*
 * Moves chain links and dishes round a rounded rectangle by one shared offset. Create measures the
 * loop and then loads the riders, each with a fixed place along it. On each update the offset
 * grows with the speed, and PlaceAt turns offset plus place into a position and an angle.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game20;

/// <summary>The belt that runs round the board with dishes on it. It rushes while the plates turn.</summary>
public sealed class Conveyor : Component
{
    private const int Links = 56;

    /// <summary>From one dish to the next.</summary>
    private const int LinksPerDish = 4;

    private const float Corner = 58;
    private const float Calm = 26;
    private const float Rush = 300;

    private readonly List<(Node Node, float Place, bool Turns)> riders = [];
    private Vector2 half;
    private float length;
    private float way;
    private float speed = Calm;

    /// <summary>
    /// Sets only the goal; the speed follows gradually in OnUpdate.
    /// </summary>
    public bool IsRushing { get; set; }

    /// <param name="half">From the middle of the board to the middle of the belt.</param>
    public static Conveyor Create(SlotScene kit, Vector2 half)
    {
        var layer = SlotScene.AddLayer(kit.Board, "Conveyor", 2);
        return layer.Add<Conveyor>(belt =>
        {
            belt.half = half;
            // Four straight sides plus four quarter circles. Load divides this length among the
            // links, so it has to be set first.
            belt.length = 4 * (half.X + half.Y - 2 * Corner) + MathF.Tau * Corner;
            belt.Load(kit);
        });
    }

    protected override void OnUpdate()
    {
        // Closes a share of the gap each frame: at 0.02 s a tenth, so 26 becomes 53.4 when a rush
        // starts. The cap at 1 keeps a long frame from overshooting.
        speed += ((IsRushing ? Rush : Calm) - speed) * MathF.Min(1, Time.Delta * 5);
        way = (way + speed * Time.Delta) % length;
        foreach (var (node, place, turns) in riders)
        {
            var (at, angle) = PlaceAt((way + place) % length);
            node.LocalPosition = new(at, 0);
            node.LocalAngle = turns ? angle : 0;
        }
    }

    private void Load(SlotScene kit)
    {
        for (var link = 0; link < Links; link++)
            Add(Node.AddSprite("link", atlas: kit.Bundle).Node, link, turns: true);
        for (var link = 0; link < Links; link += LinksPerDish)
        {
            var dish = Node.AddNode("Dish");
            dish.AddSprite($"plate_{link / LinksPerDish % Board.Colours}", 0, 0, 40, 40, kit.Bundle);
            // Adding 1 skips the star, so the dishes run through kinds 1 to 8 and begin again.
            dish.AddSprite(SymbolNames.Of(1 + link / LinksPerDish % (Board.Icons - 1)), 0, 0, 31, 31, kit.Bundle);
            Add(dish, link + 0.5f, turns: false);
        }

        void Add(Node node, float link, bool turns) => riders.Add((node, link * length / Links, turns));
    }

    /// <summary>Clockwise from the left end of the upper side, with the angle in degrees.</summary>
    private (Vector2 At, float Angle) PlaceAt(float distance)
    {
        var (wide, high, bend) = (2 * (half.X - Corner), 2 * (half.Y - Corner), MathF.PI / 2 * Corner);
        var corner = new Vector2(half.X - Corner, half.Y - Corner);
        for (var side = 0; ; side++)
        {
            var straight = side % 2 == 0 ? wide : high;
            var (along, outwards) = Directions(side);
            // where this side ends and its bend begins
            var end = corner * new Vector2(side is 0 or 1 ? 1 : -1, side is 0 or 3 ? 1 : -1);
            // With half at (300, 200), distance 0 starts from end (242, 142), goes 58 up and 484
            // back, and gives (-242, 200).
            if (distance < straight)
                return (end + outwards * Corner - along * (straight - distance), -90 * side);
            distance -= straight;
            // The last bend takes whatever is left, so a rounding error at the end of the loop
            // cannot lead to a fifth side.
            if (distance < bend || side == 3)
            {
                // Swings about end from outwards to along, which is the next side's outwards, so
                // the path goes on without a jump.
                var (sin, cos) = MathF.SinCos(distance / Corner);
                return (
                    end + (outwards * cos + along * sin) * Corner,
                    -90 * side - float.RadiansToDegrees(distance / Corner)
                );
            }
            distance -= bend;
        }
    }

    private static (Vector2 Along, Vector2 Outwards) Directions(int side) =>
        side switch
        {
            0 => (Vector2.UnitX, Vector2.UnitY),
            1 => (-Vector2.UnitY, Vector2.UnitX),
            2 => (-Vector2.UnitX, -Vector2.UnitY),
            _ => (Vector2.UnitY, -Vector2.UnitX),
        };
}
