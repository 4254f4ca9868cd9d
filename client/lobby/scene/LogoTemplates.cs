/*
 * Holds the three templates from which the hall's logos are copied: a pair of small ones, a large
 * one and a tournament. The pair and the large one share BuildStandard, and all of them take their
 * base from AddPicture. The code builds every mark a logo may need and stores it in the fields of
 * the item component, which decides what is shown. Game pictures get only a size here, not a name.
 */
using Engine;

namespace Lobby;

/// <summary>The logos of the hall, as often as there are games.</summary>
internal static class LogoTemplates
{
    /// <summary>
    /// Two of these at 130 above and below the middle reach from -255 to 255, which is LargeHeight,
    /// with a gap of 10 between them. Change the three numbers together.
    /// </summary>
    private const int SmallSize = 250;
    private const int LargeWidth = 348;
    private const int LargeHeight = 510;

    /// <summary>A pair is as high as a large logo.</summary>
    private const int PairOffset = 130;

    /// <summary>Closed games stay good to look at, but step back.</summary>
    private static readonly Color Dimmed = Color.FromHex("#aaa2c4");

    /// <summary>
    /// The item components sit on the two children and not on the column, so whoever fills a copy
    /// has to look below its root.
    /// </summary>
    public static readonly Template TwoSmall = new(() =>
    {
        var column = new Node("TwoLogos");
        // a picture without a name: the room that the column takes
        column.Add<Sprite>(room => room.SetSize(SmallSize, LargeHeight));
        BuildStandard(column.AddNode("Upper", 0, PairOffset), SmallSize, SmallSize);
        BuildStandard(column.AddNode("Lower", 0, -PairOffset), SmallSize, SmallSize);
        return column;
    });

    /// <summary>
    /// Here the item component is on the root itself, unlike in the pair.
    /// </summary>
    public static readonly Template Large = new(() => BuildStandard(new Node("LargeLogo"), LargeWidth, LargeHeight));

    public static readonly Template Tournament = new(() =>
    {
        var node = new Node("TournamentLogo");
        var picture = AddPicture(node, LargeWidth, LargeHeight);
        node.Add<TournamentLogoItem>(item =>
        {
            (item.m_spLogo, item.closeColor) = (picture, Dimmed);
            item.m_goClose = node.AddSprite("badge_soon", -LargeWidth / 2 + 50, LargeHeight / 2 - 18).Node;
            item.prizeObject = node.AddSprite("ribbon_red", 0, 186, 290, 56).Node;
            item.prizeObject.AddLabel("總獎金", -82, 2, 18, TextStyle.Outlined);
            item.prize = item.prizeObject.AddLabel("", 32, 2, 28, TextStyle.Amount, 160);
            item.countDownTimeObject = node.AddSprite("panel_dark", 0, -84, 230, 60).Node;
            item.countDownTimeObject.AddSprite("icon_clock", -84, 0, 34, 34);
            // The clock sits on the board that it writes to, and its end is linked to the item of
            // the same copy, so each logo runs out by itself.
            item.countDownTimeShower = item.countDownTimeObject.Add<CountDownTimeShower>(clock =>
            {
                clock.m_lblTime = item.countDownTimeObject.AddLabel("", 16, 0, 26, TextStyle.Amount);
                clock.onTimeUp.Add(item.OnCountDownTimeEnd);
            });
        });
        return node;
    });

    /// <summary>
    /// Offsets are counted from the upper corners, so one method serves both sizes: the left badge
    /// lies at (-75, 107) on a small logo and at (-124, 237) on a large one.
    /// </summary>
    private static Node BuildStandard(Node node, int width, int height)
    {
        var (right, top) = (width / 2f, height / 2f);
        var picture = AddPicture(node, width, height);
        node.Add<StanderdGameLogoItem>(item =>
        {
            (item.m_spLogo, item.closeColor) = (picture, Dimmed);
            // This badge and the next two share one place and none is hidden here, so the item has
            // to keep them from covering each other.
            item.m_goClose = node.AddSprite("badge_soon", 50 - right, top - 18).Node;
            item.m_goNew = AddTag(node, "badge_new", 50 - right, top - 18);
            item.m_goPop = AddTag(node, "badge_hot", 50 - right, top - 18);
            item.m_goActivity = node.AddSprite("badge_red", 44 - right, top - 74, 62, 62).Node.Beating();
            item.m_goActivity.AddSprite("icon_party", 0, 1, 42, 42);
            // Starts hidden, unlike the other marks here, and stays so until something activates
            // it.
            item.m_goActivity.Active = false;
            item.m_spDownloadState = node.AddSprite("btn_download_1", right - 32, top - 32, atlas: LobbyScene.Art);

            item.m_goComingSoon = node.AddSprite("panel_dark", 0, 0, 180, 52).Node;
            item.m_goComingSoon.AddSprite("icon_clock", -64, 0, 32, 32);
            item.m_lbTime = item.m_goComingSoon.AddLabel("", 16, 0, 22, TextStyle.Outlined, 120);

            item.m_goRestrict = node.AddSprite("bar_money", right - 60, top - 24, 150, 46).Node;
            // Shrinks the plate with all that is on it, from 150 to 126 wide. The places of its
            // children below are in the size before that.
            item.m_goRestrict.LocalScale = new(0.84f, 0.84f, 1);
            item.m_goRestrict.AddSprite("icon_lock", -62, 3, 54, 54);
            item.m_goRestrict.AddLabel("等級", -12, 1, 19, TextStyle.Outlined);
            item.m_lbRestrictLevel = item.m_goRestrict.AddLabel("", 36, 1, 26, TextStyle.Gold, 52);

            // The bar's middle lies on the logo's lower edge, so half of it hangs below. It is 230
            // wide on a small logo and 328 on a large one.
            AddProgress(item, width - 20, -height / 2);
        });
        return node;
    }

    /// <summary>
    /// Sizes the sprite at once, since without a picture it has no size to take over. Button and
    /// DragScroll share its node, so a logo can be pressed and can also be used to drag the hall.
    /// </summary>
    private static Sprite AddPicture(Node node, int width, int height)
    {
        var picture = node.Add<Sprite>(sprite => sprite.SetSize(width, height));
        // the hall's lamps shine on it from above
        node.AddLight("glow", 0, height / 2 - 24, width, "#ffd08a90").SetSize(width + 40, 190);
        node.Add<Button>();
        node.Add<DragScroll>();
        return picture;
    }

    private static Node AddTag(Node node, string sprite, float x, float y) =>
        node.AddSprite(sprite, x, y).Node.Beating();

    /// <summary>Along the lower edge, where it hides neither a face nor the name.</summary>
    private static void AddProgress(StanderdGameLogoItem item, int width, int y)
    {
        var bar = item.Node.AddNode("Progress", 0, y);
        var track = bar.AddSprite("progress_back", 0, 0, width, 22);
        // Leaves a rim of 3 on each side of the track; the slider drives this sprite.
        var fill = track.Node.AddSprite("progress_green", 0, 0, width - 6, 16);
        item.m_spLight = track.Node.AddSprite("flare", 0, 0);
        item.m_spLight.Material = Material.Additive;
        // The 80 taken off keeps the text clear of the cancel button: at a width of 230 the label
        // ends at 75 and the button begins at 87.
        item.m_goDownloadLabel = bar.AddLabel("", 0, 0, 17, TextStyle.Outlined, width - 80);
        item.m_sdDownloadProgress = bar.Add<Slider>(slider => slider.Foreground = fill);
        var cancel = bar.AddRoundButton("red", "close", width / 2 - 12, 0, 32);
        cancel.Click.Add(item.CancelDownload);
    }
}
