using System.Numerics;
using Engine;

/// <summary>
/// A vertical list of any length, in one or more columns. Its owner says how many items there are and paints those that
/// come into view; the list has objects for about one page. An item keeps its object while it is in view, so that
/// what the player holds down stays under the pointer as the list moves.
/// </summary>
public partial class SliderPanel : ASliderPanel
{
    public delegate void voidCallbackFunc();

    /// <summary>Told when the objects have been made.</summary>
    public voidCallbackFunc? m_OnInitialized;

    /// <summary>Told before each look at which items are in view.</summary>
    public voidCallbackFunc? m_BeforeUpdateItem;

    public ScrolledPanelDataCenter? m_DataCenter;
    public Panel m_Panel = null!;
    public ScrollView? m_ScrollView;

    /// <summary>Takes the size of all rows; the objects are its children.</summary>
    public Widget m_Container = null!;

    public Slider? m_SliderBar;
    public Template m_ItemTemplate = null!;

    /// <summary>Page up and page down.</summary>
    public Button? m_UpBtn,
        m_DownBtn;

    /// <summary>Objects beyond one page.</summary>
    public int m_iExtraItemPerPageCount;

    private int count;
    private int m_iContainerHeight;
    private ListItem[] m_goArrInContainerItems = [];
    private HitArea[]? scrollbarColliders;
    private (int First, int End) inView;
    private bool m_bSliderPress;

    private int Rows => (count + m_iColumn - 1) / m_iColumn;

    private bool FitsPanel => m_Panel.Height >= m_Container.Height;

    private float SliderValue => m_SliderBar?.Value ?? 0;

    public override void SetDataCenter(ScrolledPanelDataCenter? dataCenter) => m_DataCenter = dataCenter;

    /// <summary>
    /// Sets the number of items and jumps back to the top if asked to, unless the player is scrolling. The number that
    /// the list has already only repaints it.
    /// </summary>
    public void SetItemCount(int iCount, bool bScrollViewReposition)
    {
        if (iCount < 0)
            return;
        if (iCount == count)
        {
            UpdateItemData();
            return;
        }
        count = iCount;
        ResizeContainer(bScrollViewReposition);
    }

    public int GetItemCount() => count;

    public override void AddItem(bool bResize) => SetItemCount(count + 1, true);

    public override void RemoveItem() => SetItemCount(count - 1, true);

    public override void ClearItem() => SetItemCount(0, true);

    /// <summary>Paints what is in view again, for data that changed in place.</summary>
    public void UpdateItemData()
    {
        if (m_DataCenter == null)
            return;
        for (var i = inView.First; i < inView.End; i++)
            m_DataCenter.repaintAsk(i, ObjectOf(i).Node);
    }

    /// <summary>Finds out which items are in view and paints them all.</summary>
    public override void UpdateItem() => Show(repaint: true);

    public void MoveToUpPos() => MoveTo(0);

    public void MoveToBottomPos() => MoveTo(1);

    /// <summary>Moves by as many whole rows as are in view, so that no item is passed over.</summary>
    public void OnMoveUpDownStep(bool bUp)
    {
        if (m_SliderBar == null)
            return;
        var way = m_iContainerHeight - m_Panel.Height;
        var page = Math.Max(1, (int)(m_Panel.Height / _iItemHeight)) * _iItemHeight;
        var step = way > 0 ? page / way : 1;
        m_SliderBar.Value += bUp ? -step : step;
    }

    public override void SetSliderBarTop()
    {
        if (m_SliderBar != null)
            m_SliderBar.Value = 0;
    }

    public bool IsScroll() => m_ScrollView is { IsDragging: true } || m_bSliderPress;

    public void OnSliderbarPress(Node sender, bool bPress) => m_bSliderPress = bPress;

    public void ResizeContainer(bool bScrollViewReposition)
    {
        m_iContainerHeight = Rows * _iItemHeight;
        m_Container.SetSize((int)MathF.Round(m_Panel.Width), m_iContainerHeight);
        m_Container.Node.LocalPosition = m_Container.Node.LocalPosition with
        {
            Y = (_iItemHeight - m_iContainerHeight) * 0.5f,
        };
        if (bScrollViewReposition && !IsScroll())
        {
            UpdateItem();
            m_ScrollView?.ResetPosition();
        }
        else
        {
            m_ScrollView?.UpdateBars(true);
            UpdateItem();
            // the items have moved within the container
            m_ScrollView?.UpdateBars(true);
            if (m_ScrollView is { } view)
                view.RestrictWithinBounds(
                    true,
                    view.Movement == Movement.Horizontal,
                    view.Movement == Movement.Vertical
                );
        }
        CheckScrollbarEnabled();
    }

    /// <summary>The slider can't be taken hold of when everything is in view.</summary>
    public void CheckScrollbarEnabled()
    {
        if (m_SliderBar == null)
            return;
        scrollbarColliders ??= [.. m_SliderBar.Node.GetBelow<HitArea>(inactiveToo: true)];
        foreach (var collider in scrollbarColliders)
            collider.Enabled = !FitsPanel;
    }

    /// <summary>Makes all objects anew.</summary>
    public void Reset()
    {
        foreach (var child in m_Container.Node.Children.ToArray())
            child.DestroyNow();
        BuildObjects();
    }

    protected override void OnEnabled() => m_ScrollView?.ResetPosition();

    protected override void OnStart()
    {
        // an owner in a hurry has had them made already
        if (m_goArrInContainerItems.Length == 0)
            BuildObjects();
    }

    private void BuildObjects()
    {
        inView = default;
        // whole rows, or the last one could not be filled
        m_goArrInContainerItems = new ListItem[(_iItemPerPage + m_iColumn - 1) / m_iColumn * m_iColumn];
        for (var i = 0; i < m_goArrInContainerItems.Length; i++)
        {
            var item = m_ItemTemplate.Create();
            item.Name = $"{item.Name}({i})";
            item.LocalPosition = Vector3.Zero;
            item.Active = false;
            item.Parent = m_Container.Node;
            m_goArrInContainerItems[i] = new(item);
        }
        if (m_SliderBar != null)
        {
            if (m_SliderBar.Thumb?.Get<Button>() is { } thumb)
                thumb.NormalColor = Color.White;
            m_SliderBar.Changed.Add(Scrolled);
            if (m_SliderBar.Background is { } background)
                Touch.On(background.Node).Press.Add(SliderPressed);
            if (m_SliderBar.Thumb is { } grip)
                Touch.On(grip).Press.Add(SliderPressed);
        }
        m_ScrollView?.Node.GetOrAdd<ScrollKeys>();
        m_UpBtn?.Click.Set(PageUp);
        m_DownBtn?.Click.Set(PageDown);
        m_OnInitialized?.Invoke();
    }

    private void Show(bool repaint)
    {
        if (m_DataCenter == null)
            return;
        if (m_goArrInContainerItems.Length == 0)
            BuildObjects();
        m_BeforeUpdateItem?.Invoke();
        inView = FindInView();
        var draggable = !FitsPanel;
        for (var i = inView.First; i < inView.End; i++)
        {
            var item = ObjectOf(i);
            if (!repaint && item.Index == i)
                continue;
            item.Show(i, PositionOf(i), m_DataCenter);
            item.Draggable = draggable;
        }
        foreach (var item in m_goArrInContainerItems)
            if (item.Index < inView.First || item.Index >= inView.End)
                item.Hide();
    }

    /// <summary>
    /// The items whose rows lie in the band that the slider stands for. At the end of the list the band reaches up far
    /// enough to be full.
    /// </summary>
    private (int First, int End) FindInView()
    {
        var top = (m_iContainerHeight - (double)m_Panel.Height) * SliderValue;
        var shown = m_goArrInContainerItems.Length / m_iColumn;
        var first = Math.Clamp((int)Math.Floor(top / _iItemHeight), 0, Math.Max(0, Rows - shown));
        return (first * m_iColumn, Math.Min(count, (first + shown) * m_iColumn));
    }

    private ListItem ObjectOf(int index) => m_goArrInContainerItems[index % m_goArrInContainerItems.Length];

    /// <summary>Rows run down from the container's upper edge, each centred on the template's own place.</summary>
    private Vector3 PositionOf(int index)
    {
        var column = (1 - m_iColumn) * 0.5f + index % m_iColumn;
        var y = (m_iContainerHeight - _iItemHeight) * 0.5f - _iItemHeight * (index / m_iColumn);
        return new(Sample.LocalPosition.X + column * _iItemWidth, y, 0);
    }

    private void MoveTo(float value)
    {
        if (m_ScrollView == null)
            return;
        if (m_SliderBar != null)
            m_SliderBar.Value = value;
        m_ScrollView.MoveToBars();
    }

    private void Scrolled(float value) => Show(repaint: false);

    private void SliderPressed((Node Node, bool Down) press) => OnSliderbarPress(press.Node, press.Down);

    private void PageUp() => OnMoveUpDownStep(true);

    private void PageDown() => OnMoveUpDownStep(false);
}
