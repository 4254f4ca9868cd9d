/*
 * Dresses the steps of the valued-cell view with rainbows, sounds and notices. Prepare builds the
 * bands and the arch hidden; later steps only switch them on and off, and switching on starts
 * their clips. The bands go when the reel shows end, while the rainbow in the sky keeps its
 * colours until OnClickSpin lets it fade. The notices of the free games are coroutines that open,
 * wait and close in turn; those at the start and at the end also change the world.
 */
using System.Collections;
using Engine;
using Games.ValuedCells;
using static Games.ValuedCells.FlowControlTimer;

namespace Game247;

/// <summary>
/// A rainbow rises behind every full column and adds a colour to the one in the sky; a wide one spans the board before a
/// great value.
/// </summary>
public sealed class NormalView : Games.ValuedCells.NormalView
{
    private static readonly Clip Rising = new Clip()
        .On("band")
        .ScaleY((0, 0), (0.5f, 1, Ease.OutCubic))
        .On("cloud")
        .Scale((0, 0), (0.25f, 1, Ease.OutBack));

    /// <summary>
    /// The sun starts at 0.3 and is done at 0.7, a little after the arch at 0.55. The names are
    /// those of the nodes in BuildArch and must change with them.
    /// </summary>
    private static readonly Clip Spanning = new Clip()
        .On("arch")
        .Scale((0, 0), (0.55f, 1, Ease.OutBack))
        .On("sun")
        .Scale((0.3f, 0), (0.7f, 1, Ease.OutBack));

    private SoundMgr m_soundMgr = null!;
    private Node[] m_goArrRainbows = [];
    private Node m_goRainbow = null!;
    private Rainbow sky = null!;

    protected override ViewSounds Sounds => m_soundMgr;

    protected override void Prepare()
    {
        // Has to come before the base prepares: Sounds hands out this field, which is null until
        // now.
        m_soundMgr = new(Kit);
        base.Prepare();
        m_goArrRainbows = [.. Enumerable.Range(0, GameData.Columns).Select(BuildBand)];
        m_goRainbow = BuildArch();
        sky = Rainbow.Create(Kit);
    }

    protected override void OnClickSpin()
    {
        base.OnClickSpin();
        sky.Fade();
    }

    protected override void ShowFullColumn(int column, long value)
    {
        m_goArrRainbows[column].Active = true;
        // A column brings two colours, so three full columns complete the six.
        sky.Grow();
    }

    protected override void EndReelShows()
    {
        base.EndReelShows();
        Array.ForEach(m_goArrRainbows, rainbow => rainbow.Active = false);
    }

    /// <summary>
    /// The reels from first on keep turning through the wait, while the forecast frames are shown.
    /// </summary>
    protected override IEnumerator StopWithForecast(int first)
    {
        yield return StopReelsBefore(first);
        ShowForecastFrames(first);
        yield return Wait.Frames(g_iForecastTick);
        yield return StopReelsFrom(first);
    }

    protected override void ShowGreatValue(bool isShown) => m_goRainbow.Active = isShown;

    /// <summary>Only the sky changes for the free games: cabinet and music stay.</summary>
    protected override IEnumerator ShowFreeGameNotice(int count)
    {
        // A resumed game opens the notice without its sound.
        if (!IsResumed)
            m_soundMgr.NoticeOpens();
        ShowMask(true);
        StartNotice.Open(count);
        yield return Wait.Frames(g_iStartFreeGameNoticeDuration);
        yield return StartNotice.AwaitButton(g_iAutoClickWaitTime);
        StartNotice.Close();
        m_soundMgr.ButtonTaken();
        Kit.Worlds.Show("free");
    }

    /// <summary>
    /// Waits for no button, unlike the notices at the start and at the end: it closes after a fixed
    /// time, and the world stays as it is.
    /// </summary>
    protected override IEnumerator ShowMoreFreeGameNotice(int count)
    {
        m_soundMgr.NoticeOpens();
        ShowMask(true);
        MoreNotice.Open(count);
        yield return Wait.Frames(g_iStartMoreFreeGameNoticeDuration);
        MoreNotice.Close();
    }

    protected override IEnumerator ShowFreeGameResult(int count, long win)
    {
        m_soundMgr.ResultOpens();
        yield return Wait.Frames(g_iResultBoardFadeInTick);
        ResultNotice.Open(count, win);
        yield return ResultNotice.AwaitButton(g_iAutoClickWaitTime);
        ResultNotice.Close();
        yield return Wait.Frames(g_iResultBoardFadeOutDuration);
        m_soundMgr.ButtonTaken();
        Kit.Worlds.Show("");
    }

    /// <summary>Hides a show, which plays its clip whenever it is shown.</summary>
    private static Node Arm(Node show, Clip clip)
    {
        // Hidden before the player is added, or PlayWhenEnabled could start the clip while the
        // view is still being built.
        show.Active = false;
        return show.Add<ClipPlayer>(player => (player.Clip, player.PlayWhenEnabled) = (clip, true)).Node;
    }

    private Node BuildBand(int column)
    {
        // The foot stands at the lower edge of the board, and the band's pivot is its bottom, so
        // ScaleY in Rising makes the band grow upwards and not from its middle.
        var foot = Shows.AddNode("Rainbow", XOf(column), -Rules.Shape.Size.Y / 2);
        foot.AddSprite("band", atlas: Kit.Bundle).Pivot = Pivot.Bottom;
        foot.AddSprite("cloud", 0, -10, 190, 120, Kit.Bundle);
        foot.AddGlints(0, 220, 130, 440, rate: 20).Depth = 5;
        return Arm(foot, Rising);
    }

    private Node BuildArch()
    {
        var foot = Kit.Front.AddNode("Arch", 0, -170);
        foot.AddSprite("arch", atlas: Kit.Bundle).Pivot = Pivot.Bottom;
        foreach (var side in (int[])[-1, 1])
            foot.AddSprite("cloud", side * 320, 0, 280, 240, Kit.Bundle).Node.Bobbing(10, 0.5f);
        var sun = foot.AddNode("sun", 0, 360);
        sun.AddRays(0, 0, 420);
        sun.AddSprite("sun", 0, 0, 150, 150, Kit.Bundle).Node.Swaying(12, 0.4f);
        foot.AddGlints(0, 240, 720, 300, rate: 30);
        return Arm(foot, Spanning);
    }
}
