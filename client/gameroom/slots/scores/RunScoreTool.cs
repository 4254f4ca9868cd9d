using Engine;

namespace Public;

/// <summary>Counts an amount up along a curve of shares over seconds; the time of its last key is the whole time.</summary>
public sealed class RunScoreTool(Curve addScoreCurve)
{
    private bool canRun;
    private float hasAddScoreSecond;
    private long startScore;
    private long targetAddScore;

    public bool IsRunOver_Add { get; private set; }

    public long CurrentScore { get; private set; }

    /// <summary>The part of an amount that a curve has reached, without its fractions.</summary>
    public static long Share(long amount, Curve curve, float seconds) => (long)(amount * (decimal)curve.At(seconds));

    public void Reset() => (canRun, IsRunOver_Add, hasAddScoreSecond, CurrentScore) = (false, false, 0, 0);

    /// <summary>Runs from 0. After a run that has ended, reset it first.</summary>
    public void SetScore(long target) => Begin(0, target);

    /// <summary>Goes on from the amount before.</summary>
    public void AddScoreToOrigin(long add)
    {
        Begin(targetAddScore, add);
        IsRunOver_Add = false;
    }

    public void AddScoreFromToTarget(long from, long target)
    {
        Begin(from, target - from);
        (IsRunOver_Add, canRun) = (false, true);
    }

    /// <summary>One frame. The first one after a reset shows 0.</summary>
    public long UpdateScore()
    {
        if (!canRun)
        {
            (CurrentScore, hasAddScoreSecond, canRun) = (0, 0, true);
            return CurrentScore;
        }
        hasAddScoreSecond += Time.Delta;
        CurrentScore = startScore + Share(targetAddScore, addScoreCurve, hasAddScoreSecond);
        IsRunOver_Add |= hasAddScoreSecond >= addScoreCurve.LastTime;
        return CurrentScore;
    }

    private void Begin(long start, long amount) => (startScore, targetAddScore, hasAddScoreSecond) = (start, amount, 0);
}
