using System.Reflection;

namespace Tests.Client;

/// <summary>Files as a server would send them.</summary>
internal static class SampleFiles
{
    /// <summary>A short sound.</summary>
    public static byte[] Tone { get; } = ReadTone();

    /// <summary>A picture of one pixel.</summary>
    public static byte[] Pixel { get; } =
        Convert.FromBase64String(
            "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=="
        );

    private static byte[] ReadTone()
    {
        using var tone = Assembly.GetExecutingAssembly().GetManifestResourceStream("tone.ogg")!;
        var bytes = new byte[tone.Length];
        tone.ReadExactly(bytes);
        return bytes;
    }
}
