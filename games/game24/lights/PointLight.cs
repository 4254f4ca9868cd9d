/*
 * Flashes a set of lamps by counting frames in OnUpdate: SetFourTimeShine starts the count, and
 * the lamps then stay lit until SetNO_ACTIONShine puts them out.
 */
using Engine;

namespace Game24;

/// <summary>The two top lamps: the eyes of the clown. They flash four times for a win, and stay lit.</summary>
public sealed class PointLight : Component
{
    private const int ShowTime = 4;
    private const int Flashes = 4;

    private Sprite[] TopPointLight = [];
    private int TimeCount;
    private int ShineCount;
    private bool isFlashing;

    public static PointLight Create(Node parent, params Sprite[] lamps) =>
        parent.Add<PointLight>(light =>
        {
            light.TopPointLight = lamps;
            light.SetNO_ACTIONShine();
        });

    /// <summary>
    /// Starts over even in mid-flash; the lamps keep their present alpha until the first step.
    /// </summary>
    public void SetFourTimeShine() => (isFlashing, ShineCount, TimeCount) = (true, 0, 0);

    public void SetNO_ACTIONShine()
    {
        isFlashing = false;
        Show(0);
    }

    protected override void OnUpdate()
    {
        if (!isFlashing)
            return;
        TimeCount++;
        if (TimeCount == ShowTime)
        {
            Show(1);
            // The fourth lighting, at frame 28, ends the count, so the dark half doesn't follow
            // and the lamps stay on.
            isFlashing = ++ShineCount < Flashes;
        }
        else if (TimeCount == 2 * ShowTime)
        {
            Show(0);
            TimeCount = 0;
        }
    }

    private void Show(float alpha)
    {
        foreach (var lamp in TopPointLight)
            lamp.Alpha = alpha;
    }
}
