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
        var coins = AddBox(boxes, "icon_coin", 291, 216, lobby);
        (info.m_tfCoinBackgound, info.m_lblPlayerCoins, info.m_aniCoin) = (coins.Box, coins.Amount, coins.Running);
        (info.m_tfCoinIcon, info.m_tfCoinLabel) = (coins.Icon, coins.Amount.Node);
        info.objectsOutsideTournament.Add(coins.More);
        var bills = AddBox(boxes, "icon_bills", 506, 184, lobby);
        (info.m_lblPlayerBills, info.m_aniBill) = (bills.Amount, bills.Running);
        BuildTournament(info, boxes);
    }

    private static (Node Box, Node Icon, Node More, Label Amount, BasicInfoMoneyAni Running) AddBox(
        Node parent,
        string picture,
        float x,
        int width,
        Lobby lobby
    )
    {
        var box = parent.AddSprite("bar_money", x, 4, width, 40).InLivery("field").Node;
        var icon = box.AddSprite(picture, 16 - width / 2, 0, 42, 42).Node;
        var amount = AddAmount(box, width, TextStyle.Amount);
        var running = box.Add<BasicInfoMoneyAni>(ani =>
        {
            ani.m_lbMoney = AddAmount(box, width, TextStyle.Gold);
            ani.m_goSelf = ani.m_lbMoney.Node;
            ani.m_acBasicSound = ani.m_acRepeatSound = AssetMgr.Instance.Bundles.FindSound("ui", "count");
        });
        var more = box.AddButton("square_green", "", width / 2 - 22, 0, 34, 34);
        more.Node.AddSprite("sign_plus", 0, 1, 22, 22);
        more.Click.Add(() => OpenShop(lobby));
        return (box, icon, more.Node, amount, running);
    }

    /// <summary>As the shop's own button does, which is off during a round.</summary>
    private static void OpenShop(Lobby lobby)
    {
        if (lobby.g_TopBar is { m_uiBtnBuy.Interactable: true } bar)
            bar.OnPessDownBuy();
    }

    /// <summary>Turns about its middle when a tournament mirrors the box.</summary>
    private static Label AddAmount(Node box, int width, TextStyle style)
    {
        var amount = box.AddLabel("0", -2, 0, 22, style, width - 84, Align.Right);
        amount.Pivot = Pivot.Center;
        return amount;
    }

    private static void BuildTournament(BasicInfo info, Node boxes)
    {
        var group = boxes.AddNode("Tournament");
        info.tournamentObjects = group;
        var rank = AddField(322, 136, "icon_rank", "名次");
        info.tournamentRank = rank.AddLabel("", 34, 0, 26, TextStyle.Gold, 54);
        var score = AddField(730, 216, "icon_star", "得分");
        info.tournamentScore = score.AddLabel("", 32, 0, 22, TextStyle.Amount, 130);
        var clock = AddField(972, 216, "icon_clock", "");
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
