namespace Game32;

/// <summary>A stop of the light on the ring, and what the four reels inside the ring show with it.</summary>
/// <param name="marryData">The icon on which the light stops, 1 to 8, or <see cref="Exit"/>.</param>
/// <param name="soltData">The four icons, 1 to 8.</param>
public sealed record MarryByteData(int marryData, int[] soltData)
{
    public const int Exit = 0;
    public const int Icons = 8;
    public const int Reels = 4;

    private const int ExitCode = 8;

    /// <summary>As it is sent: the light's stop in the four highest bits, then three bits for each reel.</summary>
    public ushort Value =>
        (ushort)soltData.Aggregate(marryData == Exit ? ExitCode : marryData - 1, (bits, icon) => bits << 3 | icon - 1);

    /// <exception cref="FormatException">There is no such stop.</exception>
    public static MarryByteData Read(int value) =>
        new(
            (value >> 12) switch
            {
                ExitCode => Exit,
                < ExitCode and var code => code + 1,
                var code => throw new FormatException($"The ring has no stop {code}"),
            },
            [.. Enumerable.Range(0, Reels).Select(reel => (value >> 3 * (Reels - 1 - reel) & 7) + 1)]
        );
}
