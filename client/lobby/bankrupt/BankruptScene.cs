/*
 * Builds the node tree of the advert offer and hands its parts to the BankruptPanel on the root.
 * The icon and the banner are made apart, and the banner's builder returns the label that the
 * countdown clock writes to. Clicks run back into the panel: the icon opens the banner, the green
 * button starts the advert, and the red one closes the banner.
 */
using Engine;

namespace Lobby;

/// <summary>Builds the offer for players who run out of money: the banner, and the icon that leads to it.</summary>
internal static class BankruptScene
{
    /// <summary>Above the windows of the lobby.</summary>
    private const int Depth = ActivityGameRoot.Depth - 1;

    private const string Art = "bankruptpanel";

    public static Node Build()
    {
        var root = new Node(nameof(BankruptPanel));
        root.Add<Panel>(panel => panel.Depth = Depth);
        root.Add<BankruptPanel>(offer =>
        {
            // between the shop and the deals: anywhere else it would cover some game
            BuildIcon(offer, root.AddEdge("Edge", right: 0, top: 0).AddNode("Icon", -264, -27));
            var time = BuildBanner(offer, root.AddNode("Banner"));
            // The panel's OnCreated hides icon and banner and hooks onto this clock, so the three
            // have to be set before it runs.
            offer.countDownTimeShower = root.Add<CountDownTimeShower>(clock => clock.m_lblTime = time);
        });
        return root;
    }

    private static void BuildIcon(BankruptPanel offer, Node icon)
    {
        icon.AddRays(0, 0, 110);
        icon.AddSprite("relief", 0, 0, 52, 52, Art).Node.Beating();
        offer.iconTimer = icon.AddLabel("", 0, -27, 15, TextStyle.Outlined, 90);
        // Larger than the picture of 52 by 52, and reaching down over the timer at -27.
        icon.Add<HitArea>(area => area.Size = new(90, 64));
        icon.Add<Button>().Click.Add(() => offer.OpenBanner());
        offer.icon = icon;
    }

    private static Label BuildBanner(BankruptPanel offer, Node banner)
    {
        UITextureWithBlackBG.Create(banner).SetMaskAlphaValue(160);
        var board = banner.AddNode("Board", 0, -10);
        board.AddFrame(600, 490);
        board.AddTitle("東山再起", 0, 236);
        board.AddRays(70, 94, 360);
        board.AddSprite("relief", 90, 98, 180, 186, Art);
        Rabbit.Create(board, -110, 6, 216, pointing: true);
        board.AddLabel("看一段影片，金幣馬上補給！", 0, -14, 24, TextStyle.Outlined, 520);
        offer.rewardCoin = board.AddLabel("", 0, -58, 46, TextStyle.Amount, 520);
        offer.watchAD = board.AddButton("btn_green", "免費領取", 0, -130, 240, 76);
        offer.watchAD.Click.Add(offer.OnClickWatchAD);
        var close = board.AddButton("round_red", "", 278, 223, 68, 68);
        close.Node.AddSprite("sign_close", 0, 1, 28, 28);
        close.Click.Add(offer.Close);
        // Back takes the same way out as the red button, so both go through the panel's check on
        // whether the icon returns.
        banner.Add<Overlay>(overlay => overlay.Back = offer.Close);
        offer.banner = banner;
        return board.AddLabel("", 0, -188, 18, TextStyle.Outlined, 300);
    }
}
