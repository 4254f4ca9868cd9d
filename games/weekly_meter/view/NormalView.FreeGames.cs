/*
 * Runs the free-game part of a round as nested coroutines: the announcement with its numbers and
 * total, then the start or the extension, later the change of gold icons to wilds, and at the end
 * the result. Hold times nearly all the messages, and each step yields to the next, so the order
 * of the yields is the order on screen. The server is told of the start only once the start button
 * has been dealt with.
 */
using System.Collections;
using Engine;
using Games.CoinMeter;

namespace Games.WeeklyMeter;

/// <summary>Free games: the icons show their numbers one by one, and the gold ones turn into wilds that stay.</summary>
public partial class NormalView
{
    /// <summary>Frames until auto play presses a button.</summary>
    private const int g_iAutoPlayDelayTick = 60;

    // in seconds; within one message they are counted from its beginning

    private const float g_iNoticeStartTick = 0.06f;
    /// <summary>
    /// Later than 3.1 s, when the hero of the banner has left the band; a lower value would fold it
    /// over him.
    /// </summary>
    private const float g_iEnteringMessageStartFadeTick = 3.16f;
    private const float g_iEnteringMessageDuration = 3.67f;
    private const float g_iTotalFreeGameMessageDuration = 3;
    private const float g_iNoticeDuration = 2;
    private const float g_iCloseNoticeDuration = 0.66f;
    private const float g_iDisplayMoreFreeGameDelay = 1;
    private const float g_iFreeGameIconDuration = 1.66f;
    private const float g_iFreeGameToWildDuration = 2;

    /// <summary>Set by the scene.</summary>
    public FreeGameMessages Notices { get; set; } = null!;

    /// <summary>
    /// Both cases share the entrance, the numbers and the total. Only then does inFreeGame decide:
    /// games won during free games merely extend them, without a button or a message to the server.
    /// </summary>
    protected override IEnumerator AnnounceFreeGames(RoundData round, int left, bool inFreeGame)
    {
        var won = round.g_iFreeGameCount;
        Sounds.At(Moment.FreeGamesWon);
        yield return ShowEnteringMessage();
        // The winning lines run on behind the entering banner and stop before the icons are
        // celebrated one at a time.
        Board.Lines.stopLine();
        yield return RevealNumbers(round);
        yield return Hold(Moment.TotalCount, () => Notices.Total.Show(won), g_iTotalFreeGameMessageDuration);
        Notices.Total.Close();
        yield return inFreeGame ? ShowMoreFreeGames(won) : StartFreeGames(won);
    }

    protected virtual IEnumerator RevealNumbers(RoundData round)
    {
        // Cell by cell, so the whole takes 1.66 s for each icon: three icons need about 5 s.
        foreach (var cell in round.FreeGameCells)
        {
            Sounds.At(Moment.IconRevealed);
            Board.Celebrate(cell, round.g_iArrIcons[cell]);
            Board.ShowNumber(cell, round.g_iArrFreeGameLocations[cell]);
            yield return Wait.Seconds(g_iFreeGameIconDuration);
        }
    }

    protected override IEnumerator TurnToWilds(RoundData round)
    {
        // Asked before ClearBoard, because the answer depends on whether winning lines are still
        // shown.
        var waits = WaitsForWilds(round);
        Sounds.At(Moment.ToWild);
        ClearBoard();
        // 0.8 of 2 s gives each change 1.6 s, which leaves 0.4 s of rest before the round goes on.
        // All cells change at once.
        foreach (var cell in round.NewWildCells)
            Board.TurnToWild(cell, g_iFreeGameToWildDuration * 0.8f);
        if (waits)
            yield return Wait.Seconds(g_iFreeGameToWildDuration);
    }

    /// <summary>Also a board without gold icons takes its time if its winning lines are still shown.</summary>
    protected virtual bool WaitsForWilds(RoundData round) => round.NewWildCells.Length > 0 || AreWinningIconsShown;

    protected override IEnumerator ShowFreeGameResult()
    {
        // The notice gets the score as it stands when it opens, 0.06 s into the hold.
        yield return Hold(Moment.ResultNotice, () => Notices.Result.Open(Panel.ScoreValue), g_iNoticeDuration);
        // The world changes back while the notice is still open, before the button is awaited.
        Kit.Worlds.Change("", Collector.OpenCollector);
        yield return Notices.Result.AwaitButton(g_iAutoPlayDelayTick);
        Sounds.At(Moment.FreeGamesLeft);
        Notices.Result.Close();
        yield return Wait.Seconds(g_iCloseNoticeDuration);
        Sounds.At(Moment.ResultClosed);
    }

    private IEnumerator ShowEnteringMessage()
    {
        var watch = new Watch();
        yield return Hold(Moment.Entering, () => Notices.Entering.Show(), g_iEnteringMessageStartFadeTick);
        Sounds.At(Moment.EnteringFades);
        Notices.Entering.Close();
        // Counted from the beginning of the message, not from Close: 3.67 less 3.16 leaves about
        // 0.5 s, enough for the 0.25 s of folding.
        yield return watch.Until(g_iEnteringMessageDuration);
    }

    private IEnumerator StartFreeGames(int won)
    {
        yield return Hold(Moment.StartNotice, () => Notices.Start.Open(won), g_iNoticeDuration);
        Kit.Worlds.Change("free", Collector.CloseCollector);
        yield return Notices.Start.AwaitButton(g_iAutoPlayDelayTick);
        Sounds.At(Moment.FreeGamesStarted);
        // Sent after the button, whether the player or auto play pressed it, so the free games
        // don't begin behind an open notice.
        Flow.Send(Messages.StartFreeGame);
        Notices.Start.Close();
        yield return Wait.Seconds(g_iCloseNoticeDuration);
    }

    private IEnumerator ShowMoreFreeGames(int won)
    {
        // No button here: the notice stays for 2 + 1 = 3 s and closes by itself.
        yield return Hold(
            Moment.MoreNotice,
            () => Notices.More.Open(won),
            g_iNoticeDuration + g_iDisplayMoreFreeGameDelay
        );
        Sounds.At(Moment.FreeGamesGoOn);
        Notices.More.Close();
    }

    /// <summary>Shows a message with its sound, and waits.</summary>
    private IEnumerator Hold(Moment moment, Action show, float seconds)
    {
        // One watch serves both waits, so the short lead of 0.06 s is part of the given seconds
        // and not added to them.
        var watch = new Watch();
        yield return watch.Until(g_iNoticeStartTick);
        Sounds.At(moment);
        show();
        yield return watch.Until(seconds);
    }
}
