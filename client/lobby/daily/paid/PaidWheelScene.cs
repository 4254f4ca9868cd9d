/*
 * Assembles the offer, the result and the tips under one page and connects their buttons to the
 * components that act on them. Build creates PayRouletteMgr first, because the offer's purchase
 * button calls it, and then stores the pages in it. The pages start hidden, and
 * PayRouletteMgr.initMember has to run before one is shown, since it gives them their callbacks
 * and sounds.
 */
using Engine;
using Game.Tool;
using Jux;
using Utility;
using static Lobby.DailyBonus.DailyScene;

namespace Lobby.DailyBonus;

/// <summary>Builds the pages of the paid wheel, which stands on a stage at night.</summary>
internal static class PaidWheelScene
{
    public static PayRouletteMgr Build(Node root)
    {
        var page = AddPage(root, "Paid", Depth + 2);
        var paid = page.Add<PayRouletteMgr>();
        paid.m_taFinishedAni = FadeOut(page, 0.5f);
        paid.m_RoulettePage = BuildOffer(page.AddNode("Offer"), paid);
        paid.m_ResultPage = BuildResult(page);
        // the stage would hide the wallet that the coins fly to
        paid.m_ResultPage.m_btnGet.Click.Add(() => paid.m_RoulettePage.Node.Active = false);
        paid.m_TipsPage = BuildTips(page);
        return paid;
    }

    private static RoulettePage BuildOffer(Node node, PayRouletteMgr paid)
    {
        // RoulettePage.bDisplayPage reads this flag, so a page left active would make
        // PayRouletteMgr refuse a purchase that arrives before the offer was opened.
        node.Active = false;
        AddSky(node, "paid_stage");
        var page = node.Add<RoulettePage>();
        // Only Content zooms; the sky hangs on the page's own node and keeps its size.
        var content = node.AddNode("Content");
        page.m_tsShowPageAni = Zoom(content, 0.3f, 1);
        // The stand, lamps and pointer hang here too, so hiding m_tfRoulette hides the whole wheel
        // and not just its table.
        var place = page.m_tfRoulette = content.AddNode("Wheel", -250, -40);
        (var table, page.m_RoulettePointAni, page.m_WheelLightMgr, page.m_taFrameShine) = WheelScene.Build(
            place,
            "paid",
            DailyPrize.Amounts(ZibUtility.GetSystemMsg(DailyPrize.PaidWheelText))
        );
        // The component sits on the standing part but is given the table to turn.
        // RoulettePage.initMember reads the count and duration set below, so they must be in place
        // before it runs.
        page.m_RouletteAni = place.Add<RouletteAni>(turn =>
            (turn.m_tfTable, turn.m_curveRotaryRate, turn.m_bNeedOffset) = (table, Spin, true)
        );
        (page.m_iExtraRotaryCount, page.m_fRotaryDuration) = (5, 6);
        content.AddSprite("plinth", 340, -196, atlas: Art);
        content.AddReward("prize_chest", 340, -10, 250);
        content.AddSprite("paid_title", 340, 190, atlas: Art);
        // Read once, while the page is built; for an unknown product the caption merely lacks its
        // price.
        var price = Utility.ZibUtility.m_ProductDataManager.GetProductData(PayRouletteMgr.PRODUCT_ID)?.PriceText;
        page.m_btnPurchase = content.AddTextButton(
            "green",
            $"{price} 轉一次",
            340,
            -200,
            paid.onPressDownPurchase,
            320,
            88
        );
        // Kept apart from the button, so that the text can go while the button stays.
        page.m_tfPurchaseBtnText = page.m_btnPurchase.Caption().Node;
        // Lies on the button's spot and is a little larger, 336 by 92 against 320 by 88, so it
        // covers the button.
        page.goodLuck = content.AddSprite("btn_gold", 340, -200, 336, 92).Node;
        page.goodLuck.AddLabel("祝您好運！", 0, 1, 44, TextStyle.Title);
        // Leads to the tips page; it does not close the offer itself.
        page.m_btnClose = AddClose(content, 580, 300, page.onPressDownClose);
        return page;
    }

    private static ResultPage BuildResult(Node parent)
    {
        var (node, plaque, number) = AddPlaque(parent, "Result", "word_won", "prize_chest");
        var page = node.Add<ResultPage>();
        (page.m_tsShowPageAni, page.m_CSpriteNumber) = (Zoom(plaque, 0.2f, 1), number);
        page.m_btnGet = plaque.AddButton("btn_green", "領取", 0, -216, 260, 84);
        page.m_btnGet.Click.Add(page.onPressDownGet);
        return page;
    }

    private static TipsPage BuildTips(Node parent)
    {
        var (node, plaque, number) = AddPlaque(parent, "Tips", "word_highest", "prize_bag");
        var page = node.Add<TipsPage>();
        (page.m_tsShowPageAni, page.m_CSpriteNumber) = (Zoom(plaque, 0.2f, 1), number);
        // The order of the positions is the order of lighting, so the sparkle jumps about. At 0.3
        // seconds lit and 0.1 dark, a round of four takes 1.6 seconds. The array may not be empty,
        // as the chaser indexes it at once.
        plaque.Add<CrossShineAni>(chaser =>
            chaser.m_wgArrLight = [
                .. ((int[])[-210, 70, -70, 210]).Select(x => plaque.AddLight("sparkle", x, -84, 130, "#ffffff")),
            ]
        );
        AddClose(plaque, 330, 120, page.onPressDownClose);
        return page;
    }

    /// <summary>
    /// Common base of result and tips: a darkened page that starts hidden, with a plaque on it that
    /// the caller zooms by itself. The number shows 0 until the page's component sets it.
    /// </summary>
    private static (Node Page, Node Plaque, AbstractSpriteNumber Number) AddPlaque(
        Node parent,
        string name,
        string word,
        string prize
    )
    {
        var page = parent.AddNode(name);
        page.Active = false;
        UITextureWithBlackBG.Create(page).SetMaskAlphaValue(150);
        var plaque = page.AddNode("Plaque", 0, -10);
        plaque.AddRays(0, 0, 1100);
        plaque.AddSprite("paid_plaque", 0, -40, atlas: Art);
        plaque.AddReward(prize, 0, 170, 240);
        plaque.AddSprite(word, 0, 10, atlas: Art);
        return (page, plaque, plaque.AddNumber("0", 0, -104, 92));
    }

    private static Node AddClose(Node parent, float x, float y, Action onClick) =>
        parent.AddRoundButton("red", "close", x, y, 68, onClick).Node;
}
