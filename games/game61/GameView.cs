/*
 * Turns one result into the whole show of a round. Play starts the reels before the result is
 * there, waits for it, stops the reels on it and pays the lines; with dice on all boards it goes
 * on to Features. There the dice game comes first, then the bonus walk, the free spins and the
 * super wild spins, as far as the result holds them. GoTo changes the scene between these steps
 * behind the clouds, and LinePlay pays the normal, free and super wild spins alike. The managers
 * made in Prepare share one scene kit, one set of sounds and the same gods.
 */
using System.Collections;
using Engine;
using Games.Kit;
using static Game61.CTransMgr;

namespace Game61;

/// <summary>Shows a round: the spin and the gods' wilds; then the dice, and what they win in a fixed order.</summary>
public sealed class GameView : RoundView<CGameData>
{
    /// <summary>From the start of a feature's spin until its reels run.</summary>
    private const int CounterFrames = 70;

    /// <summary>A spin that wins so many times the bet has a greater sound.</summary>
    private const int GoodWinTimes = 5;

    private SoundHolder sounds = null!;
    private Gods gods = null!;
    private CLineMgr m_LineMgr = null!;
    private WinPopup m_ScoreMgr = null!;
    private CNumberMgr m_NumberMgr = null!;
    private CTransMgr m_TransMgr = null!;
    private CSuperWildGodMgr m_SWGodMgr = null!;
    private CDiceGame m_DiceGame = null!;
    private BonusGame m_BonusGame = null!;

    /// <summary>Set by the scene.</summary>
    public SlotScene Kit { get; set; } = null!;

    public CBarMachine m_BarMachine { get; private set; } = null!;

    /// <summary>For the test panel.</summary>
    public SoundHolder Sounds => sounds;

    public void EnterRoom(int[] icons)
    {
        // Effects of an earlier game are cleared before the machine's symbols are put on the
        // reels.
        ClearBoards();
        m_BarMachine.InitSlotIcon(icons);
        sounds.StartMusic("music", fade: true);
    }

    public void ClearBoards()
    {
        // Both halves are needed: the line manager stops its lines, the machine its symbol
        // effects. Play, the changes of scene and the counter rely on this to start from still
        // boards.
        m_LineMgr.Idle();
        m_BarMachine.ResetEffect();
    }

    /// <summary>For the test panel: the lines and symbols of the latest normal spin.</summary>
    public void PlayAgain()
    {
        // Needs an idle panel, so that it can't run into a spin, and a result, which is missing
        // before the first one arrives.
        if (!Panel.IsGameIdle() || Flow.Result is not { m_NormalData: var spin })
            return;
        m_BarMachine.PlayIcon(spin.PlayIcons);
        Run(m_LineMgr.Play(spin));
    }

    /// <summary>
    /// The order matters: the gods need the sounds, and the machine, the super wild god, the dice
    /// game and the bonus game need the gods.
    /// </summary>
    protected override void Prepare()
    {
        sounds = new(Kit);
        gods = new(Kit, sounds);
        m_BarMachine = new(Kit, sounds, gods);
        m_LineMgr = new(Kit, sounds);
        m_ScoreMgr = new(Kit, sounds);
        // the next spin of a feature clears them away half a second after they have set off
        m_ScoreMgr.Coins.m_fTransTime = float.MaxValue;
        m_NumberMgr = new(Kit, sounds);
        m_TransMgr = new(Kit, sounds);
        m_SWGodMgr = new(Kit, sounds, gods);
        m_DiceGame = new(Kit, sounds, gods);
        m_BonusGame = new(Kit, sounds, gods);
        // Hands the panel's loop its two callbacks, so that between spins it can replay the
        // winning lines and stop them again.
        Panel.g_loopIconAndLineEffect.g_dPlayLineAni = playLoopEF;
        Panel.g_loopIconAndLineEffect.g_dStopAllAni = stopLoopEF;
    }

    protected internal override IEnumerator Play()
    {
        ClearBoards();
        m_BarMachine.Play();
        // The reels already run here. Result belongs to this spin only after this wait, so nothing
        // above may read it.
        yield return UntilResult();
        var (spin, loop) = (Result.m_NormalData, Panel.g_loopIconAndLineEffect);
        // The loop is left off when dice came, since the features take over the boards, and when
        // no symbol has won.
        loop.SetNeedRun(!Result.m_bDice && spin.PlayIcons.Length > 0);
        // The boards loop side by side, so the number of entries is that of the board with the
        // most paid lines. With 3, 0 and 5 lines the entries are 0 to 4.
        loop.SetLineData([.. Enumerable.Range(0, spin.ListLines.Max(lines => lines.Count))], checkLoopStart: false);
        yield return m_BarMachine.StopNormal(spin.Icons);
        yield return m_BarMachine.PlayNormalWild(Result);
        yield return Wait.Frames(10);
        // A normal spin without a win skips LinePlay altogether, and so its closing pause too.
        if (spin.IWinMoney > 0)
            yield return LinePlay(spin);
        if (Result.m_bDice)
            yield return Features();
    }

    protected internal override IEnumerator StopWithoutResult() => m_BarMachine.StopAsBefore();

    protected internal override void HandOver()
    {
        base.HandOver();
        // No coin sound for an empty score, nor where the panel is about to show its super win.
        if (Panel.ScoreValue >= 1 && !Panel.IsNeedShowSuperWin())
            sounds.PlaySound("collect");
    }

    protected internal override void OnRoundEnd() => m_ScoreMgr.Coins.Reset();

    /// <summary>The lines, then their symbols and the amount; a spin without a win only takes the pause.</summary>
    private IEnumerator LinePlay(NormalGameData spin)
    {
        if (spin.IWinMoney > 0)
        {
            yield return m_LineMgr.Play(spin);
            m_BarMachine.PlayIcon(spin.PlayIcons);
            // The cast makes the product a long, so a high bet can't overflow it. At a bet of 1000
            // the greater sound starts with a win of 5000.
            sounds.PlaySound(spin.IWinMoney >= (long)GoodWinTimes * Panel.TotalBetValue ? "win_medium" : "win_small");
            yield return PlayNumber(spin.IWinMoney);
            Panel.AddScore(spin.IWinMoney);
        }
        yield return Wait.Frames(15);
    }

    /// <summary>
    /// Grows the amount past its size, lets it settle, and holds it. It returns after 60 frames,
    /// while the amount still shrinks and the coins set off, so the next step overlaps with their
    /// end.
    /// </summary>
    private IEnumerator PlayNumber(long win)
    {
        m_ScoreMgr.Show(win);
        m_ScoreMgr.Scale(0, 1.3f, 10);
        m_ScoreMgr.Burst(win);
        yield return Wait.Frames(10);
        m_ScoreMgr.Scale(1.3f, 1, 3);
        yield return Wait.Frames(50);
        m_ScoreMgr.Scale(1, 0, 5);
        m_ScoreMgr.Coins.MoveToTarget();
    }

    /// <summary>
    /// Runs when all boards have shown dice. Each feature is played if the result holds its data,
    /// and several can follow one another in this fixed order.
    /// </summary>
    private IEnumerator Features()
    {
        ClearBoards();
        m_BarMachine.PlayIcon(Result.m_listDiceIndex);
        sounds.PlaySound("anticipation", loop: true);
        yield return Wait.Frames(60);
        // The sound is looped and would go on through the dice game if it weren't stopped here.
        sounds.StopSound("anticipation");
        yield return GoTo(enuAniStep.DiceGame);
        yield return m_DiceGame.Play(Result.GetDiceArray());

        var (hasFree, hasSuperWild) = (Result.m_listFreeGames.Count > 0, Result.m_listSWGames.Count > 0);
        if (Result.m_BonusData is { } bonus)
        {
            yield return GoTo(enuAniStep.BonusGame);
            yield return m_BonusGame.Play(bonus);
            yield return EndFeature("bonus_end", hasFree || hasSuperWild);
        }
        if (hasFree)
        {
            yield return FreeGames();
            yield return EndFeature("free_end", hasSuperWild);
        }
        if (hasSuperWild)
        {
            yield return SuperWildGames();
            yield return EndFeature("free_end", isFollowed: false);
        }
        yield return GoTo(enuAniStep.BG_GameOver);
    }

    private IEnumerator EndFeature(string sound, bool isFollowed)
    {
        sounds.PlaySound(sound);
        // Before another feature the clouds' manager plays its passage. After the last one there
        // is nothing to wait for, as Features goes on to BG_GameOver by itself.
        return isFollowed ? m_TransMgr.PlayNext() : Wait.Frames(0);
    }

    private IEnumerator FreeGames()
    {
        yield return GoTo(enuAniStep.FreeGame);
        foreach (var (played, spin) in Result.m_listFreeGames.Index())
        {
            // Shows the spins left with the coming one included: of 5 spins, the first shows 5 and
            // the last 1.
            yield return CountDown("免費遊戲", Result.m_listFreeGames.Count - played);
            m_NumberMgr.Reset();
            yield return m_BarMachine.PlayFree(spin);
            yield return LinePlay(spin);
        }
    }

    private IEnumerator SuperWildGames()
    {
        yield return GoTo(enuAniStep.SuperWild);
        foreach (var (played, spin) in Result.m_listSWGames.Index())
        {
            yield return CountDown("超級百搭", Result.m_listSWGames.Count - played);
            yield return m_BarMachine.PlaySuperWild(spin);
            // The god's manager gets the machine's method as a callback, so the great wilds change
            // the boards in the course of his throw, before the lines are paid.
            yield return m_SWGodMgr.Play(spin.m_listSWs, m_BarMachine.Play_SuperWild);
            yield return LinePlay(spin);
        }
        yield return Wait.Frames(10);
    }

    private IEnumerator CountDown(string title, int left)
    {
        m_ScoreMgr.Coins.Reset();
        m_NumberMgr.Play(title, left);
        yield return Wait.Frames(CounterFrames);
        // Clears the boards at the end of the count, so the win of the spin before stays in sight
        // until the next reels run.
        ClearBoards();
    }

    /// <summary>
    /// Behind the clouds one game gives way to the next. The normal spin's boards keep their thrown wilds until a feature has
    /// used them.
    /// </summary>
    private IEnumerator GoTo(enuAniStep step) =>
        m_TransMgr.Play(
            step,
            Result.Win ?? 0,
            () =>
            {
                ClearBoards();
                m_NumberMgr.Reset();
                m_ScoreMgr.Coins.Reset();
                m_DiceGame.Show(step == enuAniStep.DiceGame);
                m_BonusGame.Show(step == enuAniStep.BonusGame);
                // Has to be read before ShowBoard changes it. Reels still in sight on the way to
                // the super wilds mean that free games came just before, and left their own
                // symbols there.
                var comesFromFreeGames = step == enuAniStep.SuperWild && Kit.Reels.ActiveInTree;
                // Relies on the order of enuAniStep: the boards are shown for the steps whose
                // value is above BonusGame.
                Kit.ShowBoard(step > enuAniStep.BonusGame);
                m_BarMachine.SetGameMode(
                    step switch
                    {
                        enuAniStep.FreeGame => enuGameType.Free,
                        enuAniStep.SuperWild => enuGameType.SuperWild,
                        _ => enuGameType.Normal,
                    }
                );
                // Puts the normal spin's symbols back where free games have replaced them, and at
                // the end, when the base game returns.
                if (comesFromFreeGames || step == enuAniStep.BG_GameOver)
                    m_BarMachine.InitSlotIcon(Result.m_NormalData.Icons);
            }
        );

    /// <param name="entries">Each stands for one paid line of every board that has any.</param>
    private void playLoopEF(bool playSound, int[] entries)
    {
        m_BarMachine.PlayIcon(Result.m_NormalData.PlayIcons);
        m_LineMgr.PlayLineLoop(Result.m_NormalData, entries, playSound);
    }

    /// <summary>
    /// Undoes playLoopEF: the symbols' loop and the lines have to stop together.
    /// </summary>
    private void stopLoopEF()
    {
        m_BarMachine.ResetLoopPlay();
        m_LineMgr.Idle();
    }
}
