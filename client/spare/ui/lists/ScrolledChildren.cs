using Engine;

/// <summary>Children that stand in a row inside a scroll view, and are looked after each time its content moves.</summary>
public abstract class ScrolledChildren : Component
{
    public int itemSize = 100;

    /// <summary>Hides the children that are out of view.</summary>
    public bool cullContent = true;

    protected readonly List<Node> mChildren = [];
    protected Panel? mPanel;
    protected ScrollView? mScroll;
    protected bool mHorizontal;

    /// <summary>Takes the children in the order in which they stand, and closes them up.</summary>
    public void SortBasedOnScrollMovement()
    {
        if (!CacheScrollView())
            return;
        Collect(child => mHorizontal ? child.LocalPosition.X : -child.LocalPosition.Y);
    }

    public void SortAlphabetically()
    {
        if (CacheScrollView())
            Collect(child => child.Name);
    }

    public void ResetChildPositions()
    {
        for (var i = 0; i < mChildren.Count; i++)
            mChildren[i].LocalPosition = mHorizontal ? new(i * itemSize, 0, 0) : new(0, -i * itemSize, 0);
    }

    /// <summary>Finds the scroll view; false when it doesn't move along one axis.</summary>
    public bool CacheScrollView()
    {
        mPanel = Node.GetAbove<Panel>();
        mScroll = mPanel?.Node.Get<ScrollView>();
        mHorizontal = mScroll?.Movement == Movement.Horizontal;
        return mScroll?.Movement is Movement.Horizontal or Movement.Vertical;
    }

    public abstract void WrapContent();

    protected virtual void OnMove(Panel panel) => WrapContent();

    /// <summary>An item has taken another place of the row.</summary>
    protected virtual void UpdateItem(Node item, int index) { }

    protected override void OnStart()
    {
        SortBasedOnScrollMovement();
        WrapContent();
        if (mScroll != null)
            mPanel!.OnClipMove.Set(OnMove);
    }

    protected void Cull(Node child)
    {
        if (cullContent && Input.Pressed != child)
            child.Active = mPanel!.Sees(Node, child.LocalPosition, itemSize, mHorizontal);
    }

    private void Collect<T>(Func<Node, T> by)
    {
        mChildren.Clear();
        mChildren.AddRange(Node.Children.OrderBy(by));
        ResetChildPositions();
    }
}
