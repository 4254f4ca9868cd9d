/*
 * Shows a run of objects, from startIndex on, in the children of grid. The bar and the two buttons
 * end in Refresh, which hides the old run, fills the slots and sets the bar to match; settingBar
 * keeps that last step from being taken for a user's move. AddObject changes the list without
 * repainting, so a Refresh has to follow for a new entry to appear, while DelObject and Clear
 * refresh by themselves.
 */
using Engine;

namespace Public;

/// <summary>Shows a long list in a few fixed slots; a bar and two buttons move it on.</summary>
public class ZibScrollBarHandler : Component
{
    /// <summary>Its children are the slots.</summary>
    public Node? grid;

    public bool hideWhenStart = true;

    private readonly List<ZibScrollBarObject> objects = [];
    private int startIndex;
    private bool settingBar;

    private int Overhang => objects.Count - (grid?.Children.Count ?? 0);

    /// <summary>False if the list has the name already: that entry takes over the new one's data.</summary>
    public bool AddObject(ZibScrollBarObject? added)
    {
        if (added == null)
            return false;
        if (objects.Find(known => known.name == added.name) is { } same)
        {
            same.ModifyByObject(added);
            return false;
        }
        objects.Add(added);
        return true;
    }

    public void DelObject(ZibScrollBarObject? removed)
    {
        if (removed != null)
            DelObject(removed.name);
    }

    public void DelObject(string name)
    {
        var index = objects.FindIndex(known => known.name == name);
        if (index >= 0)
            objects.RemoveAt(index);
        Refresh(startIndex);
    }

    public void Clear()
    {
        objects.Clear();
        Refresh(0);
    }

    /// <summary>Shows the list from an index on; -1 from where it stands.</summary>
    public void Refresh(int newIndex)
    {
        if (grid == null)
            return;
        // Must come before startIndex changes, because HideAll uses the old value to find the
        // entries whose _sceneObject it clears.
        HideAll();
        if (newIndex != -1)
            startIndex = newIndex;
        for (var i = 0; i < grid.Children.Count && startIndex + i < objects.Count; i++)
        {
            var (slot, shown) = (grid.Children[i], objects[startIndex + i]);
            slot.Active = true;
            shown._sceneObject = slot;
            shown.SetToSceneObject(slot);
        }
        // A list that just fills the slots would give 0 / 0 below, which is NaN, so the bar is
        // left alone.
        if (Node.Get<Slider>() is not { } bar || startIndex == 0 && Overhang == 0)
            return;
        // With 10 entries and 4 slots Overhang is 6, and startIndex 3 gives 0.5.
        var value = Math.Min(1, (float)startIndex / (Overhang < 0 ? 1 : Overhang));
        if (MathF.Abs(value - bar.Value) <= 0.01f)
            return;
        settingBar = true;
        bar.Value = value;
        settingBar = false;
    }

    public void HideAll()
    {
        if (grid == null)
            return;
        for (var i = 0; i < grid.Children.Count; i++)
        {
            grid.Children[i].Active = false;
            if (startIndex + i < objects.Count)
                objects[startIndex + i]._sceneObject = null;
        }
    }

    public void onValueChange()
    {
        if (settingBar || Overhang < 1 || Node.Get<Slider>() is not { } bar)
            return;
        // The cast rounds down: with Overhang 6 a value of 0.5 gives 3 and 0.99 gives 5, so the
        // last position needs the full 1.
        var newIndex = (int)(bar.Value * Overhang);
        if (newIndex != startIndex)
            Refresh(newIndex);
    }

    public void onClickButtonDown()
    {
        // Stops where the last entry stands in the last slot; a list shorter than the slots has a
        // negative Overhang and does not move.
        if (startIndex < Overhang)
            Refresh(startIndex + 1);
    }

    public void onClickButtonUp()
    {
        if (startIndex > 0)
            Refresh(startIndex - 1);
    }

    protected override void OnStart()
    {
        foreach (var button in Node.GetBelow<Button>(inactiveToo: true))
            if (button.Node.Name == "ButtonDown")
                button.Click.Set(onClickButtonDown);
            else if (button.Node.Name == "ButtonUp")
                button.Click.Set(onClickButtonUp);
        Node.Get<Slider>()?.Changed.Add(_ => onValueChange());
        if (hideWhenStart)
            HideAll();
    }
}
