using System.Collections;
using System.Numerics;
using Engine;

/// <summary>A tutorial that shows a list of steps, one after the other, and stays on the last.</summary>
public abstract class SteppedTutorial(IReadOnlyList<TutorialData> steps, float delayToShowHintTime) : ITutorial
{
    private const float EnteringSeconds = 0.4f;

    /// <summary>The step whose hole follows what it points at.</summary>
    private TutorialData? focused;

    /// <summary>In this step.</summary>
    private bool hasPointed;

    protected int m_iCurrentTutorialIndex { get; set; }

    public override void StartTutorial()
    {
        var step = steps[m_iCurrentTutorialIndex];
        ResetTutorial();
        focused = step.Focus == null ? null : step;
        View.Mask.SetMaskFull();
        if (step.hasFullscreenCollider)
            View.CatchClicks(NextStep);
        Run(Show(step));
    }

    protected void NextStep()
    {
        if (m_iCurrentTutorialIndex == steps.Count - 1)
            return;
        OnLeavingStep();
        m_iCurrentTutorialIndex++;
        StartTutorial();
    }

    protected virtual void OnLeavingStep() { }

    protected void DelayToAutoNextStep(float seconds) => Later(seconds, NextStep);

    /// <summary>Does what a click in the hole would.</summary>
    protected void PressFocus() => focused?.Focus!()?.Get<Button>()?.Click.Call();

    /// <summary>For a step that points at something which may not be there. If it was, taking it moves the player on.</summary>
    private void GoOnUnlessPointing()
    {
        if (!hasPointed)
            NextStep();
    }

    protected override void ResetTutorial()
    {
        CancelLater();
        (focused, hasPointed) = (null, false);
        base.ResetTutorial();
    }

    /// <summary>
    /// While there is nothing to point at the mask is open: a round may have to be finished first, or a window to be closed.
    /// </summary>
    protected override void OnLateUpdate()
    {
        if (focused == null)
            return;
        var target = focused.Focus!();
        View.BarGuard.Active = View.GivesWayAt(target) || target is not { ActiveInTree: true };
        if (View.BarGuard.Active)
        {
            View.Mask.OpenMask();
            return;
        }
        hasPointed = true;
        var size = focused.focusSize;
        if (size == Vector2.Zero && target!.Get<Widget>() is { } own)
            size = new(own.Width, own.Height);
        View.Mask.SetMaskFocus((int)target!.Position.X, (int)target.Position.Y, (int)size.X, (int)size.Y, focused.mask);
    }

    private IEnumerator Show(TutorialData step)
    {
        yield return EnterGuide(step, EnteringSeconds);
        if (step.autoNextStepSecond > 0)
            Later(step.autoNextStepSecond, GoOnUnlessPointing);
        yield return Wait.Seconds(delayToShowHintTime);
        View.HintText.Active = step.hasHintText;
    }
}
