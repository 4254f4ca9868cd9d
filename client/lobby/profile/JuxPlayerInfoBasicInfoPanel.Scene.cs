/*
 * Builds the fixed scene of the first tab and keeps handles to what changes in it. The constructor
 * runs once for a window and leaves names, amounts and pictures blank; UpdateBasicInfo fills them
 * on each redraw. Several controls share one place on the card, and ShowButtons decides which of
 * them is active. The click handlers read the player at the moment of the click, so one must have
 * been shown by then.
 */
using Engine;

namespace Lobby;

/// <summary>On the left the player on a stage, on the right his figures above a shelf of badges.</summary>
internal sealed partial class JuxPlayerInfoBasicInfoPanel
{
    private const string Art = JuxPlayerInfo.Art;
    /// <summary>
    /// Shared by the buttons and the request label, and used again in ShowButtons when the edit
    /// button moves sideways, so that the row stays level.
    /// </summary>
    private const int ButtonsY = -184;

    private readonly Portrait m_PlayerPhoto;
    private readonly Sprite m_uiSpCountry;
    private readonly Label m_lbLevel;
    private readonly Label m_lbPlayerName;
    private readonly Label m_lbPlayerID;
    private readonly Node m_goBtnEditProfile;
    private readonly Button m_btnFBBinding;
    private readonly Button m_btnAddFriend;
    private readonly Node m_goFriendRequestMsg;
    private readonly Node m_goRemoveFriendButton;
    private readonly Label m_lbCoin;
    private readonly Label m_lbBills;
    private readonly Label m_lbTotalSpins;
    private readonly Label m_lbTotalWinnings;
    private readonly Label m_lbTheHighestWinning;
    private readonly Label m_lbRank;
    private readonly Sprite m_RankPic;
    private readonly Sprite m_RankType;
    /// <summary>
    /// Two pictures in one place: None is the empty slot, enabled only when the achievement has no
    /// sprite name.
    /// </summary>
    private readonly (Sprite Badge, Sprite None) m_spUsingBadge;
    private readonly (Sprite Badge, Sprite None)[] m_spAryLatestBadge;
    private readonly Node m_goBtnBadgeSetting;
    private readonly JuxPlayerInfoBadgePage m_BadgePage;
    private readonly JuxPlayerInfoProfilePage m_ProfilePage;

    /// <param name="window">Where the pages that open above the tab hang.</param>
    public JuxPlayerInfoBasicInfoPanel(Node page, Node window)
    {
        var card = page.AddCard(-322, -38, 394, 464, Tone.Red).Node;
        var stage = card.AddSprite("stage", 0, 85, atlas: Art).Node;
        stage.AddRays(0, -8, 290);
        stage.AddSprite("crest", 0, 0, atlas: Art);
        m_PlayerPhoto = Portrait.Build(stage, 0, -10, 142);
        stage.AddGlints(0, 0, 320, 220);
        m_uiSpCountry = stage.AddSprite("", 84, -90, 66, 45, "playercountry");
        m_lbLevel = stage.AddSprite("icon_star", -80, -84, 72, 72).Node.AddLabel("", 0, -3, 22, TextStyle.Outlined, 44);
        m_lbPlayerName = card.AddLabel("", 0, -84, 36, TextStyle.Title, 340);
        m_lbPlayerID = card.AddLabel("", 0, -126, 21, TextStyle.Outlined, 340);
        m_lbPlayerName.Encoded = false;
        // Edit, add and remove all sit at x 0. Edit is for oneself, the other two depend on
        // FriendStatus, so they don't show together. Next to the binding button at 88, edit moves
        // to -88; at a width of 172 the two then end at -2 and begin at 2.
        m_goBtnEditProfile = AddButton(card, "green", "編輯資料", 0, () => onClickProfileSetting(false)).Node;
        m_btnFBBinding = AddButton(card, "blue", "綁定帳號", 88, () => LobbyObject.g_TopBar?.OnPressDownFBBinding());
        m_btnAddFriend = AddButton(card, "green", "加為好友", 0, OnClickAddFriend);
        m_goRemoveFriendButton = AddButton(card, "dark", "刪除好友", 0, OnClickRemoveFriend).Node;
        m_goFriendRequestMsg = card.AddLabel("已送出好友邀請", 0, ButtonsY, 26, TextStyle.Gold).Node;

        m_lbCoin = AddFigure(page, 0, "coins", "金幣");
        m_lbBills = AddFigure(page, 1, "bills", "鈔票");
        m_lbTotalWinnings = AddFigure(page, 2, "winnings", "總贏分");
        m_lbTheHighestWinning = AddFigure(page, 3, "best", "單次最高贏分");
        m_lbTotalSpins = AddFigure(page, 4, "spins", "總旋轉次數");
        m_lbRank = AddFigure(page, 5, "rank", "排名");
        // AddFigure returns just the amount's label, so the row is reached through its parent. The
        // trophy lies where the number would start, and ShowRank enables one or the other.
        m_RankPic = m_lbRank.Node.Parent!.AddSprite("", -48, -14, 38, 38);
        m_RankType = m_lbRank.Node.Parent!.AddSprite("", 84, 17, 120, 24, Art);

        var showcase = page.AddCard(204, -166, 630, 208, Tone.Blue).Node;
        showcase.AddRays(-228, 14, 190);
        m_spUsingBadge = AddBadgePlace(showcase, -228, 14, 136);
        m_goBtnBadgeSetting = showcase
            .AddTextButton("orange", "更換徽章", -228, -72, onClickBadgeSetting, 140, 46)
            .Node;
        showcase.AddLabel("最新徽章", 82, 68, 26, TextStyle.Gold);
        // The places lie at x -84, 26, 136 and 246. The length of this array also limits how many
        // of the latest badges are drawn.
        m_spAryLatestBadge = [.. Enumerable.Range(0, 4).Select(i => AddBadgePlace(showcase, -84 + i * 110, -24, 124))];

        // Both pages are built once and reused, so the badge page keeps its tab, filter and group
        // from one opening to the next.
        m_BadgePage = new(window);
        m_ProfilePage = new(window);
    }

    private static Button AddButton(Node card, string color, string caption, float x, Action onClick) =>
        card.AddTextButton(color, caption, x, ButtonsY, onClick, 172, 62);

    private static Label AddFigure(Node page, int place, string icon, string caption)
    {
        // Fills two columns row by row; the integer division gives the row. Place 3 is column 1 in
        // row 1: x is 45 + 318 = 363 and y is 155 - 84 = 71.
        var row = page.AddRow(312, 78, x: 45 + place % 2 * 318, y: 155 - place / 2 * 84).Node;
        row.AddSprite($"figure_{icon}", -114, 0, atlas: Art);
        row.AddLabel(caption, -72, 17, 18, TextStyle.Plain, 200, Align.Left).Alpha = 0.85f;
        return row.AddLabel("", -72, -13, 28, TextStyle.Amount, 214, Align.Left);
    }

    /// <summary>
    /// The empty slot is created ahead of the badge, the reverse of the order in the tuple. The
    /// badge has no sprite until SetUsingAndLatestBadge names one.
    /// </summary>
    private static (Sprite Badge, Sprite None) AddBadgePlace(Node parent, float x, float y, int size)
    {
        var none = parent.AddSprite("no_badge", x, y, size, size, Art);
        return (parent.AddSprite("", x, y, size, size), none);
    }
}
