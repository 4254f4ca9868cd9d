using Engine;
using Games.Kit;

namespace Game35;

/// <summary>What stands on the banquet table and rains down on it.</summary>
public static class Banquet
{
    /// <summary>The left and the right one of a row, counted from below: the flames that flare up.</summary>
    public static Sprite[] AddCandles(SlotScene kit, Node table, int row) =>
        [
            .. ((int[])[-1, 1]).Select(side =>
            {
                var candle = table.AddSprite("candle", side * 466, row * 91 - 200, atlas: kit.Bundle).Node;
                candle.AddSprite("flame", 0, 40, 18, 30, kit.Bundle).Node.Swaying(6, 0.3f + row * 0.05f);
                var flare = candle.AddSprite("flame", 0, 48, atlas: kit.Bundle);
                flare.Node.AddLight("glow", 0, 0, 190, "#ffc060");
                flare.Alpha = 0;
                return flare;
            }),
        ];

    public static Particles AddPetals(SlotScene kit, Node table) =>
        table
            .AddNode("Petals", 0, 300)
            .Add<Particles>(petals =>
            {
                (petals.Atlas, petals.SpriteNames, petals.Limit) = (kit.Art, ["petal_0", "petal_1", "knot_4"], 140);
                (petals.Life, petals.Speed, petals.Direction) = ((2.5f, 4), (60, 260), (230, 310));
                (petals.Spread, petals.Gravity, petals.Size) = (new(1000, 60), 60, (0.5f, 1.1f));
                (petals.Rotation, petals.Spin, petals.TurnSpeed) = ((0, 360), (-120, 120), (-60, 60));
            });

    /// <summary>The ring, when all is said: the couple themselves stand beside the table.</summary>
    public static Node AddGameOver(SlotScene kit, Node table)
    {
        var board = table.AddNode("GameOver", 0, 6);
        board.AddRays(0, 0, 460, "#ffd0a0a0");
        board.AddSprite("heart", 0, 62, 176, 176, kit.Bundle).Node.Beating(1.06f);
        board.AddSprite("wedding_ring", 0, 64, 112, 112, kit.Bundle).Node.Swaying(5, 0.9f);
        kit.AddWord(board, "禮成", 0, -38, 78, 300);
        return board;
    }
}
