/*
 * Builds the shop window's node tree and hands its pieces to the ShopPanel component through that
 * component's fields. Build makes the popup, fills its body with background, card row and loading
 * parts, then adds a Front node whose panel lies above the row. BuildRow and BuildBonus set up
 * their own share of the panel's fields. The root is returned inactive and both entrance tweens
 * are disabled, so nothing shows or slides until they are switched on.
 */
using System.Numerics;
using Engine;
using Public;

namespace Lobby;

/// <summary>Builds the shop's window: a treasure hall with the row of cards in it.</summary>
internal static class ShopScene
{
    public const string Art = "shoppanel";

    private const int Width = 1180;
    private const int Height = 590;
    private const int RowWidth = Width - 76;

    public static Node Build()
    {
        var window = Popup.Build(nameof(ShopPanel), "", Width, Height, Tone.Red);
        // The popup's own title plate is hidden because the shop puts its own title sprite on
        // Front.
        window.Node.Active = window.Title.Node.Parent!.Active = false;
        // The popup's depth is the base for the layers: the row takes depth + 1 and Front depth +
        // 2, so title, bonus and mask cover the cards.
        var (body, depth) = (window.Body, window.Node.Need<Panel>().Depth);
        var shop = window.Node.Add<ShopPanel>();
        shop.background = body.AddSprite("buy_bg", 0, 0, Width - 68, Height - 68, Art);
        body.AddGlints(0, 0, RowWidth, Height - 100, 5);
        BuildRow(shop, body.AddNode("Row", 0, 4), depth + 1);
        shop.m_goLoadingMask = body.AddNode("Loading");
        shop.m_goLoadingMask.AddReward("icon_coin", 0, 0, 96);
        shop.m_lblErrorMessage = body.AddLabel("", 0, 0, 36, TextStyle.Outlined, 900);

        var front = body.AddNode("Front");
        front.Add<Panel>(panel => panel.Depth = depth + 2);
        // Moved out of the popup so that the button belongs to the panel above the row.
        window.CloseButton.Node.Parent = front;
        shop.title = front.AddSprite("buyI_tital00", 0, Height / 2 - 22, atlas: Art);
        // Slide takes the current position as its end, so the sprite must be placed first: it
        // rests at 590 / 2 - 22 = 273 and starts from 673.
        shop.titleEnterAnimation = Slide(shop.title.Node, new(0, 400, 0));
        shop.titleEnterAnimation.Finished.Add(shop.OnTitleEnterFinish);
        BuildBonus(shop, front.AddNode("Bonus", 0, 34 - Height / 2));
        shop.canNotClickMask = front.AddNode("Mask");
        shop.canNotClickMask.AddSprite("", 0, 0, RowWidth, 430).Node.Add<HitArea>();
        // Without the bundle or its json, styleSetting keeps the value it had; a setting that
        // reads as null becomes a default one.
        if (AssetMgr.Instance.Bundles.Find(Art) is { } bundle && bundle.Content.Has(Art + ".json"))
            shop.styleSetting = bundle.ReadMainAsset<ShopStyleSetting>() ?? new();
        return window.Node;
    }

    private static void BuildRow(ShopPanel shop, Node place, int depth)
    {
        var view = place.AddNode("View");
        view.Add<Panel>(panel =>
        {
            (panel.Depth, panel.Clipping, panel.Softness) = (depth, Clipping.Soft, new(6, 0));
            panel.BaseClip = Rect.Around(Vector2.Zero, new(RowWidth, 480));
        });
        shop.m_ScrollView = view.Add<ScrollView>(scroll =>
            (scroll.Movement, scroll.ContentOrigin) = (Movement.Horizontal, Pivot.Left)
        );
        // Cells 228 apart shrink by the 0.88 scale to about 200.6, so the 1104 wide row holds
        // about 5.5 cards.
        shop.m_gridProduct = view.AddNode("Cards")
            .Add<Grid>(grid => (grid.CellWidth, grid.Pivot) = (228, Pivot.Center));
        // five whole cards and a part of the sixth, which tells that there are more
        shop.m_gridProduct.Node.LocalScale = new(0.88f, 0.88f, 1);
        shop.m_goCoinProductItemTemplate = new(ProductCardScene.Build);
        shop.animationCurve = new(new(0, 0), new(0.9f, 1, Ease.OutCubic));
    }

    private static void BuildBonus(ShopPanel shop, Node place)
    {
        var button = place.AddButton("btn_green", "", 0, 0, 400, 76);
        button.Click.Add(shop.OnClickCollectBonus);
        button.Node.AddLabel("免費領取", -72, 2, 26, TextStyle.Outlined);
        shop.collectBonusAmount = button.Node.AddLabel("", 84, 2, 32, TextStyle.Amount, 180);
        button.Node.AddRays(-190, 8, 170);
        shop.giftIcon = button.Node.AddSprite("daily_gift00", -190, 8, 104, 104, Art);
        shop.giftIcon.Node.Swaying(7, 0.5f);
        // The whole place slides, not the button alone, so every part of the bonus travels
        // together, from -661 up to -261.
        shop.bonusEnterAnimation = Slide(place, new(0, -400, 0));
    }

    /// <summary>
    /// The offset is relative to where the node stands at the time of the call; moving the node
    /// later does not change the tween.
    /// </summary>
    private static TweenPosition Slide(Node node, Vector3 from) =>
        node.Add<TweenPosition>(slide =>
        {
            (slide.From, slide.To) = (node.LocalPosition + from, node.LocalPosition);
            (slide.Duration, slide.Curve, slide.Enabled) = (0.7f, Curve.Of(Ease.OutCubic), false);
        });
}
