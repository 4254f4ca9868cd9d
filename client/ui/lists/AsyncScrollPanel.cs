using System.Numerics;
using Engine;

/// <summary>
/// A horizontal carousel of whole pages that may come and go: one swipe is one page, and after a while it moves on by
/// itself. What its scene leaves out, it does without: dots, arrows, moving on, and the way from the last page to the first.
/// </summary>
public class AsyncScrollPanel : Component
{
    public enum EScrollDirection
    {
        NEXT,
        PREVIOUS,
    }

    // set by the scene

    /// <summary>Pages that are there from the beginning.</summary>
    public List<Node> m_tfInspectorItem = [];

    public CenterOnChild m_Center = null!;
    public Grid m_gridItem = null!;

    /// <summary>Seconds until it moves on by itself; 0 for never.</summary>
    public float m_fRunInterval;

    /// <summary>
    /// Dots below the pages: a page's dot is found by the page's name, which is its index in two digits.
    /// </summary>
    public Grid? m_gridTab;
    public Atlas? m_atTab;
    public string m_sTabEnableName = "";
    public string m_sTabDisableName = "";
    public int m_iTabDepth;

    /// <summary>The last page is followed by the first one.</summary>
    public WrapContent? m_wcExtendScroll;
    public Sprite? m_spLeftArrow,
        m_spRightArrow;

    private readonly List<Node> m_tfListItem = [];
    private readonly List<Sprite> m_spListTab = [];
    private Node? m_tfFirstExtraItem;
    private Node? m_tfSecondExtraItem;
    private Action<int>? OnItemEnableCountChange;
    private EScrollDirection m_eScrollDirection;
    private int m_iItemCountOnEnabled;
    private int m_iCurItemIndex;
    private float m_fRunStopTime;
    private bool m_onExtra;
    private bool m_bScrolledToLeft;
    private bool m_bScrolledToRight;
    private bool m_bCanRun = true;

    private bool m_bNeedExtendScroll => m_wcExtendScroll != null;

    private int PageCount => m_tfListItem.Count + (m_onExtra ? 2 : 0);

    public void registerItem(Node page)
    {
        addItemOnGrid(page);
        resetPanel();
    }

    /// <summary>Told how many pages are shown each time one is opened or closed.</summary>
    public void registerItemEnableCountChange(Action<int> callback) => OnItemEnableCountChange = callback;

    public void openItem(int iIndex)
    {
        if (iIndex < 0 || iIndex >= m_tfListItem.Count || m_tfListItem[iIndex].Active)
            return;
        m_iItemCountOnEnabled++;
        m_tfListItem[iIndex].Active = true;
        setTabActive(iIndex, true);
        resetPanel();
        gotoTargetItem(iIndex);
        OnItemEnableCountChange?.Invoke(m_iItemCountOnEnabled);
    }

    /// <summary>Hides a page and moves on to the next one that is shown.</summary>
    public void closeItem(int iIndex)
    {
        if (iIndex < 0 || iIndex >= m_tfListItem.Count || !m_tfListItem[iIndex].Active)
            return;
        m_iItemCountOnEnabled--;
        m_tfListItem[iIndex].Active = false;
        setTabActive(iIndex, false);
        resetPanel();
        var target = iIndex;
        if (iIndex == m_iCurItemIndex)
        {
            m_eScrollDirection = EScrollDirection.NEXT;
            target++;
        }
        gotoTargetItem(target);
        OnItemEnableCountChange?.Invoke(m_iItemCountOnEnabled);
    }

    /// <summary>Copies of the first two pages, which let a carousel of two pages wrap around.</summary>
    public void registerExtraItem(Node first, Node second)
    {
        if (!m_bNeedExtendScroll)
            return;
        (m_tfFirstExtraItem, m_tfSecondExtraItem) = (first, second);
        setItem(first);
        setItem(second);
        ShowExtra(false);
    }

    public void openExtraItem() => MoveWithExtra(true);

    public void closeExtraItem() => MoveWithExtra(false);

    public void gotoNextItem()
    {
        m_eScrollDirection = EScrollDirection.NEXT;
        gotoTargetItem(m_iCurItemIndex + 1);
    }

    public void gotoPreviousItem()
    {
        m_eScrollDirection = EScrollDirection.PREVIOUS;
        gotoTargetItem(m_iCurItemIndex - 1);
    }

    /// <summary>Moves to a page, or past hidden ones to the next that is shown.</summary>
    public void gotoTargetItem(int index)
    {
        if (m_iItemCountOnEnabled <= 0)
            return;
        var step = m_eScrollDirection == EScrollDirection.NEXT ? 1 : -1;
        // at a closed end there is nothing further on: then the nearest page the other way
        if ((FindShown(index, step) ?? FindShown(index, -step)) is not { } found)
            return;
        m_iCurItemIndex = found;
        m_Center.CenterOn(PageAt(found));
        setArrowEnabled();
    }

    public int calculateIndex(int index)
    {
        var last = PageCount - 1;
        var wraps = m_onExtra || m_bNeedExtendScroll;
        return index > last ? (wraps ? 0 : last)
            : index < 0 ? (wraps ? last : 0)
            : index;
    }

    /// <summary>Notes which way a drag goes.</summary>
    public void calculateDirection(Vector2 delta)
    {
        m_bScrolledToRight |= delta.X > 0;
        m_bScrolledToLeft |= delta.X < 0;
    }

    public void resetDisplacemen() => m_bScrolledToLeft = m_bScrolledToRight = false;

    protected override void OnCreated()
    {
        m_gridItem.HideInactive = true;
        m_Center.Changed = OnCentred;
        // a notch of the wheel is a page, as a swipe is
        if (m_Center.Node.GetAbove<ScrollView>() is { } view)
            view.WheelFactor = 1;
        if (m_gridTab != null)
            (m_gridTab.Pivot, m_gridTab.HideInactive) = (Pivot.Center, true);
        if (m_wcExtendScroll != null)
            (m_wcExtendScroll.HideInactive, m_wcExtendScroll.Cull) = (true, false);
        foreach (var page in m_tfInspectorItem)
            addItemOnGrid(page);
        resetPanel();
    }

    protected override void OnUpdate()
    {
        if (m_fRunInterval <= 0 || !m_bCanRun || m_iItemCountOnEnabled <= 1)
            return;
        m_fRunStopTime += Time.Delta;
        if (m_fRunStopTime < m_fRunInterval)
            return;
        m_fRunStopTime = 0;
        gotoNextItem();
    }

    private void addItemOnGrid(Node page)
    {
        m_iItemCountOnEnabled++;
        setItem(page);
        createTab();
        m_tfListItem.Add(page);
    }

    private void setItem(Node page)
    {
        var touch = Touch.On(page);
        touch.Drag.Add(onDragItem);
        touch.DragEnd.Add(onDragItemEnd);
        page.Parent = m_gridItem.Node;
        page.LocalPosition = Vector3.Zero;
        page.LocalScale = Vector3.One;
    }

    private void createTab()
    {
        if (m_gridTab == null)
            return;
        var dot = new Node(m_spListTab.Count.ToString("D2"), m_gridTab.Node).Add<Sprite>(sprite =>
        {
            sprite.Atlas = m_atTab;
            sprite.SpriteName = m_iItemCountOnEnabled == 1 ? m_sTabEnableName : m_sTabDisableName;
            sprite.Depth = m_iTabDepth;
            sprite.MakePixelPerfect();
        });
        m_spListTab.Add(dot);
    }

    private void resetPanel()
    {
        m_gridItem.Reposition();
        m_gridTab?.Reposition();
        if (m_wcExtendScroll != null)
        {
            m_wcExtendScroll.SortBasedOnScroll();
            m_wcExtendScroll.WrapAll();
        }
        setArrowEnabled();
        m_fRunStopTime = 0;
    }

    private int? FindShown(int index, int step)
    {
        for (var tries = 0; tries <= PageCount; tries++)
        {
            index = calculateIndex(index);
            if (PageAt(index).Active)
                return index;
            index += step;
        }
        return null;
    }

    private Node PageAt(int index) =>
        index < m_tfListItem.Count ? m_tfListItem[index]
        : index == m_tfListItem.Count ? m_tfFirstExtraItem!
        : m_tfSecondExtraItem!;

    private void setArrowEnabled()
    {
        var several = m_iItemCountOnEnabled >= 2;
        Show(m_spLeftArrow, m_bNeedExtendScroll || (several && m_iCurItemIndex != 0));
        Show(m_spRightArrow, m_bNeedExtendScroll || (several && m_iItemCountOnEnabled != m_iCurItemIndex + 1));

        static void Show(Sprite? arrow, bool shown)
        {
            if (arrow != null)
                arrow.Alpha = shown ? 1 : 0;
        }
    }

    /// <summary>The wheel turns pages too; a swipe that is not over yet says itself where it leads.</summary>
    private void OnCentred(Node centred)
    {
        setTabStatus(centred);
        var index = IndexOf(centred);
        if (!m_bCanRun || index < 0 || index == m_iCurItemIndex)
            return;
        (m_iCurItemIndex, m_fRunStopTime) = (index, 0);
        setArrowEnabled();
    }

    private int IndexOf(Node page) =>
        page == m_tfFirstExtraItem ? m_tfListItem.Count
        : page == m_tfSecondExtraItem ? m_tfListItem.Count + 1
        : m_tfListItem.IndexOf(page);

    private void setTabStatus(Node centred)
    {
        foreach (var dot in m_spListTab)
            dot.SpriteName = dot.Node.Name == centred.Name ? m_sTabEnableName : m_sTabDisableName;
    }

    private void setTabActive(int index, bool shown)
    {
        if (m_gridTab != null)
            m_spListTab[index].Node.Active = shown;
    }

    private void ShowExtra(bool shown)
    {
        m_onExtra = shown;
        m_tfFirstExtraItem!.Active = m_tfSecondExtraItem!.Active = shown;
    }

    private void MoveWithExtra(bool shown)
    {
        if (!m_bNeedExtendScroll || m_tfFirstExtraItem == null)
            return;
        ShowExtra(shown);
        resetPanel();
        gotoTargetItem(0);
    }

    private void onDragItem((Node Page, Vector2 Delta) drag)
    {
        m_bCanRun = false;
        calculateDirection(drag.Delta);
    }

    private void onDragItemEnd(Node page)
    {
        m_fRunStopTime = 0;
        m_bCanRun = true;
        if (m_bScrolledToLeft && !m_bScrolledToRight)
            gotoNextItem();
        else if (m_bScrolledToRight && !m_bScrolledToLeft)
            gotoPreviousItem();
        else
            gotoTargetItem(m_iCurItemIndex);
        resetDisplacemen();
    }
}
