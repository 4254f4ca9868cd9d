/*
 * Draws a reward inside a node that the caller provides. The constructor lays out the coins, the
 * icon for a discount or spins, and the frame's icon; Show fills them and can be called again, as
 * it rewrites each text and picture. RankPrize reaches the two icons through their properties to
 * attach its explanations.
 */
using Engine;
using Lobby;
using Utility;

namespace Rank;

/// <summary>A place's reward, wherever it is shown: the coins, a discount or extra spins, a frame.</summary>
internal sealed class RewardView
{
    private const string Icons = "inbox";

    private readonly Label m_uilCoin;
    private readonly Label m_uilNum;
    private readonly Label m_uilTime;

    /// <param name="stacked">The icons stand under the coins, and not beside them.</param>
    public RewardView(Node place, float scale, bool stacked = false)
    {
        place.LocalScale = new(scale, scale, 1);
        // The frame's icon stands 70 to the right of the first, so the stacked pair sits at -36
        // and 34, about centred under the coins.
        var (x, y) = stacked ? (-36, -22) : (34, 0);
        m_uilCoin = place.AddLabel("", stacked ? 0 : -72, stacked ? 30 : 0, 30, TextStyle.Gold, 136);
        m_uisBetReward = place.AddSprite("icon_bet", x, y, atlas: Icons);
        m_uilNum = m_uisBetReward.Node.AddLabel("", 0, 0, 24, TextStyle.Amount);
        m_uilTime = m_uisBetReward.Node.AddLabel("", 16, -26, 19, TextStyle.Outlined);
        m_uisFrameReward = place.AddSprite("icon_frame1", x + 70, y, atlas: Icons);
    }

    public Sprite m_uisBetReward { get; }

    public Sprite m_uisFrameReward { get; }

    public void Show(RewardData reward)
    {
        m_uilCoin.Text = reward.g_lCoin > 0 ? "$" + ZibUtility.ConvertNumberToShortString(reward.g_lCoin, true) : "";
        // One icon serves two kinds of reward. A discount wins when both texts are set, and with
        // neither the icon is hidden.
        var isDiscount = reward.DiscountTimeText != "";
        m_uisBetReward.Node.Active = isDiscount || reward.ExtraSpinText != "";
        m_uisBetReward.SpriteName = isDiscount ? "icon_bet" : "icon_extra_spins";
        (m_uilNum.Text, m_uilTime.Text) = (isDiscount ? "20" : reward.ExtraSpinText, reward.DiscountTimeText);
        m_uilNum.Node.LocalPosition = new(0, isDiscount ? 9 : -13, 0);
        // The frame's number picks its picture, so 5 gives icon_frame5. The value 一般 has none.
        var frame = reward.g_ePlayerFrame == PlayerFrame.一般 ? "" : $"icon_frame{(int)reward.g_ePlayerFrame}";
        // A photo effect takes the place of the frame. With neither, the name is empty and the
        // icon is hidden below.
        m_uisFrameReward.SpriteName = reward.g_bHasPhotoEffect ? "icon_avatar_effec" : frame;
        m_uisFrameReward.Node.Active = m_uisFrameReward.SpriteName != "";
    }
}
