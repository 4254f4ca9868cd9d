/*
 * Shows how far the row of free-game icons reaches from the left. NormalView calls Grow for each
 * reel that continues the row and Wither before the reels spin; length keeps the count in between.
 * Create lays one hidden tendril and one hidden light per column, and the two methods only change
 * how these look.
 */
using Engine;
using Games.Kit;

namespace Game240;

/// <summary>
/// Grows along the board while caterpillars land side by side from the left, so that hope grows with every reel.
/// </summary>
public sealed class Vine : Component
{
    private const float GrowSeconds = 0.3f;

    private readonly List<Sprite> tendrils = [];
    private readonly List<Sprite> lights = [];
    private Sound?[] rising = [];

    /// <summary>Reels that it covers.</summary>
    private int length;

    public static Vine Create(SlotScene kit) =>
        kit.Front.Add<Vine>(vine =>
        {
            var (width, height) = ((int)kit.Shape.CellWidth, (int)kit.Shape.Size.Y);
            foreach (var cell in kit.Shape.Cells[..kit.Shape.Columns])
            {
                var light = kit.Board.AddSprite("white", cell.X, 0, width - 6, height);
                light.Color = Color.FromHex("#8fe04a00");
                vine.lights.Add(light);
                // Pivoted at the cell's left edge, so that Grow, scaling X from 0 to 1, draws it
                // out to the right.
                var tendril = kit.Front.AddSprite(
                    "vine",
                    cell.X - width / 2f,
                    -height / 2f - 12,
                    width + 14,
                    44,
                    kit.Bundle
                );
                (tendril.Pivot, tendril.Alpha) = (Pivot.Left, 0);
                vine.tendrils.Add(tendril);
            }
            vine.rising = [.. Enumerable.Range(1, 5).Select(step => kit.FindSound($"scatter_{step}"))];
        });

    /// <summary>A reel has landed that goes on with the row; one alone is nothing yet.</summary>
    public void Grow()
    {
        length++;
        if (length < 2)
            return;
        // The first reel was held back, so the second brings out reels 0 and 1 together; after
        // that a length of 3 adds only reel 2. The length must not pass the number of columns, or
        // the index runs off the lists.
        for (var reel = length == 2 ? 0 : length - 1; reel < length; reel++)
        {
            var tendril = tendrils[reel];
            tendril.Alpha = 1;
            Tween
                .Value(0, 1, GrowSeconds, share => tendril.Node.LocalScale = new(share, 1, 1))
                .Ease(Ease.OutBack)
                .Bind(this);
            TweenAlpha.Begin(lights[reel].Node, GrowSeconds, 0.22f);
        }
        // A length of 2 plays scatter_2, and from 5 on it stays at scatter_5. A sound that was not
        // found is skipped.
        if (rising[Math.Min(length, rising.Length) - 1] is { } sound)
            AudioPlayer._instance?.PlaySound(sound);
    }

    public void Wither()
    {
        if (length > 1)
            foreach (var part in tendrils.Concat(lights))
                if (part.Alpha > 0)
                    TweenAlpha.Begin(part.Node, GrowSeconds, 0);
        // Outside the condition, since a single reel shows nothing but has still been counted.
        length = 0;
    }
}
