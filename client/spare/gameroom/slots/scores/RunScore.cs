using Engine;

namespace Public;

/// <summary>A display that counts from one amount to another and then switches itself off.</summary>
public abstract class RunScore : Component
{
    private long fromScore;
    private long scoreGap;
    private float timer;

    /// <summary>Shares of the way over seconds, up to 1. Its end should be flat: the number stops a frame before it.</summary>
    public Curve addScoreCurve { get; set; } = null!;

    public Signal onAddScoreEnd { get; } = new();

    public float AddScoreTime => addScoreCurve.LastTime;

    public virtual void PlayAddScore(long target, long from)
    {
        (timer, fromScore, scoreGap) = (0, from, target - from);
        Node.Active = true;
        Enabled = true;
        UpdateScoreUI(from);
    }

    public void Hide() => Node.Active = false;

    protected virtual void OnAddScoreEnd() => onAddScoreEnd.Call();

    protected abstract void UpdateScoreUI(long score);

    protected override void OnUpdate()
    {
        if (timer < AddScoreTime)
        {
            UpdateScoreUI(fromScore + RunScoreTool.Share(scoreGap, addScoreCurve, timer));
            timer += Time.Delta;
        }
        if (timer < AddScoreTime)
            return;
        Enabled = false;
        OnAddScoreEnd();
    }
}
