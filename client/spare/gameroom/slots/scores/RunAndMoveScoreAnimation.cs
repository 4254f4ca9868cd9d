using Engine;

namespace Public;

/// <summary>A win that counts up and then flies off; the flight's clip calls <see cref="OnMoveEnd"/>.</summary>
public sealed class RunAndMoveScoreAnimation : RunScoreForCanvas
{
    // set by the scene

    public Animator moveAnimator { get; set; } = null!;

    public string resetTriggerName { get; set; } = "Reset";

    public string moveScoreTriggerName { get; set; } = "Play";

    public Signal onFinished { get; } = new();

    public override void PlayAddScore(long target, long from)
    {
        base.PlayAddScore(target, from);
        moveAnimator.SetTrigger(resetTriggerName);
    }

    public void OnMoveEnd()
    {
        onFinished.Call();
        Hide();
    }

    protected override void OnAddScoreEnd()
    {
        base.OnAddScoreEnd();
        moveAnimator.SetTrigger(moveScoreTriggerName);
    }
}
