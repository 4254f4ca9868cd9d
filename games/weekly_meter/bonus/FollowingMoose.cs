using Engine;
using Games.Kit;

namespace Games.WeeklyMeter;

/// <summary>One of those who follow the leader, with the label that it carries.</summary>
public class FollowingMoose
{
    private readonly AbstractSpriteNumber label;
    private readonly AbstractSpriteNumber flyingLabel;
    private readonly Node flyer;
    private readonly Node light;

    /// <param name="place">Of the label, somewhere below the node.</param>
    public FollowingMoose(SlotScene kit, Node node, Node place, int labelHeight)
    {
        Node = node;
        light = place.AddRays(0, 0, 620, "#ffc86070");
        label = kit.AddNumber(place, 0, 4, labelHeight);
        flyer = place.AddNode("Flyer");
        flyingLabel = kit.AddNumber(flyer, 0, 4, labelHeight);
    }

    public Node Node { get; }

    public virtual void Reset(int number)
    {
        label.SetNumber($"x{number}");
        flyingLabel.SetNumber($"x{number}");
        (flyer.Active, flyer.LocalPosition, light.Active) = (false, default, false);
    }

    /// <summary>It comes in with the label that the server has chosen.</summary>
    public virtual void ShowTarget(int number) => Reset(number);

    /// <returns>A second label that may fly away.</returns>
    public virtual Node Score()
    {
        flyer.Active = light.Active = true;
        return flyer;
    }
}
