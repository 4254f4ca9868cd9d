/*
 * Lifts a row of hands from below the lower edge while paper falls, and lowers it again when the
 * cheering ends. Reset hides the row and stops new paper at once, without the movement.
 */
using Engine;
using Games.Kit;
using Public;

namespace Game59;

/// <summary>The people in front of the viewer. At a home run they throw their hands up, and paper falls.</summary>
public sealed class Fans
{
    private const float Raised = 20;
    private const float Lowered = -260;
    private const float Seconds = 0.25f;

    private static readonly (float X, int Size, float Angle)[] Hands =
    [
        (-590, 230, 12),
        (-452, 190, -8),
        (-306, 170, 6),
        (236, 170, -6),
        (372, 200, 8),
    ];

    private readonly Node row;
    private readonly Particles paper;

    public Fans(SlotScene kit, Node layer)
    {
        row = layer.AddEdge("Fans", bottom: SlotPanelScene.Height).AddNode("Row", 0, Lowered);
        foreach (var (x, size, angle) in Hands)
        {
            var hands = row.AddSprite("near_hands", x, 0, size, size, kit.Bundle).Node;
            hands.LocalAngle = angle;
            // Size 170 gives 0.37 and 230 gives 0.43, so hands of unlike size don't bob in step.
            hands.Bobbing(30, 0.2f + size / 1000f);
        }
        paper = layer.AddConfetti();
        Reset();
    }

    public void Reset() => (row.Active, paper.Rate) = (false, 0);

    public void Cheer(bool isCheering)
    {
        // Needed for lowering too: the row has to stay visible until OnDone switches it off.
        row.Active = true;
        paper.Rate = isCheering ? 60 : 0;
        // Starts at the row's present height, so a change of mind halfway doesn't make it jump.
        Tween
            .Value(row.LocalPosition.Y, isCheering ? Raised : Lowered, Seconds, y => row.LocalPosition = new(0, y, 0))
            .Ease(Ease.OutBack)
            .OnDone(() => row.Active = isCheering)
            .Bind(paper);
    }
}
