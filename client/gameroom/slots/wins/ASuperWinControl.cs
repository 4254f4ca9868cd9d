using System.Collections;
using Engine;

namespace Public;

/// <summary>
/// Shows a great win over the whole screen: its tier, level by level, while the amount runs up. A player who spins by
/// hand may go on at once; auto play waits for the end.
/// </summary>
public abstract class ASuperWinControl : Component
{
    /// <summary>By hand the player may look at the whole amount a little longer.</summary>
    public const float RestSeconds = 1;

    private const string m_stAniTrigger_None = "none";
    private const string m_stAniTrigger_BigWin = "bigwin";
    private const string m_stAniTrigger_SuperWin = "superwin";
    private const string m_stAniTrigger_MegaWin = "megawin";
    private const string m_stAniTrigger_over = "_over";

    /// <summary>From so many times the bet on a win is of the first, second and third tier.</summary>
    private static readonly int[] m_iAryRule = [15, 25, 50];
    private static readonly int[] m_iAryNotShowGame = [24];
    private static readonly EWinType[] Tiers = [EWinType.BigWin, EWinType.SuperWin, EWinType.MegaWin];

    private Action? finished;
    private Tween? opening;
    private long targetScore;
    private Tween? sequence;
    private Tween? tween;

    public enum EWinType
    {
        Idle,
        BigWin,
        SuperWin,
        MegaWin,
    }

    // set by the game's scene

    /// <summary>The overlay; it is only there while a win is shown.</summary>
    public Animator m_aniSpecialWin { get; set; } = null!;

    public Sound? m_acBigWin { get; set; }

    public Sound? m_acSuperWin { get; set; }

    public Sound? m_acMegaWin { get; set; }

    public Node? m_goBlackBg { get; set; }

    public float bigWinSeconds { get; set; } = 3;

    public float superWinSeconds { get; set; } = 3;

    public float megaWinSeconds { get; set; } = 3;

    /// <summary>Told when a tier begins.</summary>
    public Action? m_dOnShowSuperWin { get; set; }

    /// <summary>For how long a change of scene still covers the window: a show begins after it, and so does all that follows.</summary>
    public Func<float> SecondsCovered { get; set; } = () => 0;

    /// <summary>False for games that never show a tier.</summary>
    public bool CanShow { get; private set; } = true;

    public EWinType nowWinType { get; private set; }

    public bool IsAutoGame { get; private set; }

    /// <summary>A great win is shown, or about to be, and the player has neither seen all of it nor gone on.</summary>
    public bool IsShowing => opening is { Done: false } || (nowWinType != EWinType.Idle && sequence is { Done: false });

    /// <summary>How long the amount of this show runs up.</summary>
    public float runScoreSeconds { get; private set; }

    /// <summary>The amount as it is displayed now.</summary>
    public long fromScore { get; set; }

    public abstract void SetScore();

    public virtual void SetSuperWinOfGame(int gameNumber)
    {
        if (m_iAryNotShowGame.Contains(gameNumber))
            CanShow = false;
    }

    public virtual bool IsNeedShowSuperWin(long win, int bet) => CanShow && TierOf(win, bet) != EWinType.Idle;

    /// <summary>Opens the overlay for every win, also for one without a tier. While a tier plays, only the amount changes.</summary>
    /// <param name="then">Takes the round back: at once from a player who spins by hand, in auto play after the show.</param>
    public virtual void Show(long win, int bet, bool autoPlay, Action? then = null)
    {
        (targetScore, finished) = (win, then);
        opening?.Kill();
        if (SecondsCovered() is > 0 and var seconds)
            opening = Tween.Sequence().Wait(seconds).Call(Begin);
        else
            Begin();

        void Begin()
        {
            m_aniSpecialWin.Node.Active = true;
            if (nowWinType != EWinType.Idle)
                return;
            (nowWinType, fromScore) = (TierOf(win, bet), 0);
            AppendAnimation(nowWinType, autoPlay);
            RunUp();
            if (m_goBlackBg != null)
                m_goBlackBg.Active = true;
            IsAutoGame = autoPlay;
            if (!autoPlay)
                DoSpecailWinFinish();
        }
    }

    public virtual void AppendAnimation(EWinType tier, bool autoPlay)
    {
        sequence = Tween.Sequence();
        runScoreSeconds = -1;
        if (tier != EWinType.Idle)
        {
            m_dOnShowSuperWin?.Invoke();
            sequence.Call(() => OptionalSound.Play(GetSound(tier), duckOthers: true));
            foreach (var level in LevelsUpTo(tier))
            {
                sequence
                    .Call(() => m_aniSpecialWin.SetTrigger(GetStartTriggerParameters(level)))
                    .Wait(GetPlaySeconds(level));
                runScoreSeconds += GetPlaySeconds(level);
            }
            if (autoPlay)
                sequence.Call(Stop);
            else
                sequence.Wait(RestSeconds + GreatWinArt.LeaveSeconds);
        }
        if (autoPlay)
            sequence.Call(DoSpecailWinFinish);
    }

    /// <summary>Hands the round back to the panel.</summary>
    public virtual void DoSpecailWinFinish()
    {
        // a scene that closes stops the show too, and has no panel any more
        if (finished?.Target is not Component { Alive: false })
            finished?.Invoke();
    }

    /// <summary>For what would cover the show: acts when the player has seen it, or has clicked it away.</summary>
    public void WhenSeen(Action then)
    {
        Run(WaitAndAct());

        IEnumerator WaitAndAct()
        {
            yield return Wait.While(() => IsShowing && !Input.GetButtonDown());
            Stop();
            then();
        }
    }

    /// <summary>Ends the show at once; the amount stands at its full height.</summary>
    public void Stop()
    {
        if (opening is { Done: false })
        {
            opening.Kill();
            DoSpecailWinFinish();
        }
        if (nowWinType != EWinType.Idle)
        {
            OptionalSound.Stop(GetSound(nowWinType));
            nowWinType = EWinType.Idle;
            tween?.Complete();
            sequence?.Complete();
            m_aniSpecialWin.SetTrigger(m_stAniTrigger_None);
            IsAutoGame = false;
        }
        if (!m_aniSpecialWin.Node.Active)
            return;
        foreach (var tier in Tiers)
            m_aniSpecialWin.ResetTrigger(GetEndTriggerParameters(tier));
        m_aniSpecialWin.Node.Active = false;
    }

    public int GetSuperWinPlayTotalSeconds(long win, int bet) => (int)LevelsUpTo(TierOf(win, bet)).Sum(GetPlaySeconds);

    public Sound? GetSound(EWinType tier) =>
        tier switch
        {
            EWinType.BigWin => m_acBigWin,
            EWinType.SuperWin => m_acSuperWin,
            EWinType.MegaWin => m_acMegaWin,
            _ => null,
        };

    public float GetPlaySeconds(EWinType tier) =>
        tier switch
        {
            EWinType.BigWin => bigWinSeconds,
            EWinType.SuperWin => superWinSeconds,
            EWinType.MegaWin => megaWinSeconds,
            _ => 0,
        };

    public static string GetStartTriggerParameters(EWinType tier) =>
        tier switch
        {
            EWinType.BigWin => m_stAniTrigger_BigWin,
            EWinType.SuperWin => m_stAniTrigger_SuperWin,
            EWinType.MegaWin => m_stAniTrigger_MegaWin,
            _ => "",
        };

    /// <summary>The trigger with which the overlay leaves a tier.</summary>
    public static string GetEndTriggerParameters(EWinType tier) =>
        GetStartTriggerParameters(tier) + m_stAniTrigger_over;

    protected override void OnCreated() => m_aniSpecialWin.Node.Active = false;

    private static IEnumerable<EWinType> LevelsUpTo(EWinType tier) => Tiers.Where(level => level <= tier);

    private static EWinType TierOf(long win, int bet) =>
        bet == 0 ? EWinType.Idle : (EWinType)m_iAryRule.Count(times => win / bet >= times);

    private void RunUp()
    {
        var from = fromScore;
        // the amount itself is too large for the single precision of a tween
        tween = Tween
            .Value(0, 1, runScoreSeconds, share => ShowScore(from + (long)((targetScore - from) * (double)share)))
            .Ease(Ease.OutSine)
            .OnDone(() => ShowScore(targetScore));
    }

    private void ShowScore(long score)
    {
        fromScore = score;
        SetScore();
    }
}
