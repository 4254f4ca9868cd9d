using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>Bits that fly out of a cell: one system serves the whole board.</summary>
public static class Bursts
{
    /// <summary>They scatter, fall and fade, unless the game sets them otherwise.</summary>
    public static Particles AddBurst(this SlotScene kit, Node parent, params string[] sprites) =>
        parent
            .AddNode("Burst")
            .Add<Particles>(bits =>
            {
                (bits.Atlas, bits.SpriteNames, bits.Depth, bits.Limit) = (kit.Art, sprites, 5, 200);
                (bits.Life, bits.Speed, bits.Drag, bits.Gravity) = ((0.6f, 1.1f), (160, 520), 1.2f, 700);
                (bits.Size, bits.Rotation, bits.Spin) = ((0.3f, 0.6f), (0, 360), (-300, 300));
                bits.AlphaOverLife = new((0, 1), (0.6f, 1), (1, 0));
            });

    public static void EmitAt(this Particles bits, Vector3 place, int number)
    {
        var before = bits.Live.Length;
        bits.Emit(number);
        foreach (ref var bit in bits.Live[before..])
            bit.Position += new Vector2(place.X, place.Y);
    }
}
