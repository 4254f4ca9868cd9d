/*
 * Runs the notices around free games as coroutines, each with its sounds in step. The start and
 * the result go through Ask, which waits for a button, while the notice of more free games closes
 * after a fixed time. FrameIn and FrameOut are the places where a game adds its own frame.
 */
using System.Collections;
using Engine;
using Games.Kit;
using static Games.MeteorWilds.FlowControlTimer;

namespace Games.MeteorWilds;

/// <summary>The three notices. The world changes as they leave.</summary>
public abstract partial class NormalView
{
    protected override IEnumerator ShowFreeGameNotice(int count)
    {
        Sounds.NoticeOpens();
        yield return Ask(StartNotice, "free", count);
        Sounds.FreeGamesStart();
    }

    protected override IEnumerator ShowMoreFreeGameNotice(int count)
    {
        Sounds.MoreNoticeOpens();
        yield return FrameIn();
        MoreNotice.Open(count);
        yield return Wait.Frames(g_iMoreFreeGameNoticeDuration);
        MoreNotice.Close();
        yield return FrameOut("free");
        yield return null;
    }

    protected override IEnumerator ShowFreeGameResult(int count, long win)
    {
        Sounds.ResultOpens();
        yield return Ask(ResultNotice, "", count, win);
        Sounds.BackToGame();
    }

    /// <summary>What comes in before a notice does.</summary>
    protected virtual IEnumerator FrameIn() => Wait.Frames(0);

    /// <summary>A notice has begun to leave, and this world is to be seen behind it.</summary>
    protected virtual IEnumerator FrameOut(string world)
    {
        // Leaves the world alone if it is already the current one, as when more free games are won
        // during free games.
        if (world != Kit.Worlds.Current.Name)
            Kit.Worlds.Change(world);
        yield break;
    }

    /// <summary>
    /// The numbers reach the notice in the order given, so the result passes the count before the
    /// win. FrameOut runs after Close but before the last wait, so the world changes while the
    /// notice is leaving.
    /// </summary>
    private IEnumerator Ask(TimedNotice notice, string world, params long[] numbers)
    {
        yield return FrameIn();
        notice.Open(numbers);
        yield return Wait.Frames(g_iOpenFreeGameDuration);
        yield return notice.AwaitButton(g_iAutoClickDelay);
        Sounds.ButtonTaken();
        notice.Close();
        yield return FrameOut(world);
        yield return Wait.Frames(g_iCloseFreeGameDuration);
    }
}
