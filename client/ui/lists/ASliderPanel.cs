using Engine;

/// <summary>A list whose place is the value of a slider, 0 at its start and 1 at its end.</summary>
public abstract class ASliderPanel : Component
{
    public virtual void SetDataCenter(ScrolledPanelDataCenter? dataCenter) { }

    public virtual void SetSliderBarTop() { }

    public virtual void UpdateItem() { }

    public virtual void ClearItem() { }

    public virtual void RemoveItem() { }

    public virtual void AddItem(bool bResize) { }

    public virtual void ResizeContainer() { }
}
