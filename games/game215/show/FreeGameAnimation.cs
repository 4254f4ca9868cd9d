/*
 * Shows the three notices around free games, each by a method whose routine the caller runs to its
 * end. Start and end wait in AwaitClick for the button, while the notice of added games closes by
 * itself.
 */
using System.Collections;
using Games.Kit;

namespace Game215;

/// <summary>The notices of free games: their start, more of them, and what they have won.</summary>
public sealed class FreeGameAnimation(SlotScene kit, SoundHolder sounds)
{
    private const float EnterSeconds = 0.9f;

    /// <summary>Auto play goes on by itself after so many frames. So do more free games, always.</summary>
    private const int autoContinueTime = 120;

    private readonly TimedNotice start = new(
        kit,
        new("免費遊戲")
        {
            Count = "次，倍數由此起跳",
            Button = "開始",
            Light = "#ffb060",
        }
    );
    private readonly TimedNotice more = new(kit, new("增加免費遊戲") { Unit = "次", Light = "#ffb060" });
    private readonly TimedNotice exit = new(
        kit,
        new("免費遊戲結束")
        {
            Count = "次免費遊戲共贏得",
            Button = "返回",
            Light = "#ffb060",
        }
    );

    /// <summary>
    /// Not an iterator itself: sound and notice come at the call, and the returned routine does the
    /// waiting. ShowExitFreeGame works the same way, but ShowAddFreeGame does nothing until its
    /// routine is run.
    /// </summary>
    public IEnumerator ShowStartFreeGame(int count, int multiplier)
    {
        sounds.PlaySound("free_intro");
        start.OpenWith($"{count}", $"x{multiplier}");
        return AwaitClick(start);
    }

    public IEnumerator ShowAddFreeGame(int count)
    {
        sounds.PlaySound("free_more");
        more.Open(count);
        yield return Engine.Wait.Frames(autoContinueTime);
        more.Close();
        yield return more.UntilGone();
    }

    public IEnumerator ShowExitFreeGame(long win, int totalCount)
    {
        sounds.PlaySound("free_end");
        exit.Open(totalCount, win);
        return AwaitClick(exit);
    }

    private static IEnumerator AwaitClick(TimedNotice notice)
    {
        // The button is awaited after this pause, and the caller goes on when the notice is gone,
        // not at the click.
        yield return Engine.Wait.Seconds(EnterSeconds);
        yield return notice.AwaitButton(autoContinueTime);
        notice.Close();
        yield return notice.UntilGone();
    }
}
