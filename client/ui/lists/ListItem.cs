using System.Numerics;
using Engine;

/// <summary>One of the few objects that a list shows its items in.</summary>
internal sealed class ListItem
{
    private readonly DragScroll[] drags;

    public ListItem(Node node)
    {
        Node = node;
        drags = [.. node.GetBelow<DragScroll>(inactiveToo: true)];
    }

    public Node Node { get; }

    /// <summary>The data item that it shows; -1 for none.</summary>
    public int Index { get; private set; } = -1;

    /// <summary>Whether the player can take hold of the item to scroll the list.</summary>
    public bool Draggable
    {
        set
        {
            foreach (var drag in drags)
                drag.Enabled = value;
        }
    }

    public void Show(int index, Vector3 position, ScrolledPanelDataCenter dataCenter)
    {
        Index = index;
        Node.LocalPosition = position;
        dataCenter.repaintAsk(index, Node);
        Node.Active = true;
    }

    public void Hide()
    {
        Index = -1;
        Node.Active = false;
    }
}
