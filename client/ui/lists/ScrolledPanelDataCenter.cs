using Engine;

/// <summary>Owns the data of a list and paints it: the list has objects for the visible items only.</summary>
public interface ScrolledPanelDataCenter
{
    /// <summary>Paints the item of this index into one of the list's objects.</summary>
    void repaintAsk(int dataIndex, Node displayer);
}
