/*
 * Scrolls a list of m_ItemCount items with the node's own children, which are stacked downwards
 * from zero. A move of the panel's clip or a change of the count can lead to WrapItem, which reads
 * an object's data index from its position, shifts objects that lie too far from the panel's
 * centre and calls OnUpdateItem for the new index. Items may be counted before OnStart: WrapItem
 * does nothing until the children are set up, and OnStart then paints what was counted.
 */
using System.Numerics;
using Engine;

/// <summary>
/// A vertical list whose few objects come in again at the other end as the content scrolls; each then asks its owner
/// for the data that belongs there.
/// </summary>
public class WrapItems : Component
{
    public delegate void UpdateItem(Node item, int dataIndex);

    public UpdateItem? OnUpdateItem;
    public Panel m_Panel = null!;
    public ScrollView m_ScrollView = null!;

    /// <summary>From one item to the next.</summary>
    public int m_ItemSize;

    private readonly List<Node> m_Children = [];
    private readonly List<Widget> m_ChildrenWidget = [];
    private int m_ItemCount;
    private bool m_bInitialized;
    private bool m_bUpdateAllItems;
    private Vector3 m_OriPanelPos;
    private Vector2 m_OriPanelClipOffset;

    public void AddItem(bool bWrapItem)
    {
        m_ItemCount++;
        m_bUpdateAllItems = m_ItemCount < m_Children.Count;
        if (bWrapItem)
            WrapItem();
    }

    public void RemoveItem()
    {
        if (m_ItemCount == 0)
            return;
        m_ItemCount--;
        UpdateAllItems();
    }

    public void UpdateAllItems()
    {
        m_bUpdateAllItems = true;
        WrapItem();
    }

    public void UpdateItemData(Node item, int index) => OnUpdateItem?.Invoke(item, index);

    /// <summary>Back to the start, with nothing shown.</summary>
    public void Clear()
    {
        m_ItemCount = 0;
        InitChild();
        m_Panel.Node.LocalPosition = m_OriPanelPos;
        m_Panel.ClipOffset = m_OriPanelClipOffset;
        foreach (var widget in m_ChildrenWidget)
            widget.Alpha = 0;
    }

    /// <summary>
    /// Gives the index negated, as items run downwards: Y = -300 at size 60 gives -5, so WrapItem
    /// turns the sign. Rounding forgives small offsets.
    /// </summary>
    public int GetDataIndex(Vector3 position) => Maths.RoundHalfEven(position.Y / m_ItemSize);

    public float GetDistance(Vector3 a, Vector3 b) => a.Y - b.Y;

    public void OnMove(Panel panel) => WrapItem();

    public void WrapItem()
    {
        if (!m_bInitialized)
            return;
        var span = m_Children.Count * m_ItemSize;
        var center = m_Panel.Center(Node);
        for (var i = 0; i < m_Children.Count; i++)
        {
            var item = m_Children[i];
            var dataIndex = -GetDataIndex(item.LocalPosition);
            // A full repaint leaves the objects where they are and asks for their data again; the
            // flag is cleared after the loop, so it holds for one pass.
            if (m_bUpdateAllItems)
            {
                if (dataIndex < m_ItemCount)
                    UpdateItemData(item, dataIndex);
            }
            else if (MathF.Abs(GetDistance(item.LocalPosition, center)) > span * 0.5f)
            {
                // a jump may leave an item several spans behind
                var spans = MathF.Round(GetDistance(center, item.LocalPosition) / span);
                // Ten objects of 60 span 600: with the centre at -640, the object at 0 is 640
                // away, more than 300, so spans is -1, candidate -600 and the index 10. The object
                // moves there if the list has an item 10, and otherwise stays put.
                var candidate = item.LocalPosition + new Vector3(0, spans * span, 0);
                dataIndex = -GetDataIndex(candidate);
                if (dataIndex >= 0 && dataIndex < m_ItemCount)
                {
                    item.LocalPosition = candidate;
                    UpdateItemData(item, dataIndex);
                }
            }
            // Objects without an item are hidden by alpha and not deactivated; the pressed one
            // keeps the alpha it has.
            if (Input.Pressed != item)
                m_ChildrenWidget[i].Alpha = dataIndex >= 0 && dataIndex < m_ItemCount ? 1 : 0;
        }
        m_bUpdateAllItems = false;
        m_ScrollView.WholeContent = WholeContent();
        m_ScrollView.UpdateBars(false);
    }

    protected override void OnStart()
    {
        m_Panel.OnClipMove.Set(OnMove);
        m_OriPanelPos = m_Panel.Node.LocalPosition;
        m_OriPanelClipOffset = m_Panel.ClipOffset;
        InitChild();
        m_bInitialized = true;
        if (m_ItemCount > 0)
            UpdateAllItems();
    }

    /// <summary>What all data would cover: there the list springs back, and its bar goes by it.</summary>
    private Rect WholeContent()
    {
        // Zero is the middle of item 0, so the content starts half an item above it: 20 items of
        // 60 reach from 30 to -1170, which is 1200. The few objects cannot tell this length, so it
        // comes from m_ItemCount.
        var top = m_Panel.Node.ToLocal(Node.ToWorld(new(0, m_ItemSize * 0.5f, 0))).Y;
        var bottom = m_Panel.Node.ToLocal(Node.ToWorld(new(0, m_ItemSize * (0.5f - m_ItemCount), 0))).Y;
        return Rect.Between(m_Panel.BaseClip.MinX, bottom, m_Panel.BaseClip.MaxX, top);
    }

    private void InitChild()
    {
        m_Children.Clear();
        m_ChildrenWidget.Clear();
        foreach (var child in Node.Children)
        {
            child.LocalPosition = new(0, -m_Children.Count * m_ItemSize, 0);
            m_Children.Add(child);
            m_ChildrenWidget.Add(child.Need<Widget>());
        }
    }
}
