using System.Numerics;

namespace Engine;

/// <summary>
/// Makes a few children serve a list of any length: those that leave the scroll view on one side come in again on the
/// other. An item's index is its place divided by the item size, so a vertical list counts 0, -1, -2 ... downwards.
/// </summary>
public sealed class WrapContent : Component
{
    private readonly List<Node> items = [];
    private ScrollView? scroll;
    private bool horizontal;

    public int ItemSize { get; set; } = 100;

    /// <summary>The range of indices; equal ends mean no end either way.</summary>
    public int MinIndex { get; set; }

    public int MaxIndex { get; set; }

    /// <summary>Hides the items that the panel doesn't show.</summary>
    public bool Cull { get; set; } = true;

    /// <summary>Leaves hidden children out of the list.</summary>
    public bool HideInactive { get; set; }

    /// <summary>Paints an item: the object, its place among the items, and its index in the list.</summary>
    public Action<Node, int, int>? InitItem { get; set; }

    private bool Endless => MinIndex == MaxIndex;

    /// <summary>Takes the children in the order in which they stand, and closes them up.</summary>
    public void SortBasedOnScroll()
    {
        if (!FindScrollView())
            return;
        items.Clear();
        items.AddRange(
            Node.Children.Where(child => child.Active || !HideInactive)
                .OrderBy(child => horizontal ? child.LocalPosition.X : -child.LocalPosition.Y)
        );
        for (var i = 0; i < items.Count; i++)
        {
            Place(items[i], horizontal ? i : -i);
            Paint(i);
        }
    }

    /// <summary>What the list tells has changed, and not its length: paints the items where they are.</summary>
    public void Repaint()
    {
        for (var i = 0; i < items.Count; i++)
            Paint(i);
    }

    /// <summary>Brings every item to the side where it is needed.</summary>
    public void WrapAll()
    {
        if (scroll is not { } view || items.Count == 0)
            return;
        view.WholeContent = WholeContent(view.Panel);
        var window = view.Panel.WorldCorners;
        var (from, to) = (Along(Node.ToLocal(window[0])), Along(Node.ToLocal(window[2])));
        var center = (from + to) / 2;
        var span = ItemSize * items.Count;
        for (var i = 0; i < items.Count; i++)
        {
            var item = items[i];
            var place = Along(item.LocalPosition);
            // a jump of the bar may leave an item many spans behind
            var spans = MathF.Round((center - place) / span);
            if (spans != 0 && InRange(IndexAt(place + spans * span)))
            {
                Place(item, IndexAt(place + spans * span));
                Paint(i);
            }
            if (Cull && Input.Pressed != item)
                item.Active = InRange(IndexOf(item)) && IsNear(Along(item.LocalPosition), from, to);
        }
    }

    protected override void OnStart()
    {
        SortBasedOnScroll();
        WrapAll();
        if (scroll == null)
            return;
        scroll.Panel.OnClipMove.Add(OnClipMove);
        if (Endless)
            scroll.RestrictWithinPanel = false;
        else if (scroll.RestrictWithinPanel)
            scroll.RestrictWithinBounds(true);
    }

    protected override void OnDestroyed() => scroll?.Panel.OnClipMove.Remove(OnClipMove);

    private void OnClipMove(Panel _) => WrapAll();

    private bool FindScrollView()
    {
        scroll ??= Node.GetAbove<ScrollView>();
        horizontal = scroll?.Movement == Movement.Horizontal;
        return scroll != null;
    }

    private float Along(Vector3 place) => horizontal ? place.X : place.Y;

    private int IndexAt(float place) => (int)MathF.Round(place / ItemSize);

    private int IndexOf(Node item) => IndexAt(Along(item.LocalPosition));

    private bool InRange(int index) => Endless || (index >= MinIndex && index <= MaxIndex);

    private bool IsNear(float place, float from, float to) => place > from - ItemSize && place < to + ItemSize;

    private void Place(Node item, int index) =>
        item.LocalPosition = horizontal ? new(index * ItemSize, 0, 0) : new(0, index * ItemSize, 0);

    private void Paint(int i)
    {
        var index = IndexOf(items[i]);
        if (InRange(index))
            InitItem?.Invoke(items[i], i, index);
    }

    /// <summary>What the list would cover if every index had its object; none for an endless one.</summary>
    private Rect? WholeContent(Panel panel)
    {
        if (Endless)
            return null;
        var (first, last) = ((MinIndex - 0.5f) * ItemSize, (MaxIndex + 0.5f) * ItemSize);
        var from = panel.Node.ToLocal(Node.ToWorld(horizontal ? new(first, 0, 0) : new(0, first, 0)));
        var to = panel.Node.ToLocal(Node.ToWorld(horizontal ? new(last, 0, 0) : new(0, last, 0)));
        var clip = panel.BaseClip;
        return horizontal
            ? Rect.Between(from.X, clip.MinY, to.X, clip.MaxY)
            : Rect.Between(clip.MinX, from.Y, clip.MaxX, to.Y);
    }
}
