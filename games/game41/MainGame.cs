/*
 * Runs the visible course of a round as coroutines over the board, the lines, the scores and the
 * bonus. Prepare builds these helpers and must run before EnterRoom or Play uses them. Play clears
 * the board, waits for the result, and shows its rounds in order, each refilling the gaps the one
 * before it left. ShowGroups handles the wins within a round.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game41;

/// <summary>Shows a round: the boards one after the other with their groups, and the bonus.</summary>
public sealed class MainGame : RoundView<MainGameData>
{
    private SoundHolder sounds = null!;
    private TriangleMgr m_TriangleMgr = null!;
    private LineMgr m_LineMgr = null!;
    private ShowScoreMgr m_ShowScoreMgr = null!;
    private BonusGame m_BonusGame = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public void EnterRoom(int[] board)
    {
        Run(m_TriangleMgr.Down(board));
        sounds.StartMusic("music");
    }

    protected override void Prepare()
    {
        sounds = new(Kit);
        m_TriangleMgr = TriangleMgr.Create(Kit, sounds);
        m_LineMgr = new(Kit);
        m_ShowScoreMgr = new(Kit, sounds);
        m_BonusGame = new(Kit, sounds, m_ShowScoreMgr);
    }

    protected internal override IEnumerator Play()
    {
        yield return m_TriangleMgr.Clear();
        yield return UntilResult();
        m_TriangleMgr.EndRustle();
        var isFirst = true;
        // Cells emptied by the previous round; the first round drops a whole board and doesn't
        // read it.
        bool[] gaps = [];
        foreach (var round in Result.Rounds)
        {
            yield return isFirst ? m_TriangleMgr.Down(round.Triangles) : m_TriangleMgr.Refill(round.Triangles, gaps);
            yield return m_TriangleMgr.Darken();
            if (round.Groups.Length > 0)
                yield return ShowGroups(round);
            (isFirst, gaps) = (false, round.Removed);
        }
        if (Result.HasBonus)
        {
            yield return m_TriangleMgr.ShowBonus();
            yield return m_BonusGame.Play(Result.BonusRounds, GameControlPanel.IsAutoPlay);
            Kit.TellTotal();
        }
        // A score below 1 after all rounds and the bonus counts as no win.
        if (Panel.scoreMgr.EndValue < 1)
            sounds.PlaySound("nothing");
        // Each round darkened the whole board, so it is brought back to full colour here.
        yield return m_TriangleMgr.Lighten();
    }

    /// <summary>The papers have fallen away, and come back.</summary>
    protected internal override IEnumerator StopWithoutResult()
    {
        // Clear started the rustle as a loop, so it has to be stopped on this way out too. Colors
        // still holds the last board, since papers keep their colour index while hidden.
        m_TriangleMgr.EndRustle();
        return m_TriangleMgr.Down(m_TriangleMgr.Colors);
    }

    protected internal override void HandOver() => Panel.RunScoreAfterFlash(alwaysFlash: false, delay: 0.033f);

    private IEnumerator ShowGroups(MainGameRoundData round)
    {
        foreach (var group in round.Groups)
        {
            m_LineMgr.SetLineShow(group.Lines);
            m_TriangleMgr.Light(group.Cells);
            sounds.PlaySound("group");
            yield return Wait.Frames(1);
            yield return m_ShowScoreMgr.SetGroupScore(group.Money);
            m_LineMgr.SetLineOver();
            // Dims this group so that the next one stands out; a lone group just stays lit.
            if (round.Groups.Length > 1)
                yield return m_TriangleMgr.Darken(group.Cells);
        }
        m_TriangleMgr.Light(round.Groups.SelectMany(group => group.Cells));
        yield return m_TriangleMgr.Fly(round.Removed);
    }
}
