/*
 * Builds the help window as a detached, inactive node and hangs it below the parent once
 * everything is wired. Build lays out the frame, lets BuildPages set the pages side by side on one
 * strip, and adds a tab mark for each page, two arrows and a close button. These pieces are handed
 * to the book component T, which is returned; no click handler is bound here. Three layers keep
 * the order: the window at 15, the pages at 16 and the tabs at 17.
 */
using Engine;

namespace Public;

/// <summary>Builds the help of a game: a window with pages to pull aside.</summary>
public static class HelpScene
{
    /// <summary>The room that a page has around its node.</summary>
    public const int PageWidth = 900;
    public const int PageHeight = 430;

    private const int AboveThePanel = SlotPanelScene.Depth + 10;

    /// <summary>Where the window's middle lies: the game's upper bar stays free.</summary>
    private const int Middle = -32;

    /// <summary>Pages are shown larger than they are laid out.</summary>
    private const float Zoom = 1.11f;

    /// <typeparam name="T">The kind of book that the panel opens.</typeparam>
    public static T Build<T>(Node parent, IReadOnlyList<Action<Node>> pages, Func<string, Sound?>? findSound = null)
        where T : HelpBook, new()
    {
        var help = new Node("Help") { Active = false };
        help.Add<Panel>(layer => layer.Depth = AboveThePanel);
        UITextureWithBlackBG.Create(help).SetMaskAlphaValue(170);
        var window = help.AddNode("Window", 0, Middle);
        window.AddFrame(1160, 620).InLivery("window").Node.Add<HitArea>();
        var title = window.AddTitle("遊戲說明", 0, 282).Node.Parent!;
        title.Find("panel_title")!.Need<Sprite>().InLivery("ribbon");
        var (center, items) = BuildPages(help, pages);
        // the pages' window reaches down over them
        var row = help.AddNode("Tabs", 0, -290);
        row.Add<Panel>(layer => layer.Depth = AboveThePanel + 2);
        var tabs = new Sprite[pages.Count];
        // The row stays centred for any count: three pages give -34, 0 and 34, two give -17 and
        // 17.
        for (var i = 0; i < tabs.Length; i++)
            tabs[i] = row.AddSprite("tab00", (i - (tabs.Length - 1) / 2f) * 34);
        var left = AddArrow(help, "sign_left", -574);
        var right = AddArrow(help, "sign_right", 574);
        var close = help.AddButton("round_red", "", 558, 254);
        close.Node.AddSprite("sign_close", 0, 2);
        var book = help.Add<T>(b =>
        {
            (b.centerOnChild, b.pageItems, b.tabs) = (center, items, tabs);
            (b.btnLeft, b.btnRight, b.btnClose) = (left, right, close);
            (b.switchSound, b.closeSound) = (findSound?.Invoke("move"), findSound?.Invoke("close"));
        });
        help.Parent = parent;
        return book;
    }

    private static (CenterOnChild, List<Node>) BuildPages(Node help, IReadOnlyList<Action<Node>> pages)
    {
        // Only the pages are zoomed, and their clip with them: 960 by 460 becomes about 1066 by
        // 511. Its lower edge then lies near -297, past the tabs at -290, so the tabs need the
        // higher layer.
        var zoomed = help.AddNode("Zoomed", 0, Middle - 10);
        zoomed.LocalScale = new(Zoom, Zoom, 1);
        var window = zoomed.AddNode("Pages");
        window.Add<Panel>(panel =>
        {
            (panel.Depth, panel.Clipping, panel.Softness) = (AboveThePanel + 1, Clipping.Soft, new(18, 0));
            panel.BaseClip = Rect.Around(default, new(PageWidth + 60, PageHeight + 30));
        });
        window.Add<ScrollView>(view => (view.Movement, view.RestrictWithinPanel) = (Movement.Horizontal, false));
        var strip = window.AddNode("Strip");
        var items = new List<Node>();
        for (var i = 0; i < pages.Count; i++)
        {
            // The step of 960 equals the clip's width, so a page's neighbours lie outside the view
            // while it is centred: page 0 ends at 450, the clip at 480, and page 1 begins at 510.
            var page = strip.AddNode($"{i:00}", i * (PageWidth + 60));
            page.Add<HitArea>(area => area.Size = new(PageWidth, PageHeight));
            page.Add<DragScroll>();
            // The action runs once, during the build, on a node that already hangs in the strip.
            pages[i](page);
            items.Add(page);
        }
        return (strip.Add<CenterOnChild>(center => center.NextPageThreshold = 200), items);
    }

    private static Button AddArrow(Node help, string sign, float x)
    {
        var arrow = help.AddButton("round_blue", "", x, Middle);
        arrow.Node.AddSprite(sign, 0, 2);
        return arrow;
    }
}
