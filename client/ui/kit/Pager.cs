/*
 * Lays items out on equally wide pages side by side in a clipped, horizontally scrolling strip.
 * Fill cuts the items into pages, reuses the page nodes it has and adds those that are lacking.
 * Arrows and dots only ask the strip to centre a page; the strip then reports the centred node,
 * and Light takes Current, the number and the lit dot from it. A page and its dot share one index,
 * which all of this relies on.
 */
using Engine;

/// <summary>Cells on pages that are swiped sideways or turned by two arrows, with a dot for each page below them, or their number.</summary>
public sealed class Pager
{
    private const int DotsApart = 22;

    /// <summary>More pages are counted: nobody aims at the seventeenth dot.</summary>
    private const int MostDots = 12;

    private readonly (int Width, int Height, int Columns, int Rows) page;
    private readonly ScrollView view;
    private readonly CenterOnChild strip;
    private readonly Node marks;
    private readonly Node dots;
    private readonly Label number;
    /// <summary>
    /// Only grows: pages beyond Count stay here, inactive, for a later Fill.
    /// </summary>
    private readonly List<Node> pages = [];

    /// <summary>The dots and the arrows take 48 more units below.</summary>
    /// <param name="ground">The cells stand on a dark field.</param>
    public Pager(Node parent, float x, float y, int width, int height, int columns, int rows, bool ground = true)
    {
        page = (width, height, columns, rows);
        if (ground)
            parent.AddSprite("panel_inset", x, y, width + 16, height + 16);
        var area = parent.AddNode("Pages", x, y);
        area.Add<Panel>(panel =>
        {
            (panel.Clipping, panel.Depth) = (Clipping.Soft, (parent.GetAbove<Panel>()?.Depth ?? 0) + 1);
            panel.BaseClip = Rect.Around(default, new(width, height));
        });
        view = area.Add<ScrollView>(scroll => scroll.Movement = Movement.Horizontal);
        strip = area.AddNode("Strip").Add<CenterOnChild>(center => center.NextPageThreshold = width / 8f);
        strip.Changed = centred => Light(pages.IndexOf(centred));
        marks = parent.AddNode("Marks", x, y - height / 2 - 30);
        dots = marks.AddNode("Dots");
        number = marks.AddLabel("", 0, 0, 24, TextStyle.Outlined);
        marks.AddRoundButton("blue", "left", 24 - width / 2, 0, 42, () => Turn(Current - 1)).Node.Name = "PreviousPage";
        marks.AddRoundButton("blue", "right", width / 2 - 24, 0, 42, () => Turn(Current + 1)).Node.Name = "NextPage";
    }

    public int Count { get; private set; }

    public int Current { get; private set; }

    /// <summary>The arrows lead from the last page to the first, and back.</summary>
    public bool Wraps { get; init; }

    /// <summary>Replaces the cells. Each gets a node at its middle to build on.</summary>
    public void Fill<T>(IReadOnlyList<T> items, Action<Node, T> build, bool toFirstPage)
    {
        // With 4 columns and 2 rows, 10 items give a page of 8 and one of 2.
        var chunks = items.Chunk(page.Columns * page.Rows).ToArray();
        Count = chunks.Length;
        while (pages.Count < Count)
            AddPage();
        for (var i = 0; i < pages.Count; i++)
        {
            pages[i].Active = dots.Children[i].Active = i < Count;
            // Centres the dots in use: three stand at -22, 0 and 22.
            dots.Children[i].LocalPosition = new((i - (Count - 1) / 2f) * DotsApart, 0, 0);
            FillPage(pages[i], chunks.ElementAtOrDefault(i) ?? [], build);
        }
        marks.Active = Count > 1;
        (dots.Active, number.Enabled) = (Count <= MostDots, Count > MostDots);
        // Needed even if the page stays the same, since the total and the number of dots may have
        // changed.
        Light(Current);
        view.WholeContent = new Rect(-page.Width / 2f, -page.Height / 2f, page.Width * Math.Max(1, Count), page.Height);
        // Without toFirstPage the place is kept, unless the current page has gone; then it is back
        // to the first.
        if (Count == 0 || !toFirstPage && Current < Count)
            return;
        view.MoveRelative(new(view.Panel.ClipOffset.X, 0));
        Turn(0);
    }

    /// <summary>
    /// When wrapping, -1 of 5 pages becomes 4, and 5 becomes 0; otherwise a step past either end
    /// does nothing.
    /// </summary>
    private void Turn(int to)
    {
        if (Wraps && Count > 0)
            to = (to + Count) % Count;
        if (to >= 0 && to < Count)
            strip.CenterOn(pages[to]);
    }

    private void Light(int index)
    {
        (Current, number.Text) = (index, $"{index + 1} / {Count}");
        for (var i = 0; i < pages.Count; i++)
            dots.Children[i].Need<Sprite>().SpriteName = i == index ? "page_on" : "page_off";
    }

    /// <summary>
    /// Page and dot are added together to keep their indexes equal. The third page of width 800
    /// lies at 1600.
    /// </summary>
    private void AddPage()
    {
        var node = strip.Node.AddNode($"Page{pages.Count}", pages.Count * page.Width);
        node.Add<HitArea>(area => area.Size = new(page.Width, page.Height));
        node.Add<DragScroll>();
        var dot = dots.AddSprite("page_off", 0, 0, 16, 16).Node;
        // As wide as the dots are apart, so neighbouring areas meet without overlapping.
        dot.Add<HitArea>(area => area.Size = new(DotsApart, 2 * DotsApart));
        dot.Add<Button>().Click.Add(() => strip.CenterOn(node));
        pages.Add(node);
    }

    private void FillPage<T>(Node node, T[] items, Action<Node, T> build)
    {
        // Loops over a copy, as destroying changes the children.
        foreach (var old in node.Children.ToArray())
        {
            old.Active = false;
            old.Destroy();
        }
        // a single row stands in the middle, however short it is
        var free = page.Rows == 1 ? page.Columns - items.Length : 0;
        for (var i = 0; i < items.Length; i++)
        {
            var (row, column) = Math.DivRem(i, page.Columns);
            // Two cells in a single row of 4 columns, 800 wide: free is 2, so they stand at -100
            // and 100.
            var x = ((column + (free + 1) / 2f) / page.Columns - 0.5f) * page.Width;
            var cell = new Node("Cell") { LocalPosition = new(x, (0.5f - (row + 0.5f) / page.Rows) * page.Height, 0) };
            // The cell has no parent yet, so build can't look upwards from it.
            build(cell, items[i]);
            cell.Parent = node;
        }
    }
}
