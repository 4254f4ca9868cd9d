using Engine;

namespace Public;

/// <summary>A win that counts up on a label.</summary>
public class GameRunScoreWithUILabel : GameRunScore
{
    /// <summary>The label of the same object, unless the scene gives another.</summary>
    public Label scoreLabel { get; set; } = null!;

    public override void Reset()
    {
        scoreLabel ??= Node.Need<Label>();
        base.Reset();
    }

    public override void SetScoreAlpha(float alpha) => scoreLabel.Alpha = alpha;

    public override void UpdateScoreText(string text) => scoreLabel.Text = text;
}
