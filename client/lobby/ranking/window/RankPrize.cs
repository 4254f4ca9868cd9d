/*
 * Lists the rewards of a board by place and explains their icons. Open groups the rewards and has
 * AddRow build a row for each group, with an Explain handler on both icons. The icons share a
 * single tip: a click moves it there and starts a timer. CloseTip hides it and stops that timer,
 * whether the time is up, a row or the backdrop is clicked, or another tip is due.
 */
using Engine;

namespace Rank;

/// <summary>The rewards of a board, place by place. A click on an icon explains it.</summary>
public sealed class RankPrize
{
    private const float m_fShowTipTime = 4;
    private const float m_fTipAddYPos = 58;

    private readonly Popup page;
    private readonly ScrollList list;
    private readonly Label tip;
    private readonly Node m_gobTip;

    public RankPrize(Node parent)
    {
        page = parent.AddPopup("", 760, 600, Tone.Gold);
        list = new(page.Body, -14, -12, 620, 462);
        m_gobTip = page.Body.AddNode("Tip");
        // Lifts the tip's panel above the popup's own, so that the rows do not cover it.
        m_gobTip.Add<Panel>(layer => layer.Depth = page.Node.Need<Panel>().Depth + 2);
        tip = m_gobTip.AddSprite("panel_dark", 0, 0, 380, 60).Node.AddLabel("", 0, 1, 21, TextStyle.Outlined, 350);
        // The popup has not been opened yet, so inactive nodes are searched too. First throws if
        // the popup has no such texture.
        Touch.On(page.Node.GetBelow<UITextureWithBlackBG>(inactiveToo: true).First().Node).Click.Add(_ => CloseTip());
    }

    /// <summary>Places with equal rewards share a row, from the first of them to the last.</summary>
    public static List<(int g_iMinRank, int g_iMaxRank, RewardData Reward)> Group(IEnumerable<RewardData> rewards)
    {
        // Rewards A, B, C, C, C become the rows 1-1, 2-2 and 3-5. Places count from 1 while the
        // index counts from 0, and a group takes the position of its first place.
        var rows = new List<(int g_iMinRank, int g_iMaxRank, RewardData Reward)>();
        foreach (var (index, reward) in rewards.Index())
        {
            var same = rows.FindIndex(row => row.Reward.IsTheSame(reward));
            if (same < 0)
                rows.Add((index + 1, index + 1, reward));
            else
                rows[same] = rows[same] with { g_iMaxRank = index + 1 };
        }
        return rows;
    }

    public void Open(RankPlayerDataSet set)
    {
        page.Title.Text = RankInfo.Title(set.m_eRankType) + "榜獎勵";
        // A tip left from the last opening would otherwise hang over the new board's rows.
        CloseTip();
        page.Open();
        list.Fill(
            Group(set.m_rewardDatas),
            77,
            (cell, row) => AddRow(cell, row.g_iMinRank, row.g_iMaxRank, row.Reward)
        );
        list.View.ResetPosition();
    }

    private void AddRow(Node cell, int first, int last, RewardData reward)
    {
        Touch.On(cell.AddRow(612, 73).Node).Click.Add(_ => CloseTip());
        // A single top place gets its trophy. A shared row is written as a range, such as 4-10.
        if (first == last && last <= RewardData.TopRows)
            cell.AddSprite($"icon_trophy{last}", -220, 0);
        else
            cell.AddLabel($"{first}-{last}", -220, 0, 32, TextStyle.Amount);
        var view = new RewardView(cell.AddNode("Reward", 110), 1);
        view.Show(reward);
        // From 60 minutes on the time is given in hours: 45 stays 45 minutes, 120 reads as 2
        // hours.
        var time =
            reward.DiscountMinutes < 60 ? $"{reward.DiscountMinutes} 分鐘" : $"{reward.DiscountMinutes / 60} 小時";
        // The icon stands for a discount or for extra spins, so the words follow the discount's
        // text. g_iBetDiscounf is the percentage still to pay: 80 reads as 20% less.
        Explain(
            view.m_uisBetReward.Node,
            reward.DiscountTimeText == ""
                ? "不花金幣就能轉動的次數"
                : $"{time}內，押注少付 {100 - reward.g_iBetDiscounf}%"
        );
        Explain(view.m_uisFrameReward.Node, "得獎者專屬的頭像框，大家都看得到");
    }

    private void Explain(Node icon, string text) =>
        icon.Add<Button>()
            .Click.Add(() =>
            {
                // Stops the timer of the tip before, which would otherwise hide this one too
                // early.
                CloseTip();
                (tip.Text, m_gobTip.Active, m_gobTip.Position) = (text, true, icon.Position);
                // The tip was just put on the icon itself; this raises it in local units so that
                // the icon stays visible.
                m_gobTip.LocalPosition += new System.Numerics.Vector3(0, m_fTipAddYPos, 0);
                page.Later(m_fShowTipTime, CloseTip);
            });

    private void CloseTip()
    {
        page.CancelLater();
        m_gobTip.Active = false;
    }
}
