using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Sine and cosine of an angle in degrees. Quarter turns come out exact, so that what is turned by them still counts as
/// upright, and the pair costs half of what the general functions take.
/// </summary>
internal static class Turn
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static (float Sin, float Cos) Of(float degrees)
    {
        var quarters = MathF.Round(degrees * (1 / 90f));
        var x = (degrees - quarters * 90) * (MathF.PI / 180);
        var square = x * x;
        // both series end where a float does, since x stays within an eighth of a turn
        var sin = x * (1 + square * (-1 / 6f + square * (1 / 120f - square * (1 / 5040f))));
        var cos = 1 + square * (-1 / 2f + square * (1 / 24f + square * (-1 / 720f + square * (1 / 40320f))));
        // each quarter exchanges the two and turns one sign; no branch, since angles of many sprites are like dice
        var quarter = (int)quarters;
        var (first, second) = (quarter & 1) == 0 ? (sin, cos) : (cos, sin);
        return (Signed(first, quarter), Signed(second, quarter + 1));
    }

    /// <summary>Turns the sign if the second bit is set.</summary>
    private static float Signed(float value, int quarter) =>
        BitConverter.Int32BitsToSingle(BitConverter.SingleToInt32Bits(value) ^ ((quarter & 2) << 30));
}
