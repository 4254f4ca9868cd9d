using System.Numerics;
using Engine;
using Games.Kit;

namespace Game49;

/// <summary>The phoenix is the cabinet: its breast carries the nest, its wings shelter the reels on either side.</summary>
public sealed class Phoenix : Component
{
    /// <summary>How far the wings open with a beat, in degrees at their tips.</summary>
    private const float Reach = 13;

    private const float VisiblePart = 0.55f;

    /// <summary>Rows of feathers that open like a fan, down to the shoulders on which the neck rests. Angles are from upright, the first and the last.</summary>
    private static readonly (string Sprite, int Count, int Length, float First, float Last)[] Rows =
    [
        ("feather_1", 9, 420, 28, 84),
        ("feather_0", 8, 330, 24, 86),
        ("feather_2", 7, 230, 20, 88),
        ("feather_0", 8, 168, 2, 88),
        ("feather_2", 7, 118, -16, 88),
    ];

    private readonly List<(Node Feather, int Side, float Angle)> feathers = [];

    /// <summary>In the free games it burns blue.</summary>
    private readonly List<Sprite> burning = [];
    private Node head = null!;
    private float beat;

    public static Phoenix Create(SlotScene kit) =>
        kit
            .Board.AddNode("Phoenix")
            .Add<Phoenix>(phoenix =>
            {
                var body = phoenix.Node;
                body.AddLight("rays", 0, 270, 420, "#ffd070a0").Node.Turning(60);
                foreach (var side in (int[])[-1, 1])
                    phoenix.AddWing(kit, side);
                foreach (var side in (int[])[-1, 1])
                    AddPart(
                        kit,
                        body.AddNode("Side", side * Layout.SideX, Layout.SideY),
                        "side",
                        [new(side * 112, 160), new(side * 112, -160)],
                        44
                    );
                phoenix.burning.Add(body.AddSprite("head", -2, 270, 168, 168, kit.Bundle));
                phoenix.head = phoenix.burning[^1].Node;
                var nest = body.AddNode("Nest");
                AddPart(kit, nest, "centre", [new(-180, 180), new(180, 180), new(-180, -180), new(180, -180)], 52);
                foreach (var cell in Layout.Cells.Skip(Nest.First).Take(Nest.Size))
                    nest.AddSprite("socket", cell.X, cell.Y, Layout.NestStep - 1, Layout.NestStep - 1, kit.Bundle);
                kit.Worlds.Changed.Add(phoenix.Dress);
                kit.Won.Add(win => phoenix.Beat(kit.IsSmall(win) ? 0.4f : 1));
            });

    /// <summary>Beats its wings.</summary>
    /// <param name="strength">Up to 1.</param>
    public void Beat(float strength) => beat = Math.Max(beat, strength);

    protected override void OnUpdate()
    {
        beat = Math.Max(0, beat - Time.Delta * 0.45f);
        var now = Time.Now;
        foreach (var (feather, side, angle) in feathers)
        {
            var share = angle / 90;
            var swing = 0.9f * Maths.Sin(now * 1.3f - share * 2) + Reach * beat * Maths.Sin(now * 9 - share * 1.6f);
            feather.LocalAngle = -side * (angle + swing * share);
        }
        head.LocalAngle = 2.5f * Maths.Sin(now * 0.9f) + 5 * beat * Maths.Sin(now * 9);
    }

    private void Dress(World world)
    {
        foreach (var sprite in burning)
            sprite.SpriteName = sprite.SpriteName.Replace("_free", "") + (world.Name == "free" ? "_free" : "");
    }

    /// <summary>A part of the board, with jewels on its corners.</summary>
    private static void AddPart(SlotScene kit, Node part, string sprite, Vector2[] jewels, int size)
    {
        part.AddSprite(sprite, atlas: kit.Bundle);
        foreach (var place in jewels)
            part.AddSprite("boss", place.X, place.Y, size, size, kit.Bundle);
    }

    private void AddWing(SlotScene kit, int side)
    {
        var wing = Node.AddNode("Wing", side * 70, 142);
        foreach (var (sprite, count, length, first, last) in Rows)
            for (var i = count - 1; i >= 0; i--)
            {
                var feather = wing.AddSprite(sprite, 0, 0, length / 5, length, kit.Bundle);
                // the lower part of a feather lies under the shorter ones
                (feather.Pivot, feather.Kind, feather.Fill) = (Pivot.Bottom, SpriteKind.Filled, FillKind.Vertical);
                (feather.FillInvert, feather.FillAmount) = (true, VisiblePart);
                burning.Add(feather);
                feathers.Add((feather.Node, side, float.Lerp(first, last, i / (count - 1f))));
            }
    }
}
