using System.Numerics;
using Engine;

namespace Public;

/// <summary>A win that counts up in digit sprites.</summary>
public sealed class GameRunScoreWithSpriteNumber : GameRunScore
{
    // set by the game's scene

    public AbstractSpriteNumber scoreLabel { get; set; } = null!;

    /// <summary>The share of the way over the share of the time; counts with <see cref="needUseCurve"/>.</summary>
    public Curve moveSpeed { get; set; } = new();

    public bool needUseCurve { get; set; }

    public override void Reset()
    {
        scoreLabel.initDepth();
        base.Reset();
    }

    public override void SetScoreAlpha(float alpha) => scoreLabel.Alpha = alpha;

    public override void UpdateScoreText(string text) => scoreLabel.SetNumber(text);

    public override void UpdateScoreText(long score) => scoreLabel.SetNumber(score);

    protected override Vector3 GetMovePos() => needUseCurve ? PlaceOnWay(moveSpeed.At(timeLerp)) : base.GetMovePos();
}
