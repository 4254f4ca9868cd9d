/*
 * Puts together the node tree of one shop card and hands its parts to the ProductItem on the root
 * node. Nothing here knows a product: sprites and labels that depend on one start empty, and
 * ProductItem.SetData fills them. The folding "More" page is driven by an animator whose clips
 * call back into the same ProductItem, so node names, trigger names and callbacks have to match
 * between the two classes.
 */
using Engine;
using static Lobby.ShopScene;
using static ProductData;

namespace Lobby;

/// <summary>Builds one card of the shop.</summary>
internal static class ProductCardScene
{
    /// <summary>
    /// Extras whose page is a fixed picture and text. Card packs and special items are missing here
    /// because they use the two sprites at the end of BuildMorePanel.
    /// </summary>
    private static readonly Dictionary<SpecialFeature, (string Icon, string Text)> Extras = new()
    {
        [SpecialFeature.押注5折12小時] = ("buy_discount00", "押注半價\n12 小時"),
        [SpecialFeature.押注8折20小時] = ("buy_discount01", "押注八折\n20 小時"),
        [SpecialFeature.押注8折12小時] = ("buy_discount01_2", "押注八折\n12 小時"),
        [SpecialFeature.額外金幣7天] = ("buy_7day", "連續七天\n天天送金幣"),
        [SpecialFeature.經驗加倍8小時] = ("buy_8hr", "經驗加倍\n8 小時"),
        [SpecialFeature.經驗加倍24小時] = ("buy_24hr", "經驗加倍\n24 小時"),
    };

    /// <summary>
    /// A click leads from closed to open, and the next from open through closing back to closed.
    /// The button's picture follows the states: it turns to "see_less" as opening starts, and back
    /// to "see_more" only once the 0.12 seconds of closing are over. The clips find the page by the
    /// name "More", so BuildMorePanel must use that name.
    /// </summary>
    private static readonly AnimatorController MorePanel = new AnimatorController()
        .State(
            "closed",
            new Clip().On("More").ScaleY((0, 0)).At<ProductItem>(0, card => card.OnCloseMorePanel()),
            ProductItem.resetTriggerName
        )
        .State(
            "open",
            new Clip()
                .On("More")
                .ScaleY((0, 0), (0.2f, 1, Ease.OutBack))
                .At<ProductItem>(0, card => card.OnOpenMorePanel())
        )
        .State("closing", new Clip().On("More").ScaleY((0, 1), (0.12f, 0)), then: "closed")
        .On(ProductItem.switchTriggerName, "closed", "open")
        .On(ProductItem.switchTriggerName, "open", "closing");

    public static Node Build()
    {
        var node = new Node(nameof(ProductItem));
        // Added first, because each helper below stores its parts in it or hooks up its click
        // methods.
        var card = node.Add<ProductItem>();
        // The buy button gets a DragScroll too, since it covers part of the card and a drag may
        // begin on either.
        node.AddSprite("buy_card", atlas: Art).Node.Add<DragScroll>();
        BuildPicture(card, node);
        BuildCoins(card, node);
        BuildButtons(card, node);
        BuildMorePanel(card, node);
        card.extraInfoBox = BuildPage(node, "Info");
        card.extraInfoContent = AddText(card.extraInfoBox, "", 0, 20, 160);
        card.extraInfoBtn = node.AddRoundButton("blue", "info", 82, 166, 48, card.OnClickExtraInfoButton).Node;
        return node;
    }

    private static void BuildPicture(ProductItem card, Node node)
    {
        card.normalIcon = node.AddSprite("buy_coins00", 0, 66, atlas: Art);
        // Each card draws its own figure, so the pictures in a row don't bob in step.
        card.normalIcon.Node.Bobbing(6, Maths.RandomFloat(1.2f, 1.8f));
        card.limitedIcon = node.AddSprite("buy_limited", 0, 66, atlas: Art).Node.Beating(1.06f);
        card.activityIcon = node.AddSprite("", -72, 10, atlas: Art);
        card.popularTag = node.AddSprite("", -26, 172, atlas: Art);
        card.moreTag = node.AddSprite("", 76, 142, 80, 80, Art);
        card.moreTag.Node.Beating(1.08f);
        card.remainAmount = node.AddLabel("", 0, -22, 22, TextStyle.Outlined, 120);
    }

    private static void BuildCoins(ProductItem card, Node node)
    {
        var coins = node.AddNode("Coins", 0, -76);
        // One amount to a line, 29 apart. ProductItem repositions the grid after it shows or hides
        // the old amount.
        card.coinGrid = coins.Add<Grid>(grid => (grid.PerLine, grid.CellHeight, grid.Pivot) = (1, 29, Pivot.Center));
        card.coinAmount = coins.AddLabel("", 0, 0, 32, TextStyle.Amount, 188);
        card.originCoinAmount = coins.AddLabel("", 0, 0, 20, TextStyle.Plain, 188);
        card.originCoinAmount.Color = Color.FromHex("#ffe9c8");
    }

    private static void BuildButtons(ProductItem card, Node node)
    {
        var button = node.AddButton("btn_green", "", 0, -150, 184, 72);
        button.Click.Add(card.OnClickBuyButton);
        button.Node.Add<DragScroll>();
        // With a single button in the array, the choice by chance in SetData has only this one to
        // pick.
        card.buyButtons = [button.Node];
        // The price hangs on the card and not on the button, so it doesn't depend on which button
        // is shown.
        card.price = node.AddLabel("", 0, -148, 30, TextStyle.Outlined, 140);
    }

    private static void BuildMorePanel(ProductItem card, Node node)
    {
        var page = BuildPage(node, "More");
        foreach (var (feature, (icon, text)) in Extras)
        {
            // Filed under its feature, so that ShowExtra can turn on the one page that fits the
            // product.
            var content = card.contents[feature] = page.AddNode(feature.ToString());
            content.AddSprite(icon, 0, 40, 96, 96, Art);
            AddText(content, text, -44, 24, 70);
        }
        card.activitySpecialSaleContent = page.AddSprite("", atlas: Art);
        card.cardPackContent = page.AddSprite("", atlas: Art);
        // The animator sits on the card's root, where the ProductItem is that its clips call and
        // from where "More" is a child.
        card.morePanelAnimation = node.Add<Animator>(animator => animator.Controller = MorePanel);
        var button = node.AddSprite("see_more", -76, -14, atlas: Art).Node;
        card.seeMoreButton = button.Add<Button>(more => more.Click.Add(card.OnClickSeeMoreButton));
    }

    /// <summary>A dark page over the card's picture.</summary>
    private static Node BuildPage(Node card, string name)
    {
        // Lies at the same place as the product's picture, which it covers when shown.
        var page = card.AddNode(name, 0, 66);
        page.AddSprite("field_focus", 0, 0, 196, 204);
        return page;
    }

    private static Label AddText(Node page, string text, float y, int size, int height)
    {
        var label = page.AddLabel(text, 0, y, size, TextStyle.Outlined, 168);
        // The height is fixed after creation, so that a text of any length gets the same box.
        label.Height = height;
        return label;
    }
}
