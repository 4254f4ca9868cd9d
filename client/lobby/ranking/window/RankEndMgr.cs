using Engine;
using Utility;

namespace Rank;

/// <summary>The results of a period: a page for each board that brought coins, or one that invites to the next period.</summary>
internal sealed class RankEndMgr
{
    private readonly Popup window;
    private readonly Queue<RankResult> rankPlayerDataSets = [];
    private Node? page;
    private TimeSpan nextOpenTime;
    private long maxReward;

    public RankEndMgr(Node parent)
    {
        window = parent.AddPopup("排行榜結算", 980, 600, Tone.Red);
        window.Body.AddRays(-330, -20, 520);
        Rabbit.Create(window.Body, -338, -254, 420, Rabbit.Mood.Thrilled, pointing: true);
        window.Closed.Add(() =>
        {
            if (rankPlayerDataSets.Count > 0)
                ShowNext();
        });
    }

    public void SetEndRankData(IEnumerable<RankResult> results, long largestReward, TimeSpan untilNext)
    {
        if (XMain.instance is { IsInLobby: false })
            return;
        (maxReward, nextOpenTime) = (largestReward, untilNext);
        rankPlayerDataSets.Clear();
        foreach (var result in results.Where(result => result is { Rank: > 0, Reward.g_lCoin: > 0 }))
            rankPlayerDataSets.Enqueue(result);
        ShowNext();
    }

    private static void AddPrize(Node page, RankResult result)
    {
        var place = Math.Min(result.Rank, RewardData.TopRows);
        page.AddRays(0, 130, 380);
        page.AddSprite($"laurels_{place}", 0, 128, 230, 230, RankMgr.Art).Node.SpringingUp(0.1f);
        page.AddLabel($"{result.Rank}", 0, 138, 108, TextStyle.Title, 130).Node.SpringingUp(0.4f);
        page.AddLabel($"{RankInfo.Title(result.Type)}榜 第 {result.Rank} 名", 0, -8, 36, TextStyle.Title);
        var card = page.AddCard(0, -84, 440, 108, Tone.Violet).Node.SpringingUp(0.7f);
        new RewardView(card.AddNode("Reward"), 1.2f).Show(result.Reward);
        page.AddLabel("獎勵已經送到信箱囉！", 0, -154, 22, TextStyle.Outlined);
        page.AddConfetti();
    }

    private void ShowNext()
    {
        page?.Active = false;
        page?.Destroy();
        page = window.Body.AddNode("Page", 126);
        if (rankPlayerDataSets.TryDequeue(out var result))
            AddPrize(page, result);
        else
        {
            page.AddReward("prize_trophy", 0, 110, 230);
            page.AddLabel("擠進前 20 名，最高可得", 0, -50, 30, TextStyle.Outlined);
            page.AddLabel("$" + ZibUtility.GetNumberWithComma(maxReward), 0, -116, 58, TextStyle.Amount, 640);
        }
        AddFoot(page.AddNode("Foot", 0, -218));
        if (window.IsOpen)
            return;
        window.Open();
        ClickSound.Play("reward");
    }

    private void AddFoot(Node foot)
    {
        var (hasMore, isWaiting) = (rankPlayerDataSets.Count > 0, nextOpenTime > TimeSpan.Zero);
        if (hasMore)
            foot.AddTextButton("green", "下一個", 170, 0, ShowNext);
        else if (!isWaiting)
            foot.AddTextButton("green", "去挑戰", 170, 0, OpenRank);
        var x = hasMore || !isWaiting ? -150 : 0;
        foot.AddLabel(isWaiting ? "下期開始" : "新的一期開始了！", isWaiting ? x - 70 : x, 0, 27, TextStyle.Gold);
        if (!isWaiting)
            return;
        var time = foot.AddLabel("", x + 64, 0, 30, TextStyle.Amount);
        foot.Add<CountDownTimeShower>(clock => clock.m_lblTime = time).StartShowCountDownTime(nextOpenTime);
    }

    private void OpenRank()
    {
        window.Close();
        XMain.instance?.lobby?.g_BottomBar?.OnClickCharts();
    }
}
