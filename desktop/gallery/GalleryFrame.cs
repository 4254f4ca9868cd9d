/*
 * Holds the gallery together: a scrolling list of page buttons on the left and a clipped stage
 * where one page lives at a time. Clicks on a row go straight to Open; the arrow keys go through
 * TurnBy, which also scrolls the list along. Open destroys the old page, has the new one built
 * under a fresh node and slides it in. The list and stage must exist before the first page is
 * opened, which is why OnCreated does that last.
 */
using Engine;

namespace Desktop;

/// <summary>The gallery's walls: the list of pages, and the page that is open.</summary>
internal sealed class GalleryFrame : Component
{
    private const int RowHeight = 52;
    /// <summary>
    /// In the order of Gallery.Pages, so that an index here is also a page number.
    /// </summary>
    private readonly List<Button> rows = [];
    private Node stage = null!;
    private Label title = null!;
    private ScrollView list = null!;
    private Node? open;
    private Sound? click;

    /// <summary>
    /// Whoever adds the frame sets this to choose the first page; afterwards Open keeps it up to
    /// date.
    /// </summary>
    public int Page { get; set; }

    protected override void OnCreated()
    {
        click = Assets.FindSound("ui", "click");
        BuildBar();
        BuildList();
        Node.AddSprite("panel_dark", 128, -32, Gallery.Width + 24, Gallery.Height + 52);
        stage = Node.AddNode("Page", 128, -44);
        stage.Add<Panel>(panel =>
            (panel.Clipping, panel.BaseClip) = (
                Clipping.Soft,
                Rect.Around(new(0, 12), new(Gallery.Width, Gallery.Height + 28))
            )
        );
        var ribbon = Node.AddNode("Title", 128, 258);
        ribbon.Add<Panel>(panel => panel.Depth = 1);
        ribbon.AddSprite("panel_title", 0, 0, 420, 76);
        title = ribbon.AddLabel("", 0, 6, 30, TextStyle.Gold, 300);
        // A turn by nothing opens the starting page without a slide and brings its row into view.
        TurnBy(0);
    }

    protected override void OnUpdate()
    {
        if (Input.GetKeyDown(Key.Right))
            TurnBy(1);
        if (Input.GetKeyDown(Key.Left))
            TurnBy(-1);
    }

    private void BuildBar()
    {
        var bar = Node.AddSprite("bar_top", 0, 327, 1280, 66);
        bar.AnchorTo(null, left: 0, right: 0, top: 0);
        bar.Node.AddLabel("展示廊", -600, 1, 34, TextStyle.Title, 0, Align.Left);
        bar.Node.AddLabel("一切會動、會響、會發光的東西", -470, -1, 18, TextStyle.Outlined, 0, Align.Left);
    }

    private void BuildList()
    {
        const int width = 204;
        const int height = Gallery.Height + 52;
        Node.AddSprite("panel_dark", -502, -32, width + 24, height);
        var panel = Node.AddNode("List", -502, -32);
        panel.Add<Panel>(p =>
        {
            (p.Clipping, p.Depth, p.Softness) = (Clipping.Soft, 1, new(0, 6));
            p.BaseClip = Rect.Around(default, new(width, height - 32));
        });
        var rowsNode = panel.AddNode("Rows");
        for (var i = 0; i < Gallery.Pages.Count; i++)
            rows.Add(BuildRow(rowsNode, i, width - 8));
        // One cell per line makes a single column. The rows are placed before the view below is
        // reset, so that it starts from their final layout.
        rowsNode.Add<Grid>(grid => (grid.CellHeight, grid.PerLine) = (RowHeight, 1)).Reposition();
        list = panel.Add<ScrollView>();
        list.ResetPosition();
    }

    private Button BuildRow(Node parent, int page, int width)
    {
        var row = parent.AddButton("row", "", 0, 0, width, RowHeight - 6);
        row.Node.Add<DragScroll>();
        row.Node.AddLabel(Gallery.Pages[page].Title, 0, 1, 21, TextStyle.Outlined, width - 24);
        row.Click.Add(() => Open(page));
        return row;
    }

    private void TurnBy(int pages)
    {
        var count = Gallery.Pages.Count;
        // Adding the count keeps the remainder from going negative: with 9 pages, one step back
        // from page 0 gives 8.
        Open((Page + pages + count) % count);
        // Scrolls in proportion to the page, from 0 for the first to 1 for the last; the float
        // keeps the division from being cut to whole numbers.
        list.SetDragAmount(0, Page / (count - 1f), true);
    }

    private void Open(int page)
    {
        // Worked out before Page is overwritten: a later page comes in from the right, an earlier
        // one from the left, and the same page stays put.
        var side = Math.Sign(page - Page) * 60;
        Page = page;
        for (var i = 0; i < rows.Count; i++)
            rows[i].SetSprites(i == Page ? "row_own" : "row");
        open?.Destroy();
        open = stage.AddNode("Content", side);
        title.Text = Gallery.Pages[Page].Title;
        Gallery.Pages[Page].Build(open);
        // Runs after the page is built, so that its buttons are included. Those that chose their
        // own sound keep it.
        foreach (var button in Node.GetBelow<Button>())
            button.ClickSound ??= click;
        // Slides from 60 beside the middle to the middle in a quarter of a second; a page opened
        // in place needs no tween.
        if (side != 0)
            TweenPosition.Begin(open, 0.25f, default).Curve = Curve.EaseInOut(0, 0, 1, 1);
    }
}
