namespace Game.Tool;

/// <summary>
/// The angles of a wheel that turns one way. Anticlockwise they run from 0 up to 360, clockwise from 0 down to -360.
/// Slices lie around the multiples of their width, so the wheel's edges lie half a slice beside them.
/// </summary>
public sealed class RouletteHandler
{
    public static readonly RouletteHandler ClockWise = new(-1);
    public static readonly RouletteHandler AntiClockWise = new(1);

    private const float DEGREES_PER_CIRCLE = 360;
    private const float HALF_VALUE = 0.5f;

    private readonly int direction;

    private RouletteHandler(int direction) => this.direction = direction;

    public static float calculateIntervalDeg(int iRewardCount) => DEGREES_PER_CIRCLE / iRewardCount;

    public float convertToCurrentDeg(float value)
    {
        var rest = value * direction % DEGREES_PER_CIRCLE;
        return (rest < 0 ? rest + DEGREES_PER_CIRCLE : rest) * direction;
    }

    /// <summary>The edge that is watched from this angle on. A clockwise wheel may have passed it already.</summary>
    public float initNextBlockDeg(float fCurrentDeg, float fIntervalDeg)
    {
        var slice = Math.Max(1, MathF.Floor(fCurrentDeg * direction / fIntervalDeg) + 1);
        return (slice * direction + HALF_VALUE) * fIntervalDeg;
    }

    /// <summary>The whole way of a turn that ends on a slice; negative when clockwise.</summary>
    public float calculateRotaryDeg(
        float fOffsetDeg,
        int iRewardIndex,
        int iExtraRotaryCount,
        float fIntervalDeg,
        float fCurDeg
    )
    {
        var way = iRewardIndex * fIntervalDeg - fOffsetDeg - fCurDeg * direction;
        if (way < 0)
            way += DEGREES_PER_CIRCLE;
        return (way + iExtraRotaryCount * DEGREES_PER_CIRCLE) * direction;
    }

    /// <summary>The wheel has come to the edge.</summary>
    public bool isTriggerBlock(float fNextBlockDeg, float fCurDeg) => fNextBlockDeg * direction <= fCurDeg * direction;

    /// <summary>Goes on to the first edge beyond the angle.</summary>
    public void updateNextBlockDeg(ref float fNextBlockDeg, float fCurDeg, float fIntervalDeg)
    {
        var passed = MathF.Floor((fCurDeg - fNextBlockDeg) * direction / fIntervalDeg) + 1;
        fNextBlockDeg += passed * fIntervalDeg * direction;
    }
}
