/*
 * Reuses a fixed set of nodes for a list of any length: node i shows item m_iHead + i. A change of
 * the slider goes through BarValueChange, which shifts the head by one at most, and ReflashPotion,
 * which paints the page or takes the step back. A change of the count goes through
 * ResetVaribleValue, which works out the sizes again, clamps the head and repaints.
 */
using Engine;

/// <summary>A vertical list that moves on by one item with each change of its slider and then paints the whole page.</summary>
public class RefromSlider : ASliderPanel
{
    private const int Spare = 3;

    public ScrolledPanelDataCenter? m_DataCenter;

    /// <summary>Takes the size of all items.</summary>
    public Widget m_Widget = null!;

    public Slider m_Slider = null!;
    public Template m_ItemTemplate = null!;
    public float m_fItemSize;
    public int m_iPerPageItem;

    private Node[] m_arrItem = [];
    private int count;
    private int m_iHead;
    private int m_iAdd;

    /// <summary>How far the slider moves for one item.</summary>
    private float m_fPerItemProportion;

    public override void SetDataCenter(ScrolledPanelDataCenter? dataCenter) => m_DataCenter = dataCenter;

    public override void SetSliderBarTop() => m_Slider.Value = 0;

    public override void UpdateItem() => BarValueChange();

    public override void ClearItem()
    {
        count = 0;
        ResetVaribleValue();
    }

    public override void RemoveItem()
    {
        if (count == 0)
            return;
        count--;
        ResetVaribleValue();
    }

    public override void AddItem(bool bResize)
    {
        count++;
        ResetVaribleValue();
    }

    public override void ResizeContainer() => ResetVaribleValue();

    public void ResetVaribleValue()
    {
        m_Widget.Height = count * (int)m_fItemSize;
        // With 20 items of 50 and 5 a page this is 50 / (1000 - 250), or 1/15 of the slider. It is
        // infinite when the items just fill a page, so the head never moves, and negative when
        // they are fewer.
        m_fPerItemProportion = m_fItemSize / (m_Widget.Height - m_fItemSize * m_iPerPageItem);
        for (var i = 0; i < m_arrItem.Length; i++)
            m_arrItem[i].Active = i < count;
        // a list that shrank may not reach as far down as the page stands
        m_iHead = Math.Clamp(m_iHead, 0, Math.Max(0, count - m_arrItem.Length));
        // With no step pending, ReflashPotion has nothing to take back.
        m_iAdd = 0;
        ReflashPotion();
    }

    public void BarValueChange()
    {
        // With a step of 1/15 and the head at 3, the page stays while the slider is between 3/15
        // and 4/15.
        if (m_Slider.Value > m_fPerItemProportion * (m_iHead + 1))
            m_iAdd = 1;
        else if (m_Slider.Value < m_fPerItemProportion * m_iHead)
            m_iAdd = -1;
        else
            return;
        m_iHead += m_iAdd;
        ReflashPotion();
    }

    public void ReflashPotion()
    {
        if (m_DataCenter == null)
            return;
        // A list shorter than the set of nodes is painted whole from item 0; the test below then
        // always holds and undoes the step.
        if (count < m_arrItem.Length)
            Paint(0, count);
        // Refuses a step past either end: with 20 items and 8 nodes the head stops at 12, where
        // items 12 to 19 are shown.
        if (m_iHead < 0 || count < m_iHead + m_arrItem.Length)
        {
            m_iHead -= m_iAdd;
            m_iAdd = 0;
            return;
        }
        Paint(m_iHead, m_arrItem.Length);
    }

    protected override void OnStart()
    {
        m_arrItem = new Node[m_iPerPageItem + Spare];
        for (var i = 0; i < m_arrItem.Length; i++)
        {
            var item = m_ItemTemplate.Create();
            (item.LocalPosition, item.Active, item.Parent) = (new(0, -m_fItemSize * i, 0), i < count, m_Widget.Node);
            m_arrItem[i] = item;
        }
        m_Slider.Changed.Add(_ => BarValueChange());
        // Paints items that were counted before the nodes existed.
        ReflashPotion();
    }

    private void Paint(int first, int number)
    {
        for (var i = 0; i < number; i++)
        {
            m_arrItem[i].LocalPosition = new(0, -m_fItemSize * (first + i), 0);
            m_DataCenter!.repaintAsk(first + i, m_arrItem[i]);
        }
    }
}
