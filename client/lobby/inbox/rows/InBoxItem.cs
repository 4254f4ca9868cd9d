/*
 * Draws one entry of the inbox and sends the player's choice on to the inbox. Build makes the
 * parts once; Show then fills them anew for whichever entry the row has to carry, so it must reset
 * what the entry before has left. Show goes through Arrange for the fixed looks and ends in
 * TimeCount, which lays the state of the clock over them. OnUpdate calls TimeCount again as whole
 * seconds pass.
 */
using Engine;
using Utility;

namespace Lobby.Inbox;

/// <summary>A row of the inbox, which shows one entry after the other as the list scrolls, and counts its time down.</summary>
public sealed class InBoxItem : Component
{
    public const int Height = 126;

    private const int ButtonX = 404;
    private const string ButtonRed = "_r";
    private const string ButtonYello = "_y";

    private Sprite m_spBackground = null!;
    private Sprite picture = null!;
    private Sprite reward = null!;
    private Label m_lbTitle = null!;
    private Label m_lbContent = null!;
    private Label m_lbMaxContent = null!;
    private Label m_lbTime = null!;
    private Label amount = null!;
    private Label DiscountLabel = null!;
    private Button m_btnButton = null!;
    private Node m_goRejectButton = null!;
    private Node m_goTimeBoard = null!;
    private Node ShopInfoBtn = null!;
    private InBoxPacketParse inbox = null!;
    private ItemData? item;
    /// <summary>
    /// Whole seconds until the entry's EndTime; 0 for an offer of the shop, which keeps OnUpdate
    /// from counting.
    /// </summary>
    private int secondsLeft;
    /// <summary>
    /// The part of a second that has passed but has not yet been taken off secondsLeft.
    /// </summary>
    private float sinceSecond;

    public static Node Build()
    {
        var node = new Node(nameof(InBoxItem));
        node.Add<InBoxItem>().BuildParts(node);
        return node;
    }

    public void Show(ItemData entry, InBoxPacketParse owner)
    {
        (item, inbox) = (entry, owner);
        // Needs item, which is set just before, and must precede TimeCount, whose button colour
        // and board would otherwise be overwritten.
        Arrange(entry.viewArranger);
        (m_lbTitle.Text, m_lbTime.Text) = (entry.title, entry.timeText);
        // Both labels get the text, and Arrange enables one of them: the small one below a title,
        // or the larger one alone.
        m_lbContent.Text = m_lbMaxContent.Text = entry.infoContent;
        (reward.SpriteName, amount.Text) = (entry.RewardSprite, entry.AmountText);
        DiscountLabel.Text = entry.rewardType == ERewardType.Bet ? $"{entry.discoundPersen:00}" : "";
        ShopInfoBtn.Active = entry is ShopItemData { ShopItemInfo: not null };
        (secondsLeft, sinceSecond) = (entry is ShopItemData ? 0 : inbox.SecondsUntil(entry.EndTime), 0);
        // Called at once, so that clock and button are right before the first second has passed.
        TimeCount();
    }

    protected override void OnUpdate()
    {
        if (secondsLeft < 1 || (sinceSecond += Time.RealDelta) < 1)
            return;
        // A slow frame loses nothing: after 2.3 seconds 2 are taken off and 0.3 are kept for the
        // next time.
        var passed = (int)sinceSecond;
        (secondsLeft, sinceSecond) = (secondsLeft - passed, sinceSecond - passed);
        TimeCount();
    }

    private void Arrange(UIArranger layout)
    {
        m_spBackground.SpriteName = layout.sBackgroundSpriteName;
        // The row may have carried a game's logo before, so the atlas is set again together with
        // the name.
        if (layout.Picture(item!) is { } name)
            (picture.Atlas, picture.SpriteName) = (m_spBackground.Atlas, name);
        else
            AtlasRegisterManager.RegisterGameLogoAtlas(item!.gameId, false, picture);
        picture.SetSize(layout.Width, layout.Height);
        m_lbTitle.Enabled = m_lbContent.Enabled = layout.bHasTitle;
        (m_lbMaxContent.Enabled, m_goRejectButton.Active) = (!layout.bHasTitle, layout.bShowRejectButton);
        (m_btnButton.Interactable, m_btnButton.Caption().Text) = (true, layout.Caption);
        // Takes away the red or yellow of the entry before; TimeCount colours the button again if
        // this one is near its end.
        SetButtonSpriteColor("");
        ShowTimeBoard(layout.bShowTimeBoard);
    }

    /// <summary>
    /// What the time means depends on the entry. For an ad it is the wait until it may be watched,
    /// so the button is locked and the clock shown until it has run out. An offer of the shop has
    /// no clock. For the others it is the time left to collect.
    /// </summary>
    private void TimeCount()
    {
        var left = TimeSpan.FromSeconds(secondsLeft);
        var clock = $"{left.Hours:D2}:{left.Minutes:D2}:{left.Seconds:D2}";
        if (item is AdItemData)
        {
            (m_btnButton.Interactable, m_lbTime.Text) = (secondsLeft < 1, clock);
            ShowTimeBoard(secondsLeft >= 1);
        }
        else if (item is ShopItemData)
            return;
        else if (secondsLeft < 0)
            inbox.Refetch();
        else if (left.Days == 0)
        {
            // With less than a day left, as at 86399 seconds, the clock 23:59:59 replaces the
            // entry's own time text. From one day up to two, as at 90000 seconds, just the button
            // turns yellow and the text stays.
            SetButtonSpriteColor(ButtonRed);
            m_lbTime.Text = $"[FF9B92]{clock}[-]";
        }
        else if (left.Days == 1)
            SetButtonSpriteColor(ButtonYello);
    }

    /// <summary>
    /// The button moves up by 12 to make room for the board below it, and back to the middle
    /// without one.
    /// </summary>
    private void ShowTimeBoard(bool shown) =>
        (m_goTimeBoard.Active, m_btnButton.Node.LocalPosition) = (shown, new(ButtonX, shown ? 12 : 0, 0));

    private void SetButtonSpriteColor(string suffix)
    {
        var name = item!.viewArranger.sButtonName;
        // The suffix follows the state: "btn_collect" with "_r" gives "btn_collect_1_r" at rest
        // and "btn_collect_2_r" pressed.
        m_btnButton.SetSprites($"{name}_1{suffix}", pressed: $"{name}_2{suffix}", disabled: "btn_waiting");
    }

    private void Choose(bool accepted)
    {
        // the next entry may move up into this row: it opens anew, so that a double click chooses one only
        Node.Active = false;
        Node.Active = true;
        inbox.Window.SetLoadingActive(true);
        inbox.OnChooseItem(item!, accepted);
    }

    /// <summary>
    /// The cast and the text hold because Show activates this button just for an offer that has
    /// such a text.
    /// </summary>
    private void ShowInfo() => UIMsgBox.Show(EMessageType.NORMAL, ((ShopItemData)item!).ShopItemInfo!);

    private void BuildParts(Node row)
    {
        const string art = InBoxScene.Art;
        m_spBackground = row.AddSprite("bg_coin_2", 0, 0, InBoxScene.ListWidth - 6, Height - 4, art);
        m_spBackground.Node.Add<DragScroll>();
        row.AddSprite("row_light", -404, 0, 190, Height - 16, art).Material = Material.Additive;
        picture = row.AddSprite("task_gift", -404, 0, atlas: art);
        m_lbTitle = row.AddLabel("", -312, 20, 28, TextStyle.Gold, 360, Align.Left);
        m_lbContent = row.AddLabel("", -312, -20, 22, TextStyle.Outlined, 360, Align.Left);
        m_lbMaxContent = row.AddLabel("", -312, 0, 26, TextStyle.Outlined, 360, Align.Left);
        row.AddSprite("panel_inset", 190, 0, 246, 62);
        reward = row.AddSprite("reward_coin", 92, 0, 66, 66, art);
        DiscountLabel = reward.Node.AddLabel("", 0, 9, 24, TextStyle.Amount);
        amount = row.AddLabel("", 214, 0, 32, TextStyle.Amount, 176);
        m_btnButton = row.AddTextButton("green", "領取", ButtonX, 12, () => Choose(true), 156, 68);
        m_btnButton.Node.Name = "Choose";
        // The names that SetButtonSpriteColor builds are looked up in the inbox's atlas, so the
        // button has to use that one.
        m_btnButton.Node.Need<Sprite>().Atlas = m_spBackground.Atlas;
        m_btnButton.SetSprites("btn_collect_1");
        m_goTimeBoard = row.AddNode("Time", ButtonX, -36);
        m_lbTime = m_goTimeBoard.AddLabel("", 0, 0, 18, TextStyle.Outlined, 150);
        m_goRejectButton = row.AddRoundButton("red", "close", -474, 38, 38, () => Choose(false)).Node;
        ShopInfoBtn = row.AddRoundButton("blue", "info", -474, -38, 38, ShowInfo).Node;
    }
}
