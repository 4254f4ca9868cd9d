/*
 * Plays a finished round as one coroutine. Play shows the first spin, and if Result holds more
 * rounds it goes on through the wild, the alarm and one Spin for each respin, opening the vault
 * door a step before each. Spin starts the reels, waits for the result, lands them, lights what
 * won and counts the score up in ShowScore. The scene has to set Kit, Glass and Shelf, and Prepare
 * has to build the helpers from Kit, before the other methods run.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game67;

/// <summary>Shows a round: its first spin, and after a wild the respins under the alarm.</summary>
public sealed class GameView : RoundView<GameData>
{
    /// <summary>Frames in which the player may stop the reels.</summary>
    private const int m_WaitRollTime = 30;

    private const float m_RunSpeed = 0.2f;

    private SoundMgr m_SoundMgr = null!;
    private SlotMgr m_SlotMgr = null!;
    private EffectMgr m_EffectMgr = null!;
    private WildAnim m_WildAnim = null!;
    private RespinAnim m_RespinAnim = null!;
    private NewWinShowMgr m_WinShow = null!;
    private Lever m_LeverAnim = null!;
    private Vault vault = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public PayGlass Glass { get; set; } = null!;

    public Shelf Shelf { get; set; } = null!;

    public void EnterRoom(ReelStop[] stops)
    {
        m_SlotMgr.Drums.Show(stops);
        m_SoundMgr.FadeInMusic(SoundMgr.NormalMusic);
    }

    public void Close() => m_WinShow.SetVisible(false);

    protected override void Prepare()
    {
        // The vault, the effects and the slot manager share this one set of drums, so it is made
        // first. The sounds come before the effects, the slot manager and the respin animation,
        // which take them in their constructors.
        var drums = new Drums(Kit, Scene.Dials);
        vault = Vault.Create(Kit, drums);
        m_SoundMgr = new(Kit);
        m_EffectMgr = EffectMgr.Create(Kit, drums, m_SoundMgr);
        m_SlotMgr = new(Kit, drums, m_EffectMgr, m_SoundMgr);
        (m_WildAnim, m_RespinAnim) = (new(Kit), new(Kit, m_SoundMgr));
        m_LeverAnim = Lever.Create(Kit, Kit.Shape.Size.X / 2 + 70, -30);
        m_LeverAnim.OnClick(PressLever);
        m_WinShow = Kit.AddWinOverlay(Kit.FindSound);
    }

    protected internal override IEnumerator Play()
    {
        m_WinShow.FadeOut(5);
        if (!Panel.IsTurbo)
            PullLever();
        yield return Spin(0);
        // A second round exists only if the first line had a wild, so a single one means there is
        // no alarm to play.
        if (Result.Rounds.Length == 1)
            yield break;

        yield return ShowWild();
        yield return m_RespinAnim.Enter();
        // Round 0 has been shown already. A wild followed by two winning respins gives four
        // rounds: 1 and 2 win, and 3, without a score, ends the loop.
        for (var respin = 1; respin < Result.Rounds.Length; respin++)
        {
            vault.Open();
            m_SoundMgr.PlaySound(SoundMgr.Hinge);
            yield return Spin(respin);
        }
        vault.Shut();
        yield return m_RespinAnim.Leave();
    }

    protected internal override IEnumerator StopWithoutResult() => m_SlotMgr.Drums.StopAsBefore();

    protected internal override void HandOver()
    {
        if (Panel.ScoreValue > 0 && !Panel.IsNeedShowSuperWin())
            m_WinShow.FadeIn(Panel.IsTurbo, 5, Panel.ScoreValue, Panel.TotalBetValue, null);
        Panel.RunScoreAfterFlash(alwaysFlash: false, delay: 0);
    }

    /// <summary>
    /// Billions below ten get a fixed 1,000, so 2,500,000,000 gives 1,000, while 10,000,000,000
    /// goes to RunningScore again.
    /// </summary>
    private static int GetScoreArea(long score) =>
        score is >= 1_000_000_000 and < 10_000_000_000 ? 1_000 : RunningScore.GetScoreArea(score);

    /// <summary>Does what the spin button would. While a round runs it moves, but does not stop the reels.</summary>
    private void PressLever()
    {
        if (Panel.IsGameIdle())
            Panel.TestClickPlayOrStopButton();
        PullLever();
    }

    /// <summary>
    /// A press and Play both come here. The sound hangs on what Pull returns, so a pull that gives
    /// false stays silent.
    /// </summary>
    private void PullLever()
    {
        if (m_LeverAnim.Pull())
            m_SoundMgr.PlaySound(SoundMgr.Lever);
    }

    private IEnumerator Spin(int number)
    {
        var isRespin = number > 0;
        Glass.Light(null);
        Shelf.Light([]);
        yield return m_SlotMgr.Play(Panel.IsTurbo, isRespin);
        // The reels turn while this waits. Result may be read only below it, since in the first
        // spin the answer may still be on its way.
        yield return UntilResult();
        yield return Wait.Frames(15);
        yield return KeepSpinning(m_WaitRollTime);
        var round = Result.Rounds[number];
        // Either flag makes SlotMgr stop the reels together, without the pauses between them or
        // the hold before the third.
        yield return m_SlotMgr.Stop(round.Stops, IsStopPressed || Panel.IsNeedStopAll);
        if (Panel.IsNeedStopAll)
            m_SoundMgr.StopAnyRollSound();

        var isLast = number == Result.Rounds.Length - 1;
        // A last spin without a score ends at once. An earlier one, such as Bar1, Wild, RedSeven,
        // still rests for 20 frames before the wild is shown.
        if (isLast && round.Score == 0)
            yield break;
        yield return Wait.Frames(20);
        if (round.Score == 0)
            yield break;
        m_EffectMgr.ShowIconWin(round.Line, isRespin);
        // KindOf gives null for a line with a multiplier, so such a win shows on the shelf and not
        // on the glass.
        Glass.Light(GameData.KindOf(round.Line));
        Shelf.Light(round.Line);
        // Respins end with a spin that scores nothing, so this can be true only in a round without
        // respins.
        var isGreat = isLast && (float)round.Score / Panel.TotalBetValue > NewWinShowNumber.SmallMulti;
        yield return ShowScore(round.Score, isGreat);
        m_EffectMgr.HideIconWin();
    }

    /// <param name="isGreat">The bell rings instead, and the panel keeps the amount back for the show that follows.</param>
    private IEnumerator ShowScore(long score, bool isGreat)
    {
        // Fixed before the count, because the callback changes Panel.ScoreValue. With 500 on the
        // panel and a score of 200, 150 left shows 550.
        var total = Panel.ScoreValue + score;
        m_SoundMgr.PlayLoopSound(isGreat ? SoundMgr.Bell : SoundMgr.Count);
        yield return Motions.RunDown(
            score,
            GetScoreArea(score),
            m_RunSpeed,
            left =>
            {
                if (!isGreat)
                    Panel.ScoreValue = total - left;
            }
        );
        if (!isGreat)
        {
            m_SoundMgr.StopSound(SoundMgr.Count);
            m_SoundMgr.PlaySound(SoundMgr.CountEnd);
        }
        yield return Wait.Frames(50);
        m_SoundMgr.FadeOutSound(SoundMgr.Bell);
        // A great win reaches the panel only here; for others this settles the exact sum.
        Panel.ScoreValue = total;
    }

    private IEnumerator ShowWild()
    {
        // The reel's own wild is hidden while the animation plays over it. The bell started here
        // is stopped later by RespinAnim.Enter.
        var reel = m_SlotMgr.Drums[SlotMgr.WildReel].Bar;
        reel.setCenterSpriteActive(false);
        m_SoundMgr.PlaySound(SoundMgr.Wild);
        m_SoundMgr.PlaySound(SoundMgr.Bell);
        yield return m_WildAnim.Play();
        reel.setCenterSpriteActive(true);
        yield return null;
    }
}
