using Engine;
using Public;

namespace Lobby;

/// <summary>The bar along the upper edge: who the player is, the money, the shop.</summary>
internal static class TopBarScene
{
    private const int Height = 67;

    public static (BasicInfo Player, TopBar Bar) Build(Node bars, Lobby lobby)
    {
        var back = bars.AddSprite("bar_top", 0, 327, 1280, Height);
        back.AnchorTo(null, left: 0, right: 0, top: 0);
        back.Node.Add<HitArea>();
        var left = Corner(bars, isLeft: true);
        var right = Corner(bars, isLeft: false);
        var player = bars.AddNode("Player").Add<BasicInfo>(info => BuildPlayer(info, left));
        BuildMoney(player, bars, lobby);
        var bar = bars.AddNode("TopBar").Add<TopBar>();
        AddIcon(right, "icon_gift", -210, lobby.ShowSoon);
        AddIcon(right, "icon_mail", -135, lobby.ShowSoon);
        AddIcon(right, "icon_settings", -58, lobby.OpenPanelSetting);
        return (player, bar);
    }

    private static void BuildPlayer(BasicInfo info, Node left)
    {
        var photo = left.AddSprite("avatar_21", 39, -35, 50, 50, "playerimage");
        info.m_PlayerPhoto = photo.Node.Add<UITextureWithPlayerPhoto>(picture => picture.m_ttPhoto = photo);
        left.AddSprite("avatar_frame", 39, -35, 60, 60);
        info.m_spBadge = left.AddSprite("", 62, -56, 26, 26);
        var track = left.AddSprite("progress_back", 160, -46, 160, 20);
        var fill = track.Node.AddSprite("level", 2, 0, 150, 14, LobbyScene.Art);
        info.m_expMgr = track.Node.Add<ExpMgr>(exp => exp.m_spBar = fill);
        track.Node.AddSprite("icon_star", -78, 0, 38, 38);
        info.PlayerLevel = track.Node.AddLabel("", -78, -1, 15, TextStyle.Outlined);
        info.btnBack = left.AddButton("round_purple", "", 286, -34, 52, 52);
        info.btnBack.Node.AddSprite("sign_back", 0, 2, 34, 34);
    }

    private static void BuildMoney(BasicInfo info, Node bars, Lobby lobby)
    {
        var middle = bars.AddNode("Money", -504, 323);
        // its place without a tournament
        var coins = AddBox(middle, "icon_coin", 291, 246, lobby, out var coinLabel, out var coinAnimation);
        (info.m_tfCoinBackgound, info.m_lblPlayerCoins, info.m_aniCoin) = (coins, coinLabel, coinAnimation);
        AddBox(middle, "icon_bills", 550, 208, lobby, out var billLabel, out var billAnimation);
        (info.m_lblPlayerBills, info.m_aniBill) = (billLabel, billAnimation);
        var shop = middle.AddButton("btn_orange", "商城", 774, 2, 172, 52);
        shop.Click.Add(lobby.OpenShopPanel);
    }

    private static Node AddBox(
        Node parent,
        string icon,
        float x,
        int width,
        Lobby lobby,
        out Label amount,
        out BasicInfoMoneyAni animation
    )
    {
        var box = parent.AddSprite("bar_money", x, 4, width, 40).Node;
        box.AddSprite(icon, 16 - width / 2, 0, 42, 42);
        var label = amount = box.AddLabel("0", width / 2 - 46, 0, 23, TextStyle.Amount, width - 96, Align.Right);
        animation = box.Add<BasicInfoMoneyAni>(running =>
        {
            running.m_lbMoney = box.AddLabel("0", width / 2 - 46, 0, 23, TextStyle.Gold, width - 96, Align.Right);
            running.m_goSelf = running.m_lbMoney.Node;
        });
        var more = box.AddButton("square_green", "", width / 2 - 22, 0, 34, 34);
        more.Node.AddSprite("sign_plus", 0, 1, 22, 22);
        more.Click.Add(lobby.OpenShopPanel);
        return box;
    }

    private static void AddIcon(Node parent, string icon, float x, Action onClick)
    {
        var button = parent.AddSprite(icon, x, -36, 46, 46).Node.Add<Button>();
        button.Click.Add(() =>
        {
            ClickSound.Play();
            onClick();
        });
    }

    /// <summary>A place that keeps its distance to an upper corner of the window.</summary>
    private static Node Corner(Node bars, bool isLeft)
    {
        var corner = bars.AddNode(isLeft ? "Left" : "Right").Add<Sprite>(point => point.SetSize(0, 0));
        corner.AnchorTo(null, isLeft ? 0 : null, isLeft ? null : 0, top: 0);
        return corner.Node;
    }
}
