using System.Globalization;
using Engine;

namespace Public;

/// <summary>
/// A bar that runs smoothly to a new progress. Where it passes a full mark it either starts over at once, or waits full
/// until it is told to go on.
/// </summary>
public class ProgressAnimation : Component
{
    /// <summary>A filled sprite, or one of any other kind, which keeps its round ends as it grows.</summary>
    public Sprite bar = null!;

    /// <summary>Seconds of one run.</summary>
    public float addExpSecond = 1;

    public Label? percentLabel;

    public Signal onFull { get; } = new();

    private float originalProgress;
    private float targetProgress;
    private float nextProgress;
    private float timer;
    private int shownPercent = -1;
    private bool needResetWhenFull;
    private bool needDisableOnStart = true;

    protected float currentProgress { get; private set; }

    public void StartProgressAnimationWithPauseOnFull(float progress) => Begin(progress, resetWhenFull: false);

    public void StartProgressAniamtionWithResetOnFull(float progress) => Begin(progress, resetWhenFull: true);

    /// <summary>A target below the old one lies beyond a full mark, so the bar runs to it from 0.</summary>
    public void SetTargetProgress(float progress)
    {
        if (progress == targetProgress)
            return;
        timer = 0;
        originalProgress = progress > targetProgress ? currentProgress : 0;
        targetProgress = progress;
        Enabled = true;
    }

    public virtual void SetProgressWithoutAnimation(float progress)
    {
        currentProgress = targetProgress = progress;
        Enabled = false;
        UpdateProgressUI();
    }

    /// <summary>Lets a bar that waits full go on with what is left.</summary>
    public void ContinueAnimation()
    {
        if (currentProgress != 1)
        {
            Log.Warn("進度條不是全滿，此方法無效");
            return;
        }
        targetProgress = nextProgress;
        Enabled = true;
    }

    public void SetBarSprite(string name) => bar.SpriteName = name;

    public virtual void OnFull() => onFull.Call();

    public void UpdateProgressUI()
    {
        if (bar.Kind == SpriteKind.Filled)
            bar.FillAmount = currentProgress;
        else
            bar.DrawnPart = new(0, 0, currentProgress, 1);
        var percent = (int)MathF.Round(currentProgress * 100, MidpointRounding.AwayFromZero);
        if (percentLabel == null || percent == shownPercent)
            return;
        shownPercent = percent;
        percentLabel.Text = percent.ToString(CultureInfo.InvariantCulture) + "%";
    }

    protected override void OnCreated() => UpdateProgressUI();

    protected override void OnStart()
    {
        if (needDisableOnStart)
            Enabled = false;
    }

    protected override void OnUpdate()
    {
        timer += Time.Delta / addExpSecond;
        if (timer >= 1)
            Enabled = false;
        currentProgress = Maths.Lerp(originalProgress, targetProgress, timer);
        if (currentProgress >= 1)
            PassFullMark();
        UpdateProgressUI();
    }

    private void PassFullMark()
    {
        var whole = MathF.Floor(currentProgress);
        originalProgress -= whole;
        if (needResetWhenFull)
        {
            currentProgress -= whole;
            targetProgress -= whole;
        }
        else
        {
            currentProgress = 1;
            nextProgress = targetProgress - whole;
            Enabled = false;
        }
        OnFull();
    }

    private void Begin(float progress, bool resetWhenFull)
    {
        needResetWhenFull = resetWhenFull;
        needDisableOnStart = false;
        SetTargetProgress(progress);
    }
}
