/*
 * Plays the three free-game notices: the start, an award of more games, and the result. Each is a
 * coroutine on the same path: CloseGrove fades the board out and shuts the grove, Open brings the
 * notice in, a button or a fixed wait holds it, and Leave closes it, changes the world and fades
 * the board back in. Prepare fills the grove and m_soundMgr fields, so it has to run before a
 * notice does.
 */
using System.Collections;
using Engine;
using Games.Kit;
using static Games.ValuedCells.FlowControlTimer;

namespace Game243;

/// <summary>For every notice the board fades and the grove closes; when it parts again, another place may lie behind it.</summary>
public sealed partial class NormalView
{
    private const int g_iBoardFadeOutDuration = 20;
    private const int g_iFreeGameNoticeStartTick = 30;
    private const int g_iFreeGameNoticeDuration = 45;
    private const int g_iMoreFreeGameNoticeDuration = 60;
    private const int g_iMoveStartTick = 15;
    private const int g_iMoveDuration = 60;

    private Wings grove = null!;

    protected override IEnumerator ShowFreeGameNotice(int count)
    {
        SoundMgr.FadeMusic();
        yield return CloseGrove();
        m_soundMgr.FreeMusic();
        yield return Open(StartNotice, count);
        yield return StartNotice.AwaitButton(g_iAutoClickWaitTime);
        m_soundMgr.ButtonTaken();
        yield return Leave(StartNotice, "free");
    }

    /// <summary>
    /// No button is awaited here: the notice stays for the 45 frames of Open and 60 more.
    /// </summary>
    protected override IEnumerator ShowMoreFreeGameNotice(int count)
    {
        yield return CloseGrove();
        yield return Open(MoreNotice, count);
        yield return Wait.Frames(g_iMoreFreeGameNoticeDuration);
        yield return Leave(MoreNotice, "free");
    }

    protected override IEnumerator ShowFreeGameResult(int count, long win)
    {
        yield return CloseGrove();
        yield return Open(ResultNotice, count, win);
        yield return ResultNotice.AwaitButton(g_iAutoClickWaitTime);
        m_soundMgr.ButtonTaken();
        SoundMgr.FadeMusic();
        yield return Leave(ResultNotice, "");
        m_soundMgr.BackToGame();
    }

    private IEnumerator CloseGrove()
    {
        yield return FadeBoard(1, 0);
        m_soundMgr.GroveMoves();
        grove.Close(g_iFreeGameNoticeStartTick);
        yield return Wait.Frames(g_iFreeGameNoticeStartTick);
    }

    /// <summary>
    /// This is a plain method, not an iterator, so the sound and the notice start at the call
    /// itself and the caller only yields the 45-frame wait.
    /// </summary>
    private IEnumerator Open(TimedNotice notice, params long[] numbers)
    {
        m_soundMgr.TextComesIn();
        notice.Open(numbers);
        return Wait.Frames(g_iFreeGameNoticeDuration);
    }

    /// <summary>
    /// The world changes just before the grove starts to part, while the stalks still cover the
    /// picture. From the notice's closing to the full board it takes 15 + 60 + 20 = 95 frames.
    /// </summary>
    private IEnumerator Leave(TimedNotice notice, string world)
    {
        notice.Close();
        yield return Wait.Frames(g_iMoveStartTick);
        m_soundMgr.GroveMoves();
        Kit.Worlds.Show(world, 0.4f);
        grove.Part(g_iMoveDuration);
        yield return Wait.Frames(g_iMoveDuration);
        yield return FadeBoard(0, 1);
    }

    private IEnumerator FadeBoard(float from, float to)
    {
        var board = Kit.Board.Need<Panel>();
        // Counting from 1 makes the last step land exactly on the target: a fade from 1 to 0 gives
        // 0.95 first and 0 at frame 20. Without the cast the whole-number division would stay 0
        // until that last frame.
        for (var frame = 1; frame <= g_iBoardFadeOutDuration; frame++)
        {
            board.Alpha = float.Lerp(from, to, (float)frame / g_iBoardFadeOutDuration);
            yield return null;
        }
    }

    /// <summary>A dark row of stalks, and a lit one before it.</summary>
    private void PlantGrove(Node wing)
    {
        // The second row starts half a step of 130 further on, so its stalks stand in the gaps of
        // the first: 85, 215, 345 against 20, 150, 280.
        foreach (var (start, tint) in ((int, string)[])[(20, "#3a6048"), (85, "#ffffff")])
            for (var x = start; x < 900; x += 130)
            {
                // The remainder staggers the heights without random numbers: x 20 gives -25 and x
                // 150 gives 15.
                var stalk = wing.AddSprite("stalk", x, x % 90 - 45, 250, 1100, Kit.Bundle);
                stalk.Color = Color.FromHex(tint);
                stalk.Node.Swaying(1.5f, 1.4f + x % 7 * 0.1f);
            }
    }
}
