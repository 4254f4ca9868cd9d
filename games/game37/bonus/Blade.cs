/*
 * Places a blade on the rim of the outermost ring from two values: its angle, and the share to
 * which it is open. A change of either ends in Place, which sets position, tilt and size together.
 */
using Engine;

namespace Game37;

/// <summary>One blade of the cage. It slides out under the frame, and stands round it like a petal.</summary>
public sealed class Blade
{
    private const float _CHANGE_ANGLE = 7.6f;
    private const float FirstAngle = 10;
    private const float SlideSeconds = 0.2f;
    private const float SlideWay = 86;

    private readonly Sprite blade;
    private float open;

    public Blade(Sprite blade, int pair, int side)
    {
        (this.blade, Pair, Side) = (blade, pair, side);
        // Goes through the setter, which places the blade, still closed.
        Angle = Home;
    }

    public int Pair { get; }

    /// <summary>-1 on the left, 1 on the right.</summary>
    public int Side { get; }

    /// <summary>
    /// Pair 2 on the left stands at -(10 + 7.6 * 2) = -25.2 degrees.
    /// </summary>
    public float Home => (FirstAngle + _CHANGE_ANGLE * Pair) * Side;

    public float Angle
    {
        get;
        set
        {
            field = value;
            Place(open);
        }
    }

    public bool IsOpen
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Tween
                .Value(open, value ? 1 : 0, SlideSeconds, Place)
                .Ease(value ? Ease.OutBack : Ease.OutCubic)
                .Bind(blade);
        }
    }

    private void Place(float share)
    {
        // Kept so that a new slide starts from where the blade is. OutBack carries the share a
        // little past 1 before it settles.
        open = share;
        blade.Node.LocalPosition = new(CGameRoll.At(Angle, CGameRoll.RadiusOf(Dial.Rings - 1) + SlideWay * share), 0);
        blade.Node.LocalAngle = -Angle;
        blade.Node.LocalScale = new(1 + 0.2f * share, 1 + 0.1f * share, 1);
    }
}
