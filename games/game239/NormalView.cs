/*
 * Plays the rounds of game 239 by overriding steps of the shared valued-cell view. Prepare builds
 * what the other overrides use: the sounds, one gold column per reel, the gate and the step that
 * delays the next automatic bet. The notice routines pair each opening with its sound and mask,
 * wait, then close. The start and result notices also switch the scenery between the night world
 * and the usual one.
 */
using System.Collections;
using Engine;
using Games.ValuedCells;
using static Games.ValuedCells.FlowControlTimer;

namespace Game239;

/// <summary>The lucky cat fills whole columns with gold, and a shrine gate swings up before a great value.</summary>
public sealed class NormalView : Games.ValuedCells.NormalView
{
    private static readonly Clip ArchStart = new Clip()
        .Scale((0, 0.3f), (0.45f, 1, Ease.OutBack))
        .Y((0, -260), (0.45f, 0, Ease.OutBack))
        .Alpha((0, 0), (0.15f, 1));

    private static readonly Clip ArchEnd = new Clip().Scale((0, 1), (0.3f, 2.4f, Ease.InQuad)).Alpha((0, 1), (0.3f, 0));

    private SoundMgr m_soundMgr = null!;
    private FreeGame_Wild[] m_ArrWilds = [];
    private ClipPlayer m_aniWildUp = null!;

    protected override ViewSounds Sounds => m_soundMgr;

    protected override bool DrawsLinesAtOnce => false;

    protected override int Lead => 0;

    protected override bool TellsWholeRound => true;

    protected override void Prepare()
    {
        // Sounds returns this field, so it is filled before the base class prepares itself.
        m_soundMgr = new(Kit);
        base.Prepare();
        Board.HasTriggers = false;
        // The index in this array is the reel's column; ShowFullColumn relies on that.
        m_ArrWilds =
        [
            .. Enumerable.Range(0, GameData.Columns).Select(column => new FreeGame_Wild(Kit, Shows, XOf(column))),
        ];
        m_aniWildUp = BuildGate();
        // The step gets a function, not a value, so it asks whether free games are on each time
        // its turn comes.
        Node.Add<FreeGameDelay>(step => step.IsBusy = () => InFreeGame);
    }

    protected override void ShowFullColumn(int column, long value) =>
        m_ArrWilds[column].WildStart(ViewData.LabelOf(value));

    /// <summary>
    /// Hides all columns, whether or not they were started this round; hiding one that is already
    /// hidden changes nothing.
    /// </summary>
    protected override void EndReelShows()
    {
        base.EndReelShows();
        Array.ForEach(m_ArrWilds, wild => wild.WildEnd());
    }

    /// <summary>No reel stops before the frames have been shown.</summary>
    protected override IEnumerator StopWithForecast(int first)
    {
        // With first = 3 this waits three stop steps, yet the stopping below begins at reel 0,
        // after the forecast has had its ticks.
        yield return Wait.Frames(first * Tempo.StopStep);
        ShowForecastFrames(first);
        yield return Wait.Frames(g_iForecastTick);
        yield return StopReelsFrom(0);
    }

    protected override void ShowGreatValue(bool isShown)
    {
        // The gate may have been switched off when its last clip finished, so it is switched on
        // before either clip plays.
        m_aniWildUp.Node.Active = true;
        m_aniWildUp.Play(isShown ? ArchStart : ArchEnd);
    }

    /// <summary>
    /// NoticeOpens pauses the music and FreeGamesStart resumes it, so both calls have to stay. The
    /// world's name must be the one that Scene gives to the night.
    /// </summary>
    protected override IEnumerator ShowFreeGameNotice(int count)
    {
        m_soundMgr.NoticeOpens(IsResumed);
        ShowMask(true);
        StartNotice.Open(count);
        yield return StartNotice.AwaitButton(g_iStartFreeGameNoticeDuration + g_iAutoClickWaitTime);
        StartNotice.Close();
        m_soundMgr.FreeGamesStart();
        Kit.Worlds.Show("free");
    }

    /// <summary>
    /// Waits a fixed number of frames and not for a button. The music paused here stays so until
    /// the sounds' ReelsStart.
    /// </summary>
    protected override IEnumerator ShowMoreFreeGameNotice(int count)
    {
        m_soundMgr.MoreNoticeOpens();
        ShowMask(true);
        MoreNotice.Open(count);
        yield return Wait.Frames(g_iStartMoreFreeGameNoticeDuration);
        MoreNotice.Close();
    }

    protected override IEnumerator ShowFreeGameResult(int count, long win)
    {
        yield return Wait.Frames(g_iResultBoardFadeInTick);
        m_soundMgr.ResultOpens();
        ResultNotice.Open(count, win);
        yield return ResultNotice.AwaitButton(g_iAutoClickWaitTime);
        m_soundMgr.ResultCloses();
        ResultNotice.Close();
        yield return Wait.Frames(g_iResultBoardFadeOutDuration);
        m_soundMgr.BackToGame();
        Kit.Worlds.Show("");
    }

    private ClipPlayer BuildGate()
    {
        var gate = Kit.Front.AddNode("Gate").Add<Sprite>().Node;
        gate.Active = false;
        gate.AddRays(0, 0, 800);
        gate.AddSprite("gate", 0, 10, atlas: Kit.Bundle);
        foreach (var x in (int[])[-250, 250])
            gate.AddSprite("lantern", x, 40, 120, 120, Kit.Bundle).Node.Swaying(10, 0.5f);
        Kit.AddWord(gate, "大吉大利", 0, 160, 100, 380);
        // Runs after both clips: ArchStart ends at alpha 1 and the gate stays, ArchEnd ends at 0
        // and the gate is switched off.
        return gate.Add<ClipPlayer>(player => player.Finished.Add(() => gate.Active = gate.Need<Sprite>().Alpha > 0));
    }
}
