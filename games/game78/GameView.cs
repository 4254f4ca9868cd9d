/*
 * Plays a spin on the screen as nested coroutines. Prepare builds the managers for totems, lines,
 * score and effects; Play then runs round 0 and, if the result has more rounds, the free ones
 * between an intro and a closing notice. PlayRound is the shared path: roll out, wait for the
 * result, set the board, roll in, strike the wilds in free rounds, and show the win.
 * Panel.ScoreValue collects the wins as they are shown.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game78;

/// <summary>Shows a spin: the base round, and after three owls the free rounds with their lightning.</summary>
public sealed class GameView : RoundView<GameData>
{
    private GameSpeed_G78 m_gameSpeed = null!;
    private SoundHolder m_SoundMgr = null!;
    private SlotMgr m_SlotMgr = null!;
    private LineAnimMgr m_LineAnimMgr = null!;
    private ScoreMgr m_ScoreMgr = null!;
    private EffectMgr m_EffectMgr = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public Pond Pond { get; set; } = null!;

    public void EnterRoom(Icon[] board)
    {
        m_SlotMgr.SlotSetIcon(board, isBase: true);
        m_SoundMgr.StartMusic(Sounds.BaseMusic, fade: true);
    }

    protected override void Prepare()
    {
        // Speeds and sounds come first, since the managers below are handed them.
        m_gameSpeed = SpeedOf<GameSpeed_G78>(Scene.Game);
        m_SoundMgr = new(Kit);
        m_SlotMgr = new(Kit, m_SoundMgr, m_gameSpeed);
        m_LineAnimMgr = LineAnimMgr.Create(Kit);
        m_ScoreMgr = ScoreMgr.Create(Kit, m_SoundMgr, m_gameSpeed);
        m_EffectMgr = new(Kit, Pond, m_SoundMgr, m_gameSpeed);
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dPlayIconAni = (cells, _) => m_SlotMgr.PlayIconAni(cells);
        loop.g_dPlayLineAni = PlayLine;
        loop.g_dStopAllAni = m_LineAnimMgr.ResetLine;
    }

    protected internal override IEnumerator Play()
    {
        m_LineAnimMgr.ResetLine();
        yield return PlayRound(0);
        var (first, freeRounds) = (Result.AllRound[0], Result.AllRound.Length - 1);
        // The win is handed to the panel's loop just for a lone base round without a free game;
        // after free rounds the board on show is no longer the first one.
        if (freeRounds == 0 && !first.HasFreeGame)
            Panel.g_loopIconAndLineEffect.Arm(
                Array.ConvertAll(first.WinLines, line => new LineData(line, 0, 0, Round.LineData[line])),
                first.GridWin
            );
        if (freeRounds == 0)
            yield break;

        m_SlotMgr.ShowOwlsWin();
        yield return Wait.Frames(m_gameSpeed.g_iGameMain_FG_OwlAnim_Delay);
        yield return m_EffectMgr.StartIntoFG(freeRounds);
        for (var round = 1; round <= freeRounds; round++)
        {
            // what still celebrates would reach out from behind the banner
            m_SlotMgr.SetIconsStay();
            // With 5 free rounds, round 1 passes 5 and round 5 passes 1.
            yield return m_EffectMgr.StartFG_NewRound(freeRounds - round + 1);
            yield return PlayRound(round);
        }
        // Skips the base round, so the notice gives what the free rounds alone have won.
        yield return m_EffectMgr.StartBackToNG(Result.AllRound.Skip(1).Sum(round => round.RoundScore));
    }

    /// <summary>
    /// A new board is set only once a result is there, so the totems roll back in with the icons
    /// they had. Passing false puts the owls to rest too.
    /// </summary>
    protected internal override IEnumerator StopWithoutResult() => m_SlotMgr.RollIn(hasFreeGame: false);

    protected internal override void HandOver()
    {
        base.HandOver();
        if (Panel.ScoreValue > 0 && !Panel.IsNeedShowSuperWin())
            m_SoundMgr.PlaySound(Sounds.SpinWon);
    }

    private IEnumerator PlayRound(int index)
    {
        yield return m_SlotMgr.RollOut();
        // The symbols are out of sight by now, so the result may come late and the board below is
        // still swapped unseen.
        yield return UntilResult();
        var round = Result.AllRound[index];
        // In free rounds the icons are set as hidden, and the lightning after the roll-in lets the
        // wilds show their multipliers.
        m_SlotMgr.SlotSetIcon(round.RoundGrids, isBase: index == 0);
        yield return KeepSpinning(
            Panel.IsTurbo ? m_gameSpeed.g_iGameMain_WaitRollTime_IsTurbo : m_gameSpeed.g_iGameMain_WaitRollTime_Normal
        );
        yield return m_SlotMgr.RollIn(round.HasFreeGame);
        yield return Wait.Frames(m_gameSpeed.g_iGameMain_RollIn_Delay);
        if (index > 0)
            yield return m_SlotMgr.SlotFGWildThunderAnim(Pond.Flash);
        if (round.RoundScore < 1)
            yield break;

        m_SlotMgr.PlayIconAni(round.GridWin, isBase: index == 0);
        PlayLine(playSound: true, round.WinLines);
        Kit.Won.Call(round.RoundScore);
        yield return Wait.Frames(m_gameSpeed.g_iGameMain_ShowScore_Delay);
        yield return m_ScoreMgr.ShowScore(round.RoundScore, Panel.TotalBetValue);
        // Added after the score display has ended, so the panel's total grows round by round.
        Panel.ScoreValue += round.RoundScore;
        m_LineAnimMgr.ResetLine();
    }

    private void PlayLine(bool playSound, int[] lines)
    {
        m_LineAnimMgr.ShowWinLine(lines);
        if (playSound)
            m_SoundMgr.PlaySound(Sounds.Lines);
    }
}
