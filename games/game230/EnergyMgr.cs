using Engine;

namespace Game230;

/// <summary>A bar that widens to the right, with a marker that rides on its end. It shrinks at once.</summary>
public sealed class EnergyMgr : Component
{
    private int defuallWidth;
    private float defualPosition;
    private int target;

    // set by the scene

    /// <summary>As wide as it is when empty; its pivot is on the left.</summary>
    public Sprite colorBar { get; set; } = null!;

    public Node image { get; set; } = null!;

    public float spriteTargetWidth { get; set; }

    /// <summary>Units a frame.</summary>
    public int speed { get; set; } = 1;

    public int TestValue { get; set; }

    public int TestMaxValue { get; set; }

    /// <summary>For trying the bar by hand: it grows from empty to the test values.</summary>
    public void Test()
    {
        ToDefual();
        SetEnergy(TestValue, TestMaxValue);
    }

    /// <summary>Without a maximum any amount fills it.</summary>
    public void SetEnergy(float value, int maxValue)
    {
        var fraction = value == 0 ? 0 : Math.Min(1, value / maxValue);
        target = defuallWidth + (int)(fraction * (spriteTargetWidth - defuallWidth));
        SetWidth(Math.Min(colorBar.Width, target));
    }

    public void ToDefual() => SetWidth(target = defuallWidth);

    protected override void OnCreated()
    {
        (defuallWidth, defualPosition) = (colorBar.Width, image.LocalPosition.X);
        target = defuallWidth;
    }

    protected override void OnUpdate()
    {
        if (colorBar.Width < target)
            SetWidth(Math.Min(target, colorBar.Width + speed));
    }

    private void SetWidth(int width)
    {
        colorBar.Width = width;
        image.LocalPosition = image.LocalPosition with { X = defualPosition + width - defuallWidth };
    }
}
