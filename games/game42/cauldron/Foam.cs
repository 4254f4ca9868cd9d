using Engine;
using Games.Kit;

namespace Game42;

/// <summary>The cauldron's foam: a wave along its rim, and towers that grow behind the board on both of its sides.</summary>
public sealed class Foam
{
    private const int RimBubbles = 46;
    private const int TowerBubbles = 84;

    private readonly List<(Sprite Bubble, float X, float Y)> bubbles = [];
    private readonly float rimY;

    /// <param name="back">Behind the board.</param>
    /// <param name="front">Before it, and behind the cauldron's wall.</param>
    public Foam(SlotScene kit, Node back, Node front, float rimY)
    {
        this.rimY = rimY;
        for (var i = 0; i < TowerBubbles; i++)
        {
            var (side, height) = (i % 2 == 0 ? -1 : 1, i * 37 % TowerBubbles * 5f);
            Add(back, side * (296 + i * 17 % 80), height, (58 + i * 23 % 34) * (1 - height / 1200));
        }
        for (var i = 0; i < RimBubbles; i++)
        {
            // in no order along the rim, or they would lie like scales
            var place = i * 19 % RimBubbles;
            Add(
                front,
                (place - (RimBubbles - 1) / 2f) * 16.6f,
                i * 13 % 22 + MathF.Pow(place - 22.5f, 2) / 13 - 18,
                46 + i * 23 % 42
            );
        }

        void Add(Node parent, float x, float y, float size) =>
            bubbles.Add((parent.AddSprite($"foam_{bubbles.Count % 3}", x, y, (int)size, (int)size, kit.Bundle), x, y));
    }

    /// <param name="height">Of the towers.</param>
    /// <param name="boils">How much it heaves: from 0 up.</param>
    public void Show(float height, int boils)
    {
        foreach (var (i, (bubble, x, y)) in bubbles.Index())
        {
            // those at the top are still growing
            var size = i < TowerBubbles ? Math.Clamp((height - y) / 70, 0, 1) : 1;
            bubble.Node.Active = size > 0;
            if (size == 0)
                continue;
            var heave = Maths.Sin(Time.Now * (1.4f + 0.5f * boils) + i * 1.7f);
            size *= 1 + 0.05f * heave;
            bubble.Node.LocalScale = new(size, size, 1);
            bubble.Node.LocalPosition = new(x, rimY + y + heave * (3 + 1.5f * boils), 0);
        }
    }
}
