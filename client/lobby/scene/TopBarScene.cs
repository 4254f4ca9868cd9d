/*
 * Puts together the whole upper bar and returns its two components, BasicInfo for the player and
 * TopBar for the buttons. Build first makes the node for everything that slides out, then the
 * bar's back, and then lets PlayerBarScene fill the left and the money while the helpers here fill
 * the rest. Each helper hangs its nodes on an edge node, so positions count from that edge of the
 * window, with negative heights leading down. Presses go to methods of TopBar or of the component
 * that owns the button.
 */
using Engine;
using HundredfoldActivity;
using Lobby.PiggyBank;

namespace Lobby;

/// <summary>The bar along the upper edge: who the player is, the money, and on the right the shop and its neighbours.</summary>
public static class TopBarScene
{
    /// <summary>
    /// Whatever hangs below the bar is placed from this, so a new height moves the ribbon, the menu
    /// and the binding bubble along with it.
    /// </summary>
    public const int Height = 67;

    /// <summary>The middle of the bar, from the upper edge.</summary>
    private const int Middle = -33;

    /// <summary>
    /// The step from one menu entry to the next; the buttons themselves are 4 higher, so neighbours
    /// overlap a little.
    /// </summary>
    private const int EntryHeight = 52;

    public static (BasicInfo Player, TopBar Bar) Build(Node bars, Lobby lobby)
    {
        // what slides out from under the bar lies below it
        var under = bars.AddNode("UnderTheBar");
        // The hit area is added here and not in AddBack, so other callers of AddBack get the
        // picture alone.
        bars.AddBack().Node.Add<HitArea>();
        var player = PlayerBarScene.Build(bars, under, lobby);
        var bar = bars.AddNode("TopBar")
            .Add<TopBar>(top =>
            {
                // Must come first, because BuildRight passes top.m_Lobby on to the rewards button.
                top.m_Lobby = lobby;
                BuildShop(top, bars.AddEdge("ShopEdge", top: 0));
                BuildRight(top, bars.AddEdge("Right", right: 0, top: 0), under.AddEdge("Right", right: 0, top: 0));
                top.FBBindingTips = BuildBinding(top, bars.AddEdge("BindingEdge", left: 0, top: 0));
            });
        return (player, bar);
    }

    /// <summary>The bare bar.</summary>
    public static Sprite AddBack(this Node bars)
    {
        var back = bars.AddSprite("bar_top", 0, 327, 1280, Height).InLivery("bar_top");
        // Holds the left, right and upper edges, so the bar grows with a wide window; the 1280
        // above is only its starting width.
        back.AnchorTo(null, left: 0, right: 0, top: 0);
        return back;
    }

    private static void BuildShop(TopBar top, Node edge)
    {
        // MoneyScene reads whether this button is interactable before its plus button opens the
        // shop, so disabling it closes both ways.
        top.m_uiBtnBuy = edge.AddButton("btn_orange", "", 232, Middle + 1, 184, 60);
        top.m_uiBtnBuy.Node.AddLabel("商城", 0, 2, 30, TextStyle.Amount);
        top.m_uiBtnBuy.Click.Add(top.OnPessDownBuy);
        top.shopGiftSign = top.m_uiBtnBuy.Node.AddSprite("icon_gift", 76, 16, 38, 38);
        top.shopGiftSign.Node.Beating();
    }

    private static void BuildRight(TopBar top, Node edge, Node under)
    {
        top.m_uiBtnDeal = AddIcon(edge, "menu_deal", "優惠", -202, top.OnPessDownDeal);
        top.m_hundredfoldActivityLobbyBtn = BuildRewards(edge, top.m_Lobby);
        top.pig = BuildPig(edge.AddNode("Pig", -136));
        top.m_goBtnMore = AddIcon(edge, "menu_more", "更多", -52, top.OnPressDownMore).Node;
        top.m_jsMoreDownList = BuildMenu(under.AddNode("Menu", -110));
    }

    private static Button AddIcon(Node edge, string icon, string name, float x, Action onClick)
    {
        // Picture and button share one node, so the button's colours tint the icon itself: white
        // leaves it as drawn, the other greys it when disabled.
        var button = edge.AddSprite(icon, x, Middle + 7, 52, 52, LobbyScene.Art)
            .Node.Add<Button>(look => (look.NormalColor, look.DisabledColor) = (Color.White, Color.FromHex("#7d7296")));
        button.Node.AddLabel(name, 0, -23, 15, TextStyle.Outlined);
        button.Click.Add(onClick);
        return button;
    }

    private static HundredfoldActivityLobbyBtn BuildRewards(Node edge, Lobby lobby) =>
        edge.AddNode("Rewards", -268)
            .Add<HundredfoldActivityLobbyBtn>(rewards =>
            {
                var button = AddIcon(rewards.Node, "menu_gift", "獎勵", 0, rewards.OnClickBtn);
                // A second handler beside the one from AddIcon; without a sound player the press
                // is just silent.
                button.Click.Add(() => lobby.sounds?.Play(SoundsLoader.ESound.LobbyButton));
                // a sign that hangs from the bar
                foreach (var side in (int[])[-26, 26])
                    rewards.Node.AddSprite("white", side, -Height - 1, 3, 14).Color = Color.FromHex("#f0b848");
                // The strings run from -61 to -75 and the ribbon starts at -68, so they bridge the
                // lower edge of the bar at -67 and end behind the ribbon.
                rewards.Node.AddSprite("ribbon_red", 0, -Height - 17, 98, 32).Kind = SpriteKind.Simple;
                rewards.m_showTime = rewards.Node.AddLabel("", 0, -Height - 16, 17, TextStyle.Outlined, 66);
                rewards.m_gobjTip = button.Node.AddRedPoint(18, 16).Point;
                rewards.m_gobjTip.Active = false;
            });

    private static LobbyPig BuildPig(Node place)
    {
        // The alpha of 00 keeps the glow invisible until one of the clips below raises it.
        var light = place.AddSprite("glow", 0, Middle + 7, 92, 92);
        (light.Material, light.Color) = (Material.Additive, Color.FromHex("#ffd36a00"));
        // The press does nothing here; the button is handed to LobbyPig as m_colPiggyBank.
        var button = AddIcon(place, "menu_pig", "小豬", 0, () => { });
        var hint = button.Node.AddSprite("Full", 20, 16, 26, 26, LobbyScene.Art);
        hint.Node.Beating();
        hint.Node.Active = false;
        return place.Add<LobbyPig>(pig =>
        {
            (pig.m_colPiggyBank, pig.showHint) = (button, hint);
            // The clips find their targets by node name, so they take the names from the nodes
            // themselves. Both targets are children of place, where the player sits. Each clip
            // ends with alpha and angle at 0, as it began, and so leaves the pig at rest.
            pig.m_antPiggyBankLight = place.Add<ClipPlayer>(player =>
            {
                player.Add(
                    new Clip("Notice")
                        .On(light.Node.Name)
                        .Alpha((0, 0), (0.15f, 0.9f), (0.7f, 0))
                        .On(button.Node.Name)
                        .Angle((0, 0), (0.12f, 14), (0.3f, -12), (0.45f, 6), (0.6f, 0))
                );
                player.Add(
                    new Clip("Full")
                        .On(light.Node.Name)
                        .Alpha((0, 0), (0.3f, 1), (1.6f, 1), (2, 0))
                        .On(button.Node.Name)
                        .Angle((0, 0), (0.2f, 16), (0.5f, -16), (0.8f, 16), (1.1f, -16), (1.4f, 10), (1.8f, 0))
                );
            });
        });
    }

    /// <summary>Its entries slide out from under the bar, one below the other.</summary>
    private static JSDownList BuildMenu(Node place)
    {
        (string Icon, string Name)[] entries =
        [
            ("icon_phone", "聯絡我們"),
            ("icon_settings", "設定"),
            ("icon_question", "關於"),
        ];
        // The middle of the first entry, directly below the bar: -67 - 26 = -93.
        var first = -Height - EntryHeight / 2f;
        return place.Add<JSDownList>(menu =>
        {
            menu.m_goBtnList = [.. entries.Select(entry => AddEntry(place, entry.Icon, entry.Name)).Reverse()];
            Array.Reverse(menu.m_goBtnList);
            // The four arrays belong together by index, with the entries in the order listed
            // above. All start at -93 and end at -93, -145 and -197. Speeds of 0, 400 and 800
            // match ways of 0, 52 and 104, so the moving ones arrive together after 0.13. A new
            // entry needs only a line in the list.
            menu.m_fStartY = [.. entries.Select(_ => first)];
            menu.m_fEndY = [.. entries.Select((_, i) => first - i * EntryHeight)];
            menu.m_fSpeed = [.. entries.Select((_, i) => 400f * i)];
        });
    }

    private static Node AddEntry(Node menu, string icon, string name)
    {
        var entry = menu.AddButton("btn_purple", "", 0, 0, 190, EntryHeight + 4).Node;
        entry.AddSprite(icon, -62, 1, 32, 32);
        entry.AddLabel(name, -36, 1, 20, TextStyle.Outlined, 110, Align.Left);
        return entry;
    }

    /// <summary>The bubble under the player's picture that invites to bind the account.</summary>
    private static FBBindingTips BuildBinding(TopBar top, Node edge)
    {
        // The upper side lies at -129 + 56 = -73, a gap of 6 below the bar.
        var bubble = edge.AddSprite("panel_dark", 176, -Height - 62, 320, 112);
        bubble.Node.AddSprite("icon_shield", -122, 16, 48, 48);
        bubble.Node.AddLabel("綁定帳號，進度不遺失！", 22, 26, 20, TextStyle.Gold, 220);
        var bind = bubble.Node.AddButton("btn_blue", "立即綁定", 22, -22, 150, 46);
        bind.Click.Add(top.OnPressDownFBBinding);
        return edge.Add<FBBindingTips>(tips =>
        {
            // Starts disabled, so the fade does not run as soon as the bubble is built.
            tips.m_taTipsBox = bubble.Node.Add<TweenAlpha>(fade =>
                (fade.From, fade.To, fade.Duration, fade.Enabled) = (0, 1, 0.4f, false)
            );
            tips.m_btnClose = bubble.Node.AddRoundButton("red", "close", 148, 44, 34);
            tips.m_btnClose.Click.Add(tips.OnClickClose);
        });
    }
}
