namespace Engine;

/// <summary>A switch that a click turns over. Of those of one group, one alone can be on.</summary>
public sealed class Toggle : Component
{
    private static readonly List<Toggle> Grouped = [];
    private bool value;
    private Widget? activeMark;

    public bool Value
    {
        get => value;
        set
        {
            if (this.value == value)
                return;
            Set(value, other => other.Value = false);
            Changed.Call(value);
        }
    }

    public Signal<bool> Changed { get; } = new();

    /// <summary>Toggles of the same number switch each other off; 0 stands alone.</summary>
    public int Group { get; set; }

    /// <summary>Shown only while the toggle is on.</summary>
    public Widget? ActiveMark
    {
        get => activeMark;
        set
        {
            activeMark = value;
            ShowMark();
        }
    }

    public void SetWithoutNotice(bool on) => Set(on, other => other.SetWithoutNotice(false));

    protected override void OnCreated() => Touch.On(Node).Click.Add(OnClick);

    protected override void OnEnabled() => Grouped.Add(this);

    protected override void OnDisabled() => Grouped.Remove(this);

    // the one of a group that is on goes off only when another is chosen
    private void OnClick(Node _) => Value = Group != 0 || !Value;

    private void Set(bool on, Action<Toggle> switchOff)
    {
        value = on;
        ShowMark();
        if (!on || Group == 0)
            return;
        foreach (var other in Grouped.ToArray())
            if (other != this && other.Group == Group)
                switchOff(other);
    }

    private void ShowMark()
    {
        if (ActiveMark != null)
            ActiveMark.Alpha = Value ? 1 : 0;
    }
}
