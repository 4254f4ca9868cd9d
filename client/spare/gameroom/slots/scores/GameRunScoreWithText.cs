using System.Numerics;
using Engine;

namespace Public;

/// <summary>A win that counts up on a label and flies at the speed that the scene gives.</summary>
public sealed class GameRunScoreWithText : GameRunScoreWithUILabel
{
    /// <summary>The share of the way over the share of the time.</summary>
    public Curve moveSpeed { get; set; } = new();

    protected override Vector3 GetMovePos() => PlaceOnWay(moveSpeed.At(timeLerp));
}
