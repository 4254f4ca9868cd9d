/*
 * Shows a long horizontal list with a small pool of objects, repainted for whichever items the
 * slider's value brings into view. OnStart builds the pool and then calls m_OnInitialized; the
 * owner counts items in and out with AddItem, RemoveItem and ClearItem. ResizeContainer turns the
 * count into a width, which UpdateItem combines with the slider's value to choose the window. The
 * slider's Changed event leads to UpdateItem too, and the data itself comes from m_DataCenter.
 */
using System.Numerics;
using Engine;

/// <summary>A horizontal list: a slider, a drag or two buttons move a window of items along.</summary>
public class SliderPanelH : Component
{
    public delegate void OnInitialized();

    /// <summary>Painted beyond each end of the page, so that a fast drag shows no gap.</summary>
    private const int Margin = 2;

    public OnInitialized? m_OnInitialized;
    public ScrolledPanelDataCenter? m_DataCenter;
    public Panel m_Panel = null!;
    public Slider m_SliderBar = null!;
    public ScrollView? m_ScrollView;
    public Button? m_UpBtn,
        m_DownBtn;
    public Widget m_Container = null!;
    public Template m_ItemTemplate = null!;
    public int m_ItemSize = 60;
    public int m_ItemPerPage = 3;

    private ListItem[] m_Items = [];
    private HitArea? m_SliderColider;
    private int count;
    private int m_ContainerWidth;
    private Vector3 templatePosition;
    private bool m_bSliderPress;

    private bool NeedsScroll => m_ItemPerPage < count;

    /// <summary>
    /// With bResize false the count runs ahead of the width and the picture until ResizeContainer
    /// is called, so a batch can do with one layout at its end.
    /// </summary>
    public void AddItem(bool bResize)
    {
        count++;
        if (bResize)
            ResizeContainer();
    }

    public void RemoveItem()
    {
        if (count == 0)
            return;
        count--;
        ResizeContainer();
    }

    public void ClearItem()
    {
        count = 0;
        m_SliderBar.Value = 0;
        ResizeContainer();
    }

    public void ResizeContainer()
    {
        m_ContainerWidth = count * m_ItemSize;
        var container = m_Container.Node;
        container.LocalPosition = container.LocalPosition with { X = m_ContainerWidth / 2 + m_ItemSize / 2 };
        m_Container.SetSize(m_ContainerWidth, (int)MathF.Round(m_Panel.Height));
        UpdateItem();
        MoveContentToSlider();
    }

    public void UpdateItem()
    {
        if (m_DataCenter == null || m_Items.Length == 0)
            return;
        // With 20 items of 60 and 3 per page, a value of 0.5 gives left = (1200 - 180) * 0.5 =
        // 510; 510 / 60 rounds up to 9, less 2 makes first 7, so the seven objects show items 7 to
        // 13. A list shorter than a page makes left zero or negative, and Max holds first at 0.
        var left = (m_ContainerWidth - m_ItemSize * m_ItemPerPage) * m_SliderBar.Value;
        var first = Math.Max(0, (int)MathF.Ceiling(left / m_ItemSize) - Margin);
        // Near the end fewer items remain than objects: at value 1 first is 15, shown is 20 - 15 =
        // 5, and the last two objects are hidden.
        var shown = Math.Clamp(count - first, 0, m_Items.Length);
        for (var i = 0; i < m_Items.Length; i++)
        {
            if (i >= shown)
            {
                m_Items[i].Hide();
                continue;
            }
            // Positions count from the container's middle: item 7 of 20 stands at 420 - 570 =
            // -150.
            var x = (first + i) * m_ItemSize - (m_ContainerWidth / 2 - m_ItemSize / 2);
            m_Items[i].Show(first + i, templatePosition with { X = x }, m_DataCenter);
            m_Items[i].Draggable = NeedsScroll;
        }
        ShowControls();
    }

    public void MoveToBottomPos()
    {
        if (m_ScrollView == null)
            return;
        m_SliderBar.Value = 1;
        MoveContentToSlider();
    }

    public void OnSliderbarPress(Node sender, bool bPress) => m_bSliderPress = bPress;

    public bool IsScroll() => m_ScrollView is { IsDragging: true } || m_bSliderPress;

    protected override void OnStart()
    {
        m_Items = new ListItem[m_ItemPerPage + 2 * Margin];
        for (var i = 0; i < m_Items.Length; i++)
        {
            var item = m_ItemTemplate.Create();
            // The template's position is kept before the object's own is zeroed, since UpdateItem
            // takes Y and Z from it.
            templatePosition = item.LocalPosition;
            (item.LocalPosition, item.Active, item.Parent) = (Vector3.Zero, false, m_Container.Node);
            m_Items[i] = new(item);
        }
        m_SliderBar.Value = 0;
        m_SliderBar.Changed.Add(_ => UpdateItem());
        foreach (var part in new[] { m_SliderBar.Background?.Node, m_SliderBar.Thumb })
            if (part != null)
                Touch.On(part).Press.Set(press => OnSliderbarPress(press.Node, press.Down));
        m_UpBtn?.Click.Set(() => Page(1));
        m_DownBtn?.Click.Set(() => Page(-1));
        m_SliderColider = m_SliderBar.Node.Get<HitArea>();
        m_OnInitialized?.Invoke();
    }

    /// <summary>Turns the wheel by as much as moves the whole view once.</summary>
    private void Page(int direction)
    {
        if (m_ScrollView is { } view)
            view.Scroll(direction / view.WheelFactor);
    }

    private void MoveContentToSlider() => m_ScrollView?.MoveToBars();

    private void ShowControls()
    {
        m_SliderBar.Node.Active = NeedsScroll || m_ScrollView is { BarVisibility: BarVisibility.Always };
        if (m_SliderColider != null)
            m_SliderColider.Enabled = NeedsScroll;
        foreach (var part in new[] { m_SliderBar.Thumb, m_UpBtn?.Node, m_DownBtn?.Node })
            if (part != null)
                part.Active = NeedsScroll;
    }
}
