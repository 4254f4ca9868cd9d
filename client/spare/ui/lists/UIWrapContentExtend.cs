using Engine;

namespace Public;

/// <summary>Keeps a wrapped list in step when it gains or loses children at run time.</summary>
public class UIWrapContentExtend : Component
{
    public WrapContent wrapContent = null!;

    private int contentCount;

    /// <summary>Lays the children out from the top and puts the panel on the first of them.</summary>
    public void fixPosition()
    {
        var children = wrapContent.Node.Children;
        var height = children.Count * wrapContent.ItemSize;
        // equal ends would mean a list without end
        (wrapContent.MinIndex, wrapContent.MaxIndex) = (1, Math.Max(2, children.Count));
        if (wrapContent.Node.GetAbove<Panel>() is { } panel)
        {
            panel.Node.LocalPosition = new(panel.Node.LocalPosition.X, -height, 0);
            panel.ClipOffset = new(0, height);
        }
        for (var i = 0; i < children.Count; i++)
            children[i].LocalPosition = new(0, height - i * wrapContent.ItemSize, 0);
        wrapContent.WrapAll();
    }

    public void clear()
    {
        foreach (var child in wrapContent.Node.Children.Reverse().ToArray())
        {
            child.Parent = null;
            child.Destroy();
        }
        wrapContent.SortBasedOnScroll();
        contentCount = 0;
    }

    protected override void OnUpdate()
    {
        if (wrapContent.Node.Children.Count == contentCount)
            return;
        contentCount = wrapContent.Node.Children.Count;
        wrapContent.SortBasedOnScroll();
        fixPosition();
    }
}
