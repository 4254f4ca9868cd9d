using System.Security.Cryptography;
using System.Text;

namespace House;

/// <summary>The photo that somebody has on the made-up social network: head and shoulders before a colour of his own.</summary>
internal static class SocialPhoto
{
    private const int Side = 128;

    /// <summary>A bitmap file, three bytes a pixel from the lowest row up.</summary>
    public static byte[] Of(string who)
    {
        const int headers = 26;
        var colour = SHA256.HashData(Encoding.UTF8.GetBytes(who))[..3];
        var strongest = colour[0] % 3;
        (colour[strongest], colour[(strongest + 1) % 3]) = (255, 0); // never grey
        var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes);
        file.Write("BM"u8);
        Array.ForEach<int>([headers + Side * Side * 3, 0, headers, 12], file.Write);
        Array.ForEach<short>([Side, Side, 1, 24], file.Write);
        for (var pixel = 0; pixel < Side * Side; pixel++)
        {
            var (y, x) = Math.DivRem(pixel, Side);
            var white = Math.Max(Cover(x - 64, y - 80, 26), Cover(x - 64, y, 48));
            foreach (var part in colour)
                file.Write((byte)double.Lerp(30 + part / 2 + y / 2, 245, white));
        }
        return bytes.ToArray();
    }

    /// <summary>How much of a pixel lies in a disc round 0, 0.</summary>
    private static double Cover(int x, int y, int radius) => Math.Clamp(radius - double.Hypot(x, y), 0, 1);
}
