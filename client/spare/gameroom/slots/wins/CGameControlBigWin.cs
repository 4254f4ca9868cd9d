/*
 * Plays an overlay for a win in one to three steps while the amount counts up, then waits for a
 * tap. showBigWinMoney picks the level from win and bet, and a win below the lowest bound goes
 * straight to Stop. Otherwise one sequence plays the states and unlocks the button last, while
 * separate tweens fade and count the amount. The button's click runs Stop, which hides the overlay
 * and then calls whoever waits for the end. The static m_bigWin, set in OnCreated, tells whether
 * an overlay exists that can take the guidance callback.
 */
using Engine;
using Utility;

namespace Public;

/// <summary>A great win that stays until the player taps it away.</summary>
public sealed class CGameControlBigWin : Component
{
    private const float WIN_ANI_TIME = 4;

    /// <summary>Multiples of the bet, the highest level first.</summary>
    private static readonly int[] m_iAryRule = [50, 25, 15];

    private static CGameControlBigWin? m_bigWin;
    private static Action? m_onClickToNoviceGuidance;
    private Action? m_uaEndCallBack;
    private Tween? m_seqTween;
    private Tween? m_tweenBuf;
    private Tween? fade;

    // set by the scene

    /// <summary>The overlay, with a state for each level.</summary>
    public Animator m_canvBigWin { get; set; } = null!;

    public Label m_uiMCGMoney { get; set; } = null!;

    /// <summary>Closes the overlay once everything has been shown.</summary>
    public Button m_btnBlackBG { get; set; } = null!;

    /// <summary>Called once, when the overlay is closed next.</summary>
    public static void AddClickEventForNoviceGuidance(Action closed)
    {
        // With no overlay alive the callback is dropped, not kept for a later one.
        if (m_bigWin != null)
            m_onClickToNoviceGuidance = closed;
    }

    public void showBigWinMoney(long win, int bet, Action? ended)
    {
        m_uaEndCallBack = ended;
        // Counts the bounds reached: at a bet of 1000 a win of 30,000 reaches 25 and 15, so level
        // 2. The cast keeps bet times bound from overflowing an int.
        var level = m_iAryRule.Count(times => win >= (long)bet * times);
        if (level == 0)
        {
            Stop();
            return;
        }
        // Tweens left from an earlier show would otherwise go on writing the same label and
        // button.
        Kill();
        (m_uiMCGMoney.Text, m_uiMCGMoney.Alpha) = ("", 0);
        FadeMoney(1, seconds: 1);
        m_canvBigWin.Node.Active = true;
        m_btnBlackBG.Interactable = false;
        m_seqTween = Tween.Sequence();
        for (var i = 1; i <= level; i++)
        {
            // A local for each round, since the lambda runs later and would see only the last
            // value of i.
            var state = StateOf(i);
            m_seqTween.Call(() => m_canvBigWin.Play(state)).Wait(WIN_ANI_TIME);
        }
        m_seqTween.Call(() => m_btnBlackBG.Interactable = true);
        // Ends a second before the sequence: level 2 counts for 7 of 8 seconds, so the full amount
        // stands still before the button unlocks.
        m_tweenBuf = Tween
            .Value(0, 1, level * WIN_ANI_TIME - 1, share => Show((long)(win * (double)share)))
            .Ease(Ease.OutCubic);
    }

    public void showMoneyFade() => FadeMoney(0, seconds: 0.25f).Delay(0.75f);

    public void testBigWIn() => showBigWinMoney(30_000, 1000, null);

    public void testMegaWIn() => showBigWinMoney(50_000, 1000, null);

    public void testHugeWIn() => showBigWinMoney(469_000, 1000, null);

    /// <summary>Closes the overlay.</summary>
    public void Stop()
    {
        Kill();
        m_canvBigWin.Node.Active = false;
        // Both are taken and cleared before the calls, so a callback may start a new show or
        // register again without its entry being wiped, and neither runs twice.
        var (ended, guidance) = (m_uaEndCallBack, m_onClickToNoviceGuidance);
        (m_uaEndCallBack, m_onClickToNoviceGuidance) = (null, null);
        ended?.Invoke();
        guidance?.Invoke();
    }

    /// <summary>The name of a level's state, from 1 to 3.</summary>
    public static string StateOf(int level) => $"level{level}";

    protected override void OnCreated()
    {
        m_bigWin = this;
        m_canvBigWin.Node.Active = false;
        m_btnBlackBG.Click.Add(Stop);
    }

    protected override void OnDestroyed()
    {
        Kill();
        (m_bigWin, m_onClickToNoviceGuidance) = (null, null);
    }

    private void Show(long money) => m_uiMCGMoney.Text = ZibUtility.GetNumberWithComma(money);

    private Tween FadeMoney(float alpha, float seconds)
    {
        fade?.Kill();
        return fade = Tween.Value(m_uiMCGMoney.Alpha, alpha, seconds, value => m_uiMCGMoney.Alpha = value);
    }

    private void Kill()
    {
        fade?.Kill();
        m_seqTween?.Kill();
        m_tweenBuf?.Kill();
    }
}
