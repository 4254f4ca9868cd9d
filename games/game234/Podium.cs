using Engine;
using Games.CupWheels;
using Games.Kit;

namespace Game234;

/// <summary>A cup of bronze, silver or gold on its column behind the car, and above it a rev counter that climbs with the count.</summary>
public sealed class Podium : CupCollector
{
    /// <summary>All cups land together, after so many steps.</summary>
    private const float fTick = 15;

    /// <summary>The needle's angle to either side.</summary>
    private const float Sweep = 120;

    private readonly Sprite cup;
    private readonly Sprite needle;
    private readonly Label count;
    private Tween? revving;

    public Podium(SlotScene kit, string hint)
        : base(kit, hint, hintY: 314)
    {
        var dial = Node.AddSprite("dial", 0, 462, atlas: kit.Bundle).Node;
        var spindle = dial.AddNode("Spindle").Swaying(1.2f, 0.07f);
        needle = spindle.AddSprite("needle", atlas: kit.Bundle);
        count = dial.AddLabel("", -17, -38, 28, TextStyle.Amount);
        dial.AddLabel($"/ {TOTAL_CUP}", 21, -41, 18, TextStyle.Amount);
        Node.AddSprite("racer", 0, 4, atlas: kit.Bundle).Pivot = Pivot.Bottom;
        cup = Node.AddSprite("cup_1", 0, 182, 84, 84, kit.Bundle);
        cup.Node.AddGlints(0, 4, 70, 74);
    }

    protected override Node Tier => cup.Node;

    protected override float SpeedFor(float distance) => distance / fTick;

    protected override void ShowTier(int level) => cup.SpriteName = $"cup_{level}";

    protected override void ShowCount(int count)
    {
        this.count.Text = $"{count:00}";
        revving?.Kill();
        var from = MathF.IEEERemainder(needle.Node.LocalAngle, 360);
        revving = Tween
            .Value(from, Sweep - 2 * Sweep * count / TOTAL_CUP, 0.6f, angle => needle.Node.LocalAngle = angle)
            .Ease(Ease.OutBack)
            .Bind(needle);
    }
}
