using System.Runtime.CompilerServices;

namespace Baker.Art;

/// <summary>Smooth chance, always the same for the same place: clouds, rock, the grain of wood.</summary>
internal static class Noise
{
    /// <summary>From 0 to 1, with hills about one step apart.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float At(float x, float y)
    {
        var (i, j) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var (u, v) = (Ease(x - i), Ease(y - j));
        return float.Lerp(
            float.Lerp(Hash(i, j), Hash(i + 1, j), u),
            float.Lerp(Hash(i, j + 1), Hash(i + 1, j + 1), u),
            v
        );
    }

    /// <summary>Hills with ever smaller ones on them; about 0.5 on average.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Rough(float x, float y, int octaves = 4)
    {
        var (sum, weight, total) = (0f, 1f, 0f);
        for (var i = 0; i < octaves; i++)
        {
            (sum, total) = (sum + weight * At(x, y), total + weight);
            (x, y, weight) = (x * 2.03f + 17, y * 2.03f + 5, weight / 2);
        }
        return sum / total;
    }

    /// <summary>Rises softly from 0 at <paramref name="from"/> to 1 at <paramref name="to"/>.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Step(float from, float to, float value) => Ease(Math.Clamp((value - from) / (to - from), 0, 1));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Hash(int x, int y)
    {
        var bits = (uint)(x * 374761393 + y * 668265263);
        bits = (bits ^ (bits >> 13)) * 1274126177;
        return (bits ^ (bits >> 16)) / 4294967296f;
    }

    private static float Ease(float part) => part * part * (3 - 2 * part);
}
