using System.Collections;
using Engine;
using Public;

namespace Games.Kit;

/// <summary>
/// Shows the rounds of a <see cref="RoundFlow{TResult}"/>, each as one routine that reads from top to bottom. It adds
/// what it shows to the panel's score, and has nothing to do with requests, refusals or the player's money.
/// </summary>
public abstract class RoundView<TResult, TPanel> : Component
    where TResult : RoundResult
    where TPanel : GameControlPanel
{
    protected RoundFlow<TResult, TPanel> Flow { get; private set; } = null!;

    protected TPanel Panel => Flow.Panel;

    /// <summary>There after <see cref="UntilResult"/> or <see cref="KeepSpinning"/>, and in <see cref="Resume"/>.</summary>
    protected TResult Result => Flow.Result ?? throw new InvalidOperationException("The result has not come.");

    /// <summary>The stop button was pressed since the latest <see cref="KeepSpinning"/> began.</summary>
    protected bool IsStopPressed { get; private set; }

    internal void Join(RoundFlow<TResult, TPanel> flow)
    {
        Flow = flow;
        Panel.StopPressed.Add(() => IsStopPressed = true);
        Prepare();
    }

    /// <summary>Once, before the first board: the panel is there by now.</summary>
    protected abstract void Prepare();

    /// <summary>
    /// From the press of the button until the whole win stands in the panel's score. If no result comes, the routine is
    /// stopped: where it waits for it or, after an early refusal, before all reels have started.
    /// </summary>
    protected internal abstract IEnumerator Play();

    /// <summary>Brings the reels to rest after a refusal or a time-out.</summary>
    protected internal abstract IEnumerator StopWithoutResult();

    /// <summary>Like <see cref="Play"/>, for the rest of a round that was left unfinished.</summary>
    protected internal virtual IEnumerator Resume() => Wait.Frames(0);

    /// <summary>Has the panel run its score into the player's money; in automatic play after the show of a great win.</summary>
    protected internal virtual void HandOver() => Panel.RunScoreAfterFlash(alwaysFlash: false, delay: 0.16f);

    /// <summary>The win is in the player's money.</summary>
    protected internal virtual void OnRoundEnd() { }

    /// <summary>The table that is registered for a game, in the root's mode.</summary>
    protected TSpeed SpeedOf<TSpeed>(int game)
        where TSpeed : SpeedTable => (TSpeed)Flow.m_juxGameSpeedFactory.getGameSpeed(game, Flow.m_juxGameSpeedMode)!;

    protected IEnumerator UntilResult() => Wait.While(() => Flow.Result == null);

    /// <summary>
    /// Waits for the result, and for so many frames in all. As soon as the result is there, the stop button ends the wait.
    /// </summary>
    protected IEnumerator KeepSpinning(int frames)
    {
        IsStopPressed = false;
        for (var frame = 0; Flow.Result == null || (frame < frames && !IsStopPressed); frame++)
        {
            Panel.SetCanStop(Flow.Result != null);
            yield return null;
        }
        Panel.SetCanStop(false);
    }

    /// <summary>
    /// Lets the stop button hurry reels that stop one by one, which look at <see cref="IsStopPressed"/>. Who has pressed it
    /// while they spun is not asked again.
    /// </summary>
    protected IEnumerator StopOneByOne(IEnumerator stop)
    {
        Panel.SetCanStop(!IsStopPressed);
        yield return stop;
        Panel.SetCanStop(false);
    }
}

/// <summary>The view of a game with the usual panel.</summary>
public abstract class RoundView<TResult> : RoundView<TResult, GameControlPanelWidget>
    where TResult : RoundResult;
