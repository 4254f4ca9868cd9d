using Engine;

namespace EdgeRuns;

/// <summary>The light of a cell on the plate's ring.</summary>
public sealed class SingleFrame : Component
{
    private const int BlinkFrames = 30;

    private Sprite slight = null!;
    private EType animateType;
    private int counter;

    private enum EType
    {
        None,
        Fade,
        Blink,
        Shimmer,
    }

    public static SingleFrame Create(Node cell, int size) =>
        cell.Add<SingleFrame>(frame =>
        {
            frame.slight = cell.AddLight("glow", 0, 0, size * 2, "#ffd060a0");
            frame.slight.Alpha = 0;
        });

    /// <summary>The pointer passes: the light goes on and fades.</summary>
    public void Touch() => (animateType, slight.Alpha) = (EType.Fade, 1);

    /// <summary>The pointer stays: the light blinks, and then shimmers until it is touched.</summary>
    public void Spark() => (animateType, counter) = (EType.Blink, 0);

    protected override void OnUpdate()
    {
        switch (animateType)
        {
            case EType.Fade:
                slight.Alpha *= 0.94f;
                if (slight.Alpha < 0.01f)
                    (slight.Alpha, animateType) = (0, EType.None);
                break;
            case EType.Blink:
                slight.Alpha = 1 - counter % 2;
                if (++counter == BlinkFrames)
                    (animateType, counter) = (EType.Shimmer, 0);
                break;
            case EType.Shimmer:
                slight.Alpha = Math.Max(0, Maths.Sin(++counter * 0.5));
                break;
        }
    }
}
