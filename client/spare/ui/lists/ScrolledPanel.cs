/*
 * Shows a long list with only enough row objects for the page and its margins. The add, remove and
 * clear methods change the count and lead to resizeBasePanel, which fits the grid's size and then
 * calls barMoved; a change of the slider calls barMoved directly. That method works out which rows
 * are near the view, and has each row object show one of them or hide. OnStart must have built the
 * row objects before anything can appear.
 */
using System.Numerics;
using Engine;

/// <summary>A vertical list of rows of one height, a fixed number of which is visible.</summary>
public class ScrolledPanel : Component
{
    public delegate void OnActive();

    /// <summary>Rows painted beyond each end of the page.</summary>
    private const int Margin = 2;

    public Slider myScrollBar = null!;

    /// <summary>Holds the rows.</summary>
    public Panel m_Panel = null!;

    /// <summary>Its widget takes the size of all rows.</summary>
    public Node myuiGrid = null!;

    public Template subUnitTemplate = null!;
    public int fixedHeight = 30;
    public int visibleUNIT = 7;
    public ScrolledPanelDataCenter? dataCenter;
    public Vector3 baseScale = Vector3.One;
    public OnActive? m_OnActive;

    private ListItem[] displayer = [];
    private ScrollView? m_ScrollView;
    private Vector3 templatePosition;
    private int count;
    private bool bScrollBarPress;

    public void addAUnit()
    {
        addAUnitDataOnly();
        resizeBasePanel();
    }

    /// <summary>For many rows at once: call <see cref="resize"/> after the last one.</summary>
    public void addAUnitDataOnly() => count++;

    public void removeUnit()
    {
        if (count == 0)
            return;
        count--;
        resizeBasePanel();
    }

    public void clear()
    {
        // Zeroed before the slider moves, since its change can call barMoved, which must not ask
        // for rows that are gone.
        count = 0;
        myScrollBar.Value = 0;
        resizeBasePanel();
    }

    public void resize() => resizeBasePanel();

    /// <summary>Moves the content to where the slider stands.</summary>
    public void UpdateScrollView() => m_ScrollView?.MoveToBars();

    public void OnScrollBarPress(Node sender, bool bPress) => bScrollBarPress = bPress;

    public bool IsScroll() => m_ScrollView is { IsDragging: true } || bScrollBarPress;

    public void barMoved()
    {
        if (dataCenter == null)
            return;
        // The slider covers only the rows that don't fit on the page: with 100 rows of 30, 7
        // visible and the slider at 0.5, top is 30 * 93 * 0.5 = 1395.
        var top = fixedHeight * (count - visibleUNIT) * myScrollBar.Value;
        // That top is 46.5 rows down, so first is 47 - 2 = 45 and end is 46 + 7 + 2 = 55: ten rows
        // are shown and the eleventh object hides. The span never exceeds visibleUNIT + 2 *
        // Margin, the number of objects.
        var first = Math.Max(0, (int)MathF.Ceiling(top / fixedHeight) - Margin);
        var end = Math.Min(count, (int)MathF.Floor(top / fixedHeight) + visibleUNIT + Margin);
        for (var i = 0; i < displayer.Length; i++)
            if (first + i < end)
                displayer[i].Show(first + i, PositionOf(first + i), dataCenter);
            else
                displayer[i].Hide();
    }

    protected override void OnStart()
    {
        displayer = new ListItem[visibleUNIT + 2 * Margin];
        for (var i = 0; i < displayer.Length; i++)
        {
            var item = subUnitTemplate.Create();
            // Read before the position is zeroed below, because PositionOf takes X and Z from it.
            templatePosition = item.LocalPosition;
            (item.LocalScale, item.LocalPosition, item.Active) = (baseScale, Vector3.Zero, false);
            item.Parent = m_Panel.Node;
            displayer[i] = new(item);
        }
        // Set before Moved is hooked, so this doesn't paint; rows counted earlier wait for the
        // next resize or slider change.
        myScrollBar.Value = 0;
        myScrollBar.Changed.Add(Moved);
        m_ScrollView = m_Panel.Node.Get<ScrollView>();
        foreach (var part in new[] { myScrollBar.Foreground, myScrollBar.Background })
            if (part != null)
                Touch.On(part.Node).Press.Add(Pressed);
        // Comes last, so a listener can add rows and see them painted.
        m_OnActive?.Invoke();
    }

    private void resizeBasePanel()
    {
        var height = count * fixedHeight;
        // Ten rows of 30 give 15 - 150 = -135. With a centred pivot the grid then reaches from 15
        // down to -285, and its top stays at 15 however many rows there are.
        myuiGrid.LocalPosition = myuiGrid.LocalPosition with { Y = fixedHeight / 2 - height / 2 };
        myuiGrid.Need<Widget>().SetSize((int)m_Panel.Width, height);
        barMoved();
    }

    private Vector3 PositionOf(int index) => templatePosition with { Y = -fixedHeight * index };

    private void Moved(float value) => barMoved();

    private void Pressed((Node Node, bool Down) press) => OnScrollBarPress(press.Node, press.Down);
}
