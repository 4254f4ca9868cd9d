/*
 * Builds the banner panel in code and wires its parts together. Build creates the hidden root, the
 * loading sign, the layouts and the close button; Model makes one layout with picture, clock and
 * animation, and takes its buttons from a callback. Item builds a button, and Form extends such a
 * button with the fields for the e-mail address. The links between components are set here, before
 * the panel is first opened.
 */
using Engine;
using Utility;

namespace Lobby.Banner;

/// <summary>Builds the panel of the banners with its three layouts: one button, three packs, and the e-mail form.</summary>
internal static class OffersScene
{
    /// <summary>Above the lobby's windows, below the daily bonus.</summary>
    private const int Depth = 138;
    private const int Width = 1040;
    private const int Height = 600;
    private const int RemainingText = 520058;

    public static BannerPanel Build(Node parent, PurchaseService purchases, EndGamePackagetParser addresses)
    {
        // Stays inactive until BannerPanel.Open, so that nothing shows or runs while the parts are
        // still being joined.
        var root = new Node(nameof(BannerPanel)) { Active = false };
        root.Add<Panel>(panel => panel.Depth = Depth);
        UITextureWithBlackBG.Create(root).SetMaskAlphaValue(190);
        var banners = root.Add<BannerPanel>();
        banners.m_PurchaseService = purchases;
        banners.m_OnlyShowFistBanner = [BannerData.EOpportunity.AfterLogin, BannerData.EOpportunity.ExitShop];
        banners.m_goLoading = root.AddNode("Loading");
        banners.m_goLoading.AddReward("icon_gift", 0, 20, 96);
        banners.m_lblLoadingProgress = banners.m_goLoading.AddLabel("", 0, -70, 28, TextStyle.Outlined);
        // The position is the iModelID of the banner table: 0 for one button, 1 for three packs, 2
        // for the form. A new layout belongs at the end, or existing banners would change theirs.
        banners.m_arrBannerModel =
        [
            Model(root, page => [Item<BannerItem>(page, purchases, 196, -196, 320)]),
            Model(
                root,
                page => [.. ((int[])[-300, 0, 300]).Select(x => Item<BannerItem>(page, purchases, x, -196, 240))]
            ),
            Model(root, page => [Form(page, purchases, addresses)]),
        ];
        banners.m_goCloseButton = root.AddRoundButton(
            "red",
            "close",
            Width / 2 - 44,
            Height / 2 - 84,
            68,
            banners.CloseBanner
        ).Node;
        // Back acts like the close button and may move on to the next banner. Close hides the
        // panel outright, without the steps that ClosePanel takes after the login.
        root.Add<Overlay>(overlay => (overlay.Back, overlay.Close) = (banners.CloseBanner, banners.Hide));
        root.Parent = parent;
        return banners;
    }

    private static BannerPanel.BannerModel Model(Node root, Func<Node, BannerItem[]> buildItems)
    {
        var page = root.AddNode("Model", 0, -16);
        // BannerMessageMgr.Show turns the page on when its picture has arrived, and HideModel
        // turns it off again.
        page.Active = false;
        // Plays whenever the page is enabled, so a following banner in the same layout opens with
        // it too.
        page.Add<ClipPlayer>(opening =>
            opening.Add(new Clip().Scale((0, 0.7f), (0.3f, 1, Ease.OutBack))).PlayWhenEnabled = true
        );
        var model = page.Add<BannerMessageMgr>();
        (model.m_iMaxWidth, model.m_iMaxHeight) = (Width, Height);
        page.AddRays(0, 0, 1300, "#ffcf5a55");
        model.m_ttCurrentBanner = page.AddNode("Picture").Add<Picture>();
        page.AddGlints(0, 20, Width - 140, Height - 160, 7);
        var clock = page.AddSprite("field", -400, 196, 160, 48).Node;
        clock.AddSprite("icon_clock", -70, 0, 48, 48);
        model.m_CountDownTimeShower = clock.Add<CountDownTimeShower>(time =>
        {
            time.m_lblTime = clock.AddLabel("", 12, 0, 24, TextStyle.Amount, 112);
            (time.format, time.DayFormat, time.DaysFormat) = (CountDownTimeShower.Format.DayOrTime, "{0} 天", "{0} 天");
        });
        model.bannerItems = buildItems(page);
        // Both clips find a button by its path, the item's name plus "/Breath", so these names
        // must match the nodes made in Item.
        var (still, breathing) = (new Clip(), new Clip().Looping());
        foreach (var item in model.bannerItems)
        {
            // Holds the scale at 1, so a button caught in mid-breath returns to its size when the
            // animation is switched off.
            still.On(item.Node.Name + "/Breath").Scale((0, 1));
            // Grows to 1.06 at 0.6 seconds and is back at 1 at 1.2, so the loop closes without a
            // jump.
            breathing.On(item.Node.Name + "/Breath").Scale((0, 1), (0.6f, 1.06f), (1.2f, 1));
        }
        // The same constant is used by BannerMessageMgr.Show to switch between the two states.
        const string breathes = BannerMessageMgr.m_sParameterNameOfAimatorBool;
        model.m_Animator = page.Add<Animator>(animator =>
            animator.Controller = new AnimatorController()
                .State("still", still)
                .State("breathing", breathing)
                .When(breathes, true, "still", "breathing")
                .When(breathes, false, "breathing", "still")
        );
        return new(model, bUsePanelCloseButton: true);
    }

    private static T Item<T>(Node page, PurchaseService purchases, float x, float y, int width)
        where T : BannerItem, new()
    {
        // The place is part of the name, which keeps the three packs apart as Item-300, Item0 and
        // Item300. Two items at the same x would share one animation path.
        var node = page.AddNode($"Item{x}", x, y);
        var item = node.Add<T>();
        // OnEnabled subscribes through this service, so it must be set before the page is first
        // enabled; the same goes for the form's parser.
        item.m_PurchaseService = purchases;
        item.coins = new(node, 0, 76, width / 7, width + 20);
        // The button hangs below a node of its own, so that the breathing scales it without the
        // amount, the lock or the check mark. ShowButton replaces the blank caption.
        item.m_btnButton = node.AddNode("Breath").AddTextButton("green", " ", 0, 0, item.DoClickAction, width, 84);
        item.m_lblButtonText = item.m_btnButton.Caption();
        item.m_goRemainAmountGroup = node.AddSprite("field", 0, -58, 180, 36).Node;
        item.m_goRemainAmountGroup.AddLabel(ZibUtility.GetSystemMsg(RemainingText), -36, 0, 17, TextStyle.Outlined, 80);
        item.m_lblRemainAmount = item.m_goRemainAmountGroup.AddLabel("", 44, 0, 18, TextStyle.Amount, 76);
        // Lock and check mark share the button's upper right corner, at x 146 for a width of 320
        // and 106 for 240. ShowButton lights at most one.
        item.m_goLock = node.AddSprite("icon_lock", width / 2 - 14, 12, 72, 72).Node;
        item.m_goComplete = node.AddSprite("round_green", width / 2 - 14, 12, 68, 68).Node;
        item.m_goComplete.AddSprite("sign_check", 0, 1, 38, 38);
        return item;
    }

    private static BannerItemEndGame Form(Node page, PurchaseService purchases, EndGamePackagetParser addresses)
    {
        var form = Item<BannerItemEndGame>(page, purchases, 196, -200, 240);
        var node = form.Node;
        form.parser = addresses;
        var facts = node.AddSprite("panel_inset", 0, 182, 484, 114).Node;
        AddFact(facts, 34, "停止販售").Text = ZibUtility.GetSystemMsg(25308);
        AddFact(facts, 0, "服務結束").Text = ZibUtility.GetSystemMsg(25310);
        form.userID = AddFact(facts, -34, "您的 ID");
        form.emailFiled = node.AddInput(ZibUtility.GetSystemMsg(520040), 0, 82);
        form.emailFiled.MaxLength = 254;
        // SetEditable switches this area together with the input. GetOrAdd takes the one that the
        // input may already have instead of adding a second.
        form.emailCollider = form.emailFiled.Node.GetOrAdd<HitArea>();
        // Lies exactly where the send button does, with the same size. SetEditable never shows
        // both.
        form.updateBtn = node.AddTextButton("blue", "修改", 0, 0, form.OnClickUpdateBtn, 240, 84).Node;
        return form;
    }

    /// <summary>
    /// Returns the right-hand label for the caller to fill. The two texts start 222 from the centre
    /// of a field 484 wide, which leaves a margin of 20 on either side.
    /// </summary>
    private static Label AddFact(Node facts, float y, string caption)
    {
        facts.AddLabel(caption, -222, y, 21, TextStyle.Outlined, align: Align.Left);
        return facts.AddLabel("", 222, y, 22, TextStyle.Amount, 320, Align.Right);
    }
}
