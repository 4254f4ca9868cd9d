/*
 * Brings a running game to the shop, the banners, the daily bonus and the bankrupt panel, one
 * named page for each picture. RealGame enters the lobby and then calls the page's step, which
 * mixes client calls with game.Until; that steps the stage until a condition holds, or throws
 * after 60 seconds. Some daily pages feed a packet made here to the client's parser or drive the
 * paid wheel directly instead of waiting for the server.
 */
using Engine;
using Lobby;
using Lobby.DailyBonus;
using static BannerData;

namespace Desktop;

/// <summary>The shop, the banners, the daily bonus, the help for a player without coins, and the stand-ins.</summary>
internal sealed class ShopPages : LookPages
{
    /// <summary>
    /// The daily/paid page sends this without the first three of its six bytes, so it has to stay
    /// below 16,777,216.
    /// </summary>
    private const int PaidPrize = 3_000_000;

    public override IEnumerable<LobbyPage> InLobby =>
        [
            new("shop", OpenShop),
            new("shop/sale", game => OnDay(game, new(2027, 2, 6, 12, 0, 0), () => OpenShop(game))),
            new("shop/card", ShowCard),
            new("shop/store", game => Ready(game).requestPurchase("coins_199")),
            new("offers", game => ShowBanner(game, EOpportunity.ClickDealButton)),
            new("offers/exit", game => ShowBanner(game, EOpportunity.ExitShop)),
            new(
                "offers/farewell",
                game => OnDay(game, new(2099, 12, 6), () => ShowBanner(game, EOpportunity.AfterLogin))
            ),
            new("daily", game => UntilView(game)) { MeetsOffers = true },
            new("daily/week", game => ShowDaily(game, 1, [.. Six(500_000), .. Six(100_000), .. Six(35_000), 6])),
            new("daily/paid", game => ShowDaily(game, 3, Six(PaidPrize)[3..])),
            new("daily/offer", game => PaidWheel(game).showRoulettePage()),
            new("daily/turn", game => PaidWheel(game).testShowPurchaseSuccess()),
            new("daily/unclaimed", game => PaidWheel(game).testShowResultPageOnUnaccalimed()),
            new(
                "advert",
                _ => XMain.instance!.rewardedAdMgr!.showAd(ADConnect.AdMediationMgr.EAdType.LOBBY_FREECOIN, null, null)
            ),
            new("bankrupt/relief", ShowRelief) { Prepare = LoseAll },
            new("bankrupt/tester", TryRelief),
            new("bankrupt", GoBroke) { Prepare = LoseAll },
        ];

    private static global::Lobby.Lobby LobbyObject => XMain.instance!.lobby!;

    /// <summary>
    /// Waits until the client knows of past purchases, so that what is opened next does not start
    /// before that answer.
    /// </summary>
    private static global::Lobby.Lobby Ready(RealGame game)
    {
        game.Until(() => LobbyObject.m_PurchaseService.IsPastBuyKnown);
        return LobbyObject;
    }

    private static void OpenShop(RealGame game)
    {
        Ready(game).OpenShopPanel();
        // ShowCard builds on the open window, so this returns only once the panel exists.
        game.Until(() => LobbyObject.Feature<ShopFeature>().Controller.shopPanel != null);
    }

    /// <summary>The window brings the cards' art; it is then closed again.</summary>
    private static void ShowCard(RealGame game)
    {
        OpenShop(game);
        ScreenMgr.DoScreenEvent();
        TestProductItem.Build(LobbyObject.functionPanel, LobbyObject.m_PurchaseService.GetProductData("bet50_12h")!);
    }

    private static void ShowBanner(RealGame game, EOpportunity occasion)
    {
        Ready(game).OpenBannerPanel(occasion);
        // Waits for the banner's image and not merely for the panel, or the picture could show it
        // still empty.
        game.Until(() => LobbyObject.Feature<OffersFeature>().BannerPanel.Shown?.ttImage != null);
    }

    /// <summary>
    /// Moves the servers' date and calls show only after the client has taken it over. Just year
    /// and month are compared: for 6 February 2027, any client time in that month will do.
    /// </summary>
    private static void OnDay(RealGame game, DateTime day, Action show)
    {
        game.Now = day;
        game.Until(() =>
            LobbyObject.Clock.g_dateServerTime.Year == day.Year && LobbyObject.Clock.g_dateServerTime.Month == day.Month
        );
        show();
    }

    private static byte[] Six(long amount) => Communication.封包解析.數值轉byte_6(amount);

    private static void ShowDaily(RealGame game, byte kind, byte[] fields)
    {
        // A zero, the command and the kind come before the fields. For daily/week these are three
        // six-byte amounts and a single 6, 19 bytes in all.
        byte[] news = [0, (byte)EMainCommand.DailyBonus, kind, .. fields];
        LobbyObject.Feature<DailyFeature>().Parser.rcvPacket(ref news);
        UntilView(game);
    }

    private static void UntilView(RealGame game) =>
        game.Until(() => LobbyObject.Feature<DailyFeature>().Parser.m_DailyBonusMgr != null);

    private static PayRouletteMgr PaidWheel(RealGame game)
    {
        // Stays null until the download's callback sets it, which is what the wait below ends on.
        Node? root = null;
        Ready(game).g_Creator.downloadDailyBonus(loaded => root = loaded);
        game.Until(() => root != null);
        var view = root!.Need<DailyBonusMgr>();
        view.initMember(view.destroySelf, view.destroySelf);
        var wheel = view.m_PayRouletteMgr;
        (wheel.Node.Active, wheel.m_iTestReward) = (true, PaidPrize);
        return wheel;
    }

    /// <summary>The keys are A and S for the tester, and D, F and G for the panel.</summary>
    private static void TryRelief(RealGame game)
    {
        game.EnterGame(223);
        Scenes.Current.Add<BankruptTester>(tester => tester.BetValue = 5_000);
    }

    /// <summary>
    /// Charges exactly the balance, so that nothing is left and GoBroke can wait for the bankrupt
    /// panel.
    /// </summary>
    private static void LoseAll(House.Account account) => account.Coins.TryCharge(account.Coins.Balance);

    private static void ShowRelief(RealGame game)
    {
        GoBroke(game);
        LobbyObject.m_goPanelBankrupt!.Active = false;
        // OpenBanner is itself the condition: it is tried again after each step until it returns
        // true.
        game.Until(LobbyObject.g_BankruptPacketParse.OpenBanner);
    }

    private static void GoBroke(RealGame game)
    {
        game.EnterGame(223);
        game.Until(() => LobbyObject.IsShowingBankrupt);
    }
}
