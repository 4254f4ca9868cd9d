using System.Globalization;
using Engine;

namespace MultiplyingWilds;

/// <summary>A number on a label that slides down into view and back up, for a scene that wants one.</summary>
public sealed class BonusUnit : Component
{
    private float? goal;
    private float velocity;

    // set by the scene

    public Label label { get; set; } = null!;

    /// <summary>The height to which it slides down.</summary>
    public int finalPosition { get; set; }

    /// <summary>It stays visible when it is up.</summary>
    public bool dontclose { get; set; }

    public void tackOut() => (Node.Active, goal, velocity) = (true, finalPosition, 1);

    public void tackIn() => (goal, velocity) = (0, 1);

    public void setNumber(int number) => label.Text = number.ToString(CultureInfo.InvariantCulture);

    public int getCurrentNumber() => int.Parse(label.Text, CultureInfo.InvariantCulture);

    public void addOne() => setNumber(getCurrentNumber() + 1);

    protected override void OnStart() => Node.Active = dontclose || goal != null;

    protected override void OnUpdate()
    {
        if (goal is not { } y)
            return;
        velocity = Math.Min(velocity * 1.4f, 20);
        Node.LocalPosition = Node.LocalPosition with { Y = Maths.MoveTowards(Node.LocalPosition.Y, y, velocity) };
        if (Node.LocalPosition.Y == y)
            (goal, Node.Active) = (null, dontclose || y != 0);
    }
}
