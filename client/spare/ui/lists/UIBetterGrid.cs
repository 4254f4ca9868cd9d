/*
 * Culls the row's children and derives the scroll bar's thumb from how many stay active.
 * WrapContent culls first, since updateScrollbarValue counts the active ones, and so sets a target
 * that OnUpdate approaches by at most 0.01 per update.
 */
using Engine;

/// <summary>A row that hides what is out of view; its scroll bar's thumb shows which part that leaves.</summary>
public class UIBetterGrid : ScrolledChildren
{
    private const float Glide = 0.01f;

    public ScrollBar? scrollbar;

    private float scrollbarValue;

    public int GetChildrenCount() => mChildren.Count;

    public Node? GetChildrenTransform(int index) => index >= 0 && index < mChildren.Count ? mChildren[index] : null;

    public override void WrapContent()
    {
        if (mPanel == null)
            return;
        foreach (var child in mChildren)
            Cull(child);
        updateScrollbarValue();
    }

    protected override void OnUpdate()
    {
        if (scrollbar != null && scrollbar.Value != scrollbarValue)
            scrollbar.Value = Maths.MoveTowards(scrollbar.Value, scrollbarValue, Glide);
    }

    private void updateScrollbarValue()
    {
        var first = mChildren.FindIndex(child => child.Active);
        if (scrollbar == null || first < 0)
            return;
        var active = mChildren.Count(child => child.Active);
        scrollbar.BarSize = (float)active / mChildren.Count;
        // Of 10 children with 4 active from index 3 on, the value is 3 / (10 - 4) = 0.5; with all
        // active the divisor would be 0.
        scrollbarValue = active == mChildren.Count ? 0 : (float)first / (mChildren.Count - active);
    }
}
