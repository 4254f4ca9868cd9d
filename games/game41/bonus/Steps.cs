using Engine;

namespace Game41;

/// <summary>Motions by so many units a frame.</summary>
public static class Steps
{
    /// <summary>Moves a node sideways, and onto its goal when that is near enough.</summary>
    /// <returns>False if it has been there already.</returns>
    public static bool StepTo(this Node node, float x, float speed)
    {
        var place = node.LocalPosition;
        if (place.X == x)
            return false;
        var way = x - place.X;
        node.LocalPosition = place with { X = MathF.Abs(way) <= speed ? x : place.X + MathF.CopySign(speed, way) };
        return true;
    }
}
