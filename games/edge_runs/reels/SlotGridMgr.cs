using Engine;
using Games.Kit;
using Public;

namespace EdgeRuns;

/// <summary>
/// A cell that spins by itself: two icons run down through its window. After a hit another icon slides in. Everything is
/// counted in frames.
/// </summary>
public sealed class SlotGridMgr : Component
{
    /// <summary>From one icon to the next.</summary>
    public const int ItemSize = 104;

    private const float LeastSpeed = 5;

    /// <summary>Above this the icons are blurred.</summary>
    private const float BlurredFrom = 25;

    /// <summary>The icon on which the cell stops drops in from above and settles.</summary>
    private static readonly RollStopSetting Drop = new(
        new Curve((0, 1), (0.4f, -0.1f, Ease.OutQuad), (0.75f, 0.03f, Ease.InOutSine), (1, 0, Ease.InOutSine))
    );

    private readonly RollStop_ReboundByAniCurve rebound = new(Drop, ItemSize);
    private EStep step;
    private float speed;
    private float head;
    private double degree;
    private int lowerIcon;
    private int upperIcon;

    private enum EStep
    {
        Rest,
        Spin,
        Stop,
        Rebound,
        Refill,
        Shake,
    }

    // set by the scene

    /// <summary>The icon in the window.</summary>
    public Sprite Lower { get; set; } = null!;

    /// <summary>The one that comes in next.</summary>
    public Sprite Upper { get; set; } = null!;

    /// <summary>What runs by, from 0 on.</summary>
    public int Fillers { get; set; }

    public float Accelerator { get; set; }

    public float MaxSpeed { get; set; }

    public bool IsAtRest => step == EStep.Rest;

    /// <summary>The icon on which it stops.</summary>
    public int FinalIcon { get; set; }

    /// <summary>Shows an icon at rest.</summary>
    public void Show(int icon)
    {
        (step, speed, head, lowerIcon) = (EStep.Rest, 0, 0, FinalIcon = icon);
        upperIcon = DrawFiller();
        Lower.Alpha = Upper.Alpha = 1;
        Place();
    }

    /// <summary>The icons first move up a little.</summary>
    public void Spin()
    {
        Show(FinalIcon);
        (step, speed) = (EStep.Spin, -15);
    }

    public void Stop()
    {
        if (step == EStep.Spin)
            step = EStep.Stop;
    }

    /// <summary>Leaves the window empty.</summary>
    public void Empty() => Lower.Alpha = Upper.Alpha = 0;

    /// <summary>Another icon slides into the window.</summary>
    public void Refill(int icon)
    {
        Show(icon);
        (upperIcon, Lower.Alpha) = (icon, 0);
        (step, degree) = (EStep.Refill, 0);
        Place();
    }

    protected override void OnUpdate()
    {
        switch (step)
        {
            case EStep.Rest:
                return;
            case EStep.Spin:
                speed = Math.Min(speed + Accelerator, MaxSpeed);
                if (Roll())
                    upperIcon = DrawFiller();
                break;
            case EStep.Stop:
                speed = Math.Max(speed * 0.8f, LeastSpeed);
                if (Roll())
                    Land();
                break;
            case EStep.Rebound:
                var isOver = rebound.doEffect(ref head);
                head -= ItemSize;
                if (isOver)
                    Show(FinalIcon);
                break;
            case EStep.Refill:
                speed = Math.Min(speed + Accelerator, ItemSize / 2f);
                head -= speed;
                if (head <= -ItemSize)
                {
                    step = EStep.Shake;
                    Shake();
                }
                break;
            case EStep.Shake:
                Shake();
                break;
        }
        Place();
    }

    /// <summary>True when the upper icon has reached the window; it is the lower one then.</summary>
    private bool Roll()
    {
        head -= speed;
        if (head > -ItemSize)
            return false;
        (head, lowerIcon) = (head + ItemSize, upperIcon);
        return true;
    }

    private void Land()
    {
        (step, upperIcon, head) = (EStep.Rebound, FinalIcon, 0);
        rebound.resetEffect();
    }

    private void Shake()
    {
        speed *= 0.8f;
        head = (float)Math.Sin(degree++) * speed - ItemSize;
        if (speed < 0.5f)
            Show(FinalIcon);
    }

    /// <summary>Never the icon that goes before it.</summary>
    private int DrawFiller()
    {
        var icon = Maths.RandomInt(0, Fillers - 1);
        return icon < upperIcon ? icon : icon + 1;
    }

    private void Place()
    {
        Lower.Node.LocalPosition = new(0, head, 0);
        Upper.Node.LocalPosition = new(0, head + ItemSize, 0);
        var isBlurred = step is EStep.Spin or EStep.Stop && speed > BlurredFrom;
        Lower.SpriteName = isBlurred ? SymbolNames.Blurred(lowerIcon) : SymbolNames.Of(lowerIcon);
        Upper.SpriteName = isBlurred ? SymbolNames.Blurred(upperIcon) : SymbolNames.Of(upperIcon);
    }
}
