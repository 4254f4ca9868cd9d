/*
 * Leads the player through the prizes of a finished period. SetEndRankData queues the results
 * worth showing and calls ShowNext, which rebuilds the page inside one popup: a prize while the
 * queue has one, otherwise an invitation with the largest reward. The button for the next page and
 * the popup's Closed event both come back to ShowNext while results remain. AddFoot looks at the
 * queue to choose the button, so it has to run after the shown result was taken out.
 */
using Engine;
using Lobby;
using Utility;

namespace Rank;

/// <summary>The results of a period: a page for each board that brought coins, or one that invites to the next period.</summary>
internal sealed class RankEndMgr
{
    private const int ButtonY = -224;

    private readonly Popup window;
    private readonly Queue<RankResult> rankPlayerDataSets = [];
    private readonly Particles confetti;
    private Node? page;
    private DateTime nextOpenTime;
    private long maxReward;

    public RankEndMgr(Node parent)
    {
        window = parent.AddPopup("排行榜結算", 980, 600, Tone.Red);
        confetti = window.Body.AddConfetti();
        window.Body.AddRays(-330, -20, 520);
        Rabbit.Create(window.Body, -338, -254, 420, Rabbit.Mood.Thrilled, pointing: true);
        // Closing the window on one prize brings up the next, so no queued result is skipped. With
        // an empty queue it stays closed.
        window.Closed.Add(() =>
        {
            if (rankPlayerDataSets.Count > 0)
                ShowNext();
        });
    }

    /// <param name="nextOpen">In the server's time; a moment that has passed if the next period has begun.</param>
    public void SetEndRankData(IEnumerable<RankResult> results, long largestReward, DateTime nextOpen)
    {
        // Outside the lobby the results are dropped, not kept for later. A missing XMain.instance
        // does not match the pattern and lets them through.
        if (XMain.instance is { IsInLobby: false })
            return;
        (maxReward, nextOpenTime) = (largestReward, nextOpen);
        rankPlayerDataSets.Clear();
        // Results without a place or without coins get no page. If none is left, ShowNext goes
        // straight to the invitation.
        foreach (var result in results.Where(result => result is { Rank: > 0, Reward.g_lCoin: > 0 }))
            rankPlayerDataSets.Enqueue(result);
        ShowNext();
    }

    private static void AddPrize(Node page, RankResult result)
    {
        // Places past the top ones share the art of the last: with TopRows at 3, place 57 gets
        // laurels_3 and shield_3, while the number on the shield still reads 57.
        var place = Math.Min(result.Rank, RewardData.TopRows);
        page.AddRays(0, 124, 420);
        page.AddSprite($"laurels_{place}", 0, 116, 256, 256, RankMgr.Art).Node.SpringingUp(0.1f);
        var shield = page.AddSprite($"shield_{place}", 0, 124, 158, 187, RankMgr.Art).Node.SpringingUp(0.4f);
        shield.AddNumber($"{result.Rank}", 0, 10, result.Rank < 10 ? 112 : 74);
        page.AddLabel($"{RankInfo.Title(result.Type)}榜 第 {result.Rank} 名", 0, -24, 38, TextStyle.Title);
        var card = page.AddCard(0, -92, 480, 100, Tone.Violet).Node.SpringingUp(0.7f);
        new RewardView(card.AddNode("Reward"), 1.2f).Show(result.Reward);
    }

    private void ShowNext()
    {
        page?.Active = false;
        page?.Destroy();
        page = window.Body.AddNode("Page", 126);
        // Confetti falls on prize pages and stops for the invitation.
        var hasPrize = confetti.Enabled = rankPlayerDataSets.TryDequeue(out var result);
        if (hasPrize)
            AddPrize(page, result);
        else
        {
            page.AddReward("prize_trophy", 0, 124, 220);
            page.AddLabel("擠進前 20 名，最高可得", 0, -28, 30, TextStyle.Outlined);
            page.AddLabel("$" + ZibUtility.GetNumberWithComma(maxReward), 0, -94, 60, TextStyle.Amount, 640);
        }
        AddFoot(page, hasPrize ? "獎勵已經送到信箱囉！" : "");
        // When the button led here the window is already open: only the page changes, without the
        // opening and its sound.
        if (window.IsOpen)
            return;
        window.Open();
        ClickSound.Play("reward");
    }

    /// <summary>When the next period begins, behind the news, and the button that leads on.</summary>
    private void AddFoot(Node page, string news)
    {
        // Zero or less means that the next period runs already. The last page then offers a button
        // to the board; while the player must wait it has a countdown and no button.
        var untilNext = nextOpenTime - ServerClock.BestKnownTime;
        var isWaiting = untilNext > TimeSpan.Zero;
        if (rankPlayerDataSets.Count > 0)
            page.AddTextButton("green", "下一個", 0, ButtonY, ShowNext, 240);
        else if (!isWaiting)
            page.AddTextButton("green", "去挑戰", 0, ButtonY, OpenRank, 240);
        var line = page.AddLabel(
            news + (isWaiting ? "下期開始 " : "新的一期開始了！"),
            0,
            -160,
            25,
            TextStyle.Outlined
        );
        if (!isWaiting)
            return;
        var time = page.AddLabel("", 0, -160, 27, TextStyle.Amount, 130);
        // Sets the words and the clock side by side around the middle. Words printed 120 wide span
        // -126 to -6, and the clock, 130 wide and centred at 60, spans -5 to 125.
        line.Node.LocalPosition = new(-66, -160, 0);
        time.Node.LocalPosition = new(line.PrintedSize.X / 2, -160, 0);
        page.Add<CountDownTimeShower>(clock => clock.m_lblTime = time).StartShowCountDownTime(untilNext);
    }

    private void OpenRank()
    {
        // This button is only made when the queue is empty, so the Closed handler does not open
        // the window again.
        window.Close();
        XMain.instance?.lobby?.g_BottomBar?.OnClickCharts();
    }
}
