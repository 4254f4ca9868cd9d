/*
 * Holds the looks of the inbox's rows as fixed, shared values. An entry names its layout through
 * viewArranger, and InBoxItem reads picture, size, sprites, caption and switches from it. The
 * defaults are those of a gift to collect, and a layout states where it differs. The setters are
 * private, so a new look has to be added here.
 */
namespace Lobby.Inbox;

/// <summary>How a kind of entry dresses its row.</summary>
/// <param name="Picture">The sprite at the row's left; none for the logo of the entry's game.</param>
public sealed record UIArranger(Func<ItemData, string?> Picture, int Width, int Height)
{
    public static readonly UIArranger General = new(TaskPicture, 106, 106);
    public static readonly UIArranger Extra7DayCoin = new(_ => "task_days", 106, 106) { bHasTitle = false };
    /// <summary>
    /// No name means that the row shows the logo of the entry's game.
    /// </summary>
    public static readonly UIArranger GameMission = new(_ => null, 110, 100);
    public static readonly UIArranger MothersDayFood = new(_ => "icon_mothersday", 160, 85);
    /// <summary>
    /// Must stay above Discount: static fields are set in the order of the text, and Discount
    /// copies this one.
    /// </summary>
    public static readonly UIArranger Rank = new(_ => "icon_ranking", 130, 116);

    /// <summary>A discount begins to run when it is taken.</summary>
    public static readonly UIArranger Discount = Rank with { Caption = "啟用" };

    public static readonly UIArranger Ad = new(_ => "icon_ad", 163, 117)
    {
        sBackgroundSpriteName = "bg_video",
        sButtonName = "btn_watch",
        Caption = "觀看",
        bShowTimeBoard = false,
        bHasTitle = false,
    };

    /// <summary>
    /// The cast throws for anything but a ShopItemData, so no other entry may use this layout.
    /// </summary>
    public static readonly UIArranger Shop = new(item => ((ShopItemData)item).Picture, 163, 117)
    {
        sBackgroundSpriteName = "bg_buy",
        sButtonName = "btn_buy",
        Caption = "購買",
        bShowRejectButton = true,
        bShowTimeBoard = false,
        bHasTitle = false,
    };

    public string sBackgroundSpriteName { get; private init; } = "bg_coin_2";

    /// <summary>With "_1" at rest and "_2" pressed.</summary>
    public string sButtonName { get; private init; } = "btn_collect";

    public string Caption { get; private init; } = "領取";

    public bool bShowRejectButton { get; private init; }

    /// <summary>
    /// Just the state to begin with: InBoxItem shows the board of an ad while its wait lasts.
    /// </summary>
    public bool bShowTimeBoard { get; private init; } = true;

    public bool bHasTitle { get; private init; } = true;

    /// <summary>
    /// Gifts without a picture of their own fall back to the gift box.
    /// </summary>
    public static string TaskPicture(ItemData item) =>
        item.giftId switch
        {
            EGiftIndex.LevelUp => "task_level",
            EGiftIndex.Mission or EGiftIndex.GameMission => "task_mission",
            EGiftIndex.Tournament or EGiftIndex.TournamentCompensation => "task_tournament",
            EGiftIndex.ExtraDayCoin => "task_days",
            _ => "task_gift",
        };
}
