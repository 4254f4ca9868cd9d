/*
 * Builds the money boxes of the upper bar and hands their parts to the BasicInfo it is given.
 * AddBox makes the coin box and the bill box alike; BuildTournament then adds rank, score and
 * clock in one group that starts hidden. The plus button beside the coins looks up the lobby's top
 * bar only when it is pressed, so that bar may be built after these boxes.
 */
using Engine;
using Game251;
using Public;

namespace Lobby;

/// <summary>The coins and bills of the player, and what takes the place of the bills in a tournament.</summary>
internal static class MoneyScene
{
    public static void Build(BasicInfo info, Node boxes, Lobby lobby)
    {
        // its place without a tournament
        var coins = AddBox(boxes, "icon_coin", 291, 216, spaceAtEnd: 44);
        (info.m_tfCoinBackgound, info.m_lblPlayerCoins, info.m_aniCoin) = (coins.Box, coins.Amount, coins.Running);
        (info.m_tfCoinIcon, info.m_tfCoinLabel) = (coins.Icon, coins.Amount.Node);
        // The box is 216 wide, so it ends 108 right of its middle. The button covers 69 to 103,
        // and the 44 kept free at the end stops the amount at 64, just short of it.
        var more = coins.Box.AddButton("square_green", "", 86, 0, 34, 34);
        more.Node.AddSprite("sign_plus", 0, 1, 22, 22);
        more.Click.Add(() => OpenShop(lobby));
        info.objectsOutsideTournament.Add(more.Node);
        var bills = AddBox(boxes, "icon_bills", 506, 184, spaceAtEnd: 16);
        (info.m_lblPlayerBills, info.m_aniBill) = (bills.Amount, bills.Running);
        BuildTournament(info, boxes);
    }

    private static (Node Box, Node Icon, Label Amount, BasicInfoMoneyAni Running) AddBox(
        Node parent,
        string picture,
        float x,
        int width,
        int spaceAtEnd
    )
    {
        var box = parent.AddSprite("bar_money", x, 4, width, 40).InLivery("field").Node;
        var icon = box.AddSprite(picture, 16 - width / 2, 0, 42, 42).Node;
        var amount = AddAmount(TextStyle.Amount);
        // The running amount has a label of its own in exactly the place of the resting one; only
        // the style differs, so both come from AddAmount.
        var running = box.Add<BasicInfoMoneyAni>(ani =>
        {
            ani.m_lbMoney = AddAmount(TextStyle.Gold);
            ani.m_goSelf = ani.m_lbMoney.Node;
            ani.m_acBasicSound = ani.m_acRepeatSound = AssetMgr.Instance.Bundles.FindSound("ui", "count");
        });
        return (box, icon, amount, running);

        // turns about its middle when a tournament mirrors the box
        Label AddAmount(TextStyle style)
        {
            const int spaceForIcon = 40;
            // Centres the label between the icon and the free end. Coins: (40 - 44) / 2 = -2 and a
            // width of 132, so -68 to 64. Bills: 12 and 128, so -52 to 76.
            var middle = (spaceForIcon - spaceAtEnd) / 2;
            var label = box.AddLabel("0", middle, 0, 22, style, width - spaceForIcon - spaceAtEnd, Align.Right);
            label.Pivot = Pivot.Center;
            return label;
        }
    }

    /// <summary>As the shop's own button does, which is off during a round.</summary>
    private static void OpenShop(Lobby lobby)
    {
        // Without a top bar, or while its shop button is disabled, the pattern fails and the press
        // does nothing.
        if (lobby.g_TopBar is { m_uiBtnBuy.Interactable: true } bar)
            bar.OnPessDownBuy();
    }

    private static void BuildTournament(BasicInfo info, Node boxes)
    {
        var group = boxes.AddNode("Tournament");
        info.tournamentObjects = group;
        // Covers 254 to 390, which lies within the 183 to 399 of the coin box's place outside a
        // tournament, so the two cannot stand there together.
        var rank = AddField(322, 136, "icon_rank", "名次");
        info.tournamentRank = rank.AddLabel("", 34, 0, 26, TextStyle.Gold, 54);
        var score = AddField(730, 216, "icon_star", "得分");
        info.tournamentScore = score.AddLabel("", 32, 0, 22, TextStyle.Amount, 130);
        var clock = AddField(972, 216, "icon_clock", "");
        // Starts with the same sprite that is named below as the normal bar; change both together.
        var left = clock.AddSprite("progress_gold", 10, 0, 172, 24);
        (left.Kind, left.Fill) = (SpriteKind.Filled, FillKind.Horizontal);
        info.tournamentTimeShower = clock.Add<TournamentTimeShower>(time =>
        {
            (time.progressBar, time.m_lblTime) = (left, clock.AddLabel("", 8, 0, 18, TextStyle.Outlined));
            (time.normalBarName, time.alertBarName) = ("progress_gold", "progress_red");
        });
        group.Active = false;

        Node AddField(float x, int width, string picture, string caption)
        {
            var field = group.AddSprite("bar_money", x, 4, width, 40).InLivery("field").Node;
            field.AddSprite(picture, 16 - width / 2, 0, 44, 44).Depth = 1;
            field.AddLabel(caption, 40 - width / 2, 0, 16, TextStyle.Outlined, align: Align.Left);
            return field;
        }
    }
}
