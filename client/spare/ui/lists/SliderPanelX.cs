/*
 * Covers a long vertical list with m_ItemPerPage + 4 objects by taking one from an end of inOrder
 * and putting it at the other. m_iHeadIndex is the item that inOrder[0] stands for, and m_Boundary
 * is derived from it, so the three have to change together. ResizeContainer places and activates
 * objects after a change of count, UpdateItem has them painted, and BarValueUpdateItem moves and
 * paints a single object when the slider's value changes. OnStart leaves the objects hidden until
 * ResizeContainer runs with a count above zero.
 */
using System.Numerics;
using Engine;

/// <summary>
/// A vertical list whose objects change places one at a time, from one end to the other, as the slider crosses an item.
/// </summary>
public class SliderPanelX : ASliderPanel
{
    public delegate void OnInitialized();

    /// <summary>Between these the slider may move without an object changing its place.</summary>
    public struct BoundaryLine
    {
        private const float Margin = 10;

        public float fTop,
            fButtom,
            fSize;

        /// <summary>
        /// Head 5 and size 60 give fTop = 10 - 300 = -290 and fButtom = -60 - 300 = -360. The 10 of
        /// slack at the top keeps an object from switching back and forth while the slider rests
        /// near an edge.
        /// </summary>
        public static BoundaryLine At(int head, float size) =>
            new()
            {
                fTop = Margin - head * size,
                fButtom = -size - head * size,
                fSize = size,
            };
    }

    private const int Spare = 4;

    public OnInitialized? m_OnInitialized;
    public ScrolledPanelDataCenter? m_DataCenter;
    public Panel m_Panel = null!;
    public Slider m_SliderBar = null!;
    public ScrollView? m_ScrollView;
    public Widget m_Container = null!;
    public Template m_ItemTemplate = null!;
    public int m_ItemSize = 60;
    public int m_ItemPerPage = 3;

    /// <summary>
    /// Holds the same objects as m_Items, but sorted by the item they stand for; m_Items keeps the
    /// order of creation.
    /// </summary>
    private readonly List<Node> inOrder = [];
    private Node[] m_Items = [];
    private BoundaryLine m_Boundary;
    private Vector3 templatePosition;
    private int count;
    private int m_iHeadIndex;
    private bool m_bSliderPress;

    public override void SetDataCenter(ScrolledPanelDataCenter? dataCenter) => m_DataCenter = dataCenter;

    public override void SetSliderBarTop() => m_SliderBar.Value = 0;

    public override void ClearItem()
    {
        count = 0;
        ResizeContainer();
    }

    public override void RemoveItem()
    {
        if (count == 0)
            return;
        count--;
        ResizeContainer();
    }

    public override void AddItem(bool bResize)
    {
        count++;
        if (bResize)
            ResizeContainer();
    }

    /// <summary>Sizes the content and lays the objects out from the item that stands first now.</summary>
    public override void ResizeContainer()
    {
        m_Container.SetSize((int)MathF.Round(m_Panel.Width), count * m_ItemSize);
        if (count == 0)
        {
            resetItem();
            return;
        }
        // A shrunken list pulls the head back so that the objects do not run past its end: with 12
        // items and 7 objects it is at most 5, with 4 items 0.
        m_iHeadIndex = Math.Clamp(m_iHeadIndex, 0, Math.Max(0, count - m_Items.Length));
        m_Boundary = BoundaryLine.At(m_iHeadIndex, m_ItemSize);
        for (var i = 0; i < inOrder.Count; i++)
        {
            inOrder[i].Active = m_iHeadIndex + i < count;
            inOrder[i].LocalPosition = PositionOf(m_iHeadIndex + i);
        }
    }

    /// <summary>Back to the first item, with nothing shown.</summary>
    public void resetItem()
    {
        inOrder.Clear();
        inOrder.AddRange(m_Items);
        m_iHeadIndex = 0;
        m_Boundary = BoundaryLine.At(0, m_ItemSize);
        foreach (var item in m_Items)
            item.Active = false;
    }

    public Node[] getItems() => m_Items;

    /// <summary>Follows the slider, by one item at most.</summary>
    public void BarValueUpdateItem()
    {
        if (m_DataCenter == null || m_Items.Length == 0)
            return;
        // With 20 items of 60, 3 per page and a value of 0.4, position is -(60 * 17 * 0.4) = -408.
        // Under head 5 that lies below fButtom, -360, so the first object becomes item 12 and the
        // head 6, whose lines are -350 and -420.
        var position = -(m_ItemSize * (count - m_ItemPerPage) * m_SliderBar.Value);
        var next = m_iHeadIndex + m_Items.Length;
        if (position < m_Boundary.fButtom && next < count)
        {
            Move(0, inOrder.Count - 1, next);
            m_iHeadIndex++;
        }
        else if (position > m_Boundary.fTop && m_iHeadIndex > 0 && m_iHeadIndex < count)
        {
            // The head steps back first because the object coming in at the top stands for the new
            // head; on the way down, next was taken before the step.
            m_iHeadIndex--;
            Move(inOrder.Count - 1, 0, m_iHeadIndex);
        }
        m_Boundary = BoundaryLine.At(m_iHeadIndex, m_ItemSize);
    }

    /// <summary>
    /// Repaints without moving anything. ResizeContainer may give objects other items but does not
    /// paint them, so this brings their data in line.
    /// </summary>
    public override void UpdateItem()
    {
        if (m_DataCenter == null)
            return;
        for (var i = 0; i < inOrder.Count && m_iHeadIndex + i < count; i++)
            m_DataCenter.repaintAsk(m_iHeadIndex + i, inOrder[i]);
    }

    public void OnSliderbarPress(Node sender, bool bPress) => m_bSliderPress = bPress;

    public bool IsScroll() => m_ScrollView is { IsDragging: true } || m_bSliderPress;

    protected override void OnStart()
    {
        m_Items = new Node[m_ItemPerPage + Spare];
        for (var i = 0; i < m_Items.Length; i++)
        {
            var item = m_ItemTemplate.Create();
            templatePosition = item.LocalPosition;
            (item.LocalPosition, item.Active, item.Parent) = (Vector3.Zero, false, m_Container.Node);
            m_Items[i] = item;
        }
        m_SliderBar.Value = 0;
        m_SliderBar.Changed.Add(_ => BarValueUpdateItem());
        if (m_SliderBar.Thumb?.Get<Button>() is { } thumb)
            thumb.NormalColor = Color.White;
        m_Container.Pivot = Pivot.Top;
        resetItem();
        m_OnInitialized?.Invoke();
    }

    private void Move(int from, int to, int index)
    {
        var item = inOrder[from];
        inOrder.RemoveAt(from);
        inOrder.Insert(to, item);
        item.LocalPosition = PositionOf(index);
        m_DataCenter!.repaintAsk(index, item);
    }

    private Vector3 PositionOf(int index) => templatePosition with { Y = -m_ItemSize * (index + 0.5f) };
}
