using Engine;

namespace Public;

/// <summary>A new win jumps at the player: its number swells for a moment, the more the greater it is.</summary>
internal sealed class ScorePop : Component
{
    private long shown;

    public GameControlPanel Panel { get; set; } = null!;

    public Widget Light { get; set; } = null!;

    protected override void OnCreated() => Light.Alpha = 0;

    protected override void OnUpdate()
    {
        var score = Panel.ScoreValue;
        if (score > shown && shown == 0)
            Swell(score >= 5L * Panel.TotalBetValue ? 0.6f : 0.35f);
        shown = score;
    }

    private void Swell(float by) =>
        Tween
            .Value(
                1,
                0,
                0.5f,
                share => (Node.LocalScale, Light.Alpha) = (new(1 + by * share, 1 + by * share, 1), share)
            )
            .Ease(Ease.OutCubic)
            .Bind(this);
}
