using System.Runtime.InteropServices;

namespace Communication;

/// <summary>Bytes on their way between a stream and its frames: 3 bytes of length, big-endian, then the body.</summary>
public sealed class FrameBuffer
{
    private const int packageSizeCount = 3;

    private readonly List<byte> recvPackage = [];
    private int taken;

    private ReadOnlySpan<byte> Rest => CollectionsMarshal.AsSpan(recvPackage)[taken..];

    /// <summary>The length that the frame being received says it has; 0 before its head is there.</summary>
    public int AnnouncedLength => Rest.Length < packageSizeCount ? 0 : 封包解析.byte轉數值(Rest[0], Rest[1], Rest[2]);

    public static byte[] Pack(ByteArray body) =>
        [.. ByteArray.writeInt(body.Count, packageSizeCount).ToArray(), .. body.ToArray()];

    public void Append(ReadOnlySpan<byte> received)
    {
        recvPackage.RemoveRange(0, taken);
        taken = 0;
        recvPackage.AddRange(received);
    }

    /// <summary>None while the next frame is incomplete. An empty body waits for the byte after it.</summary>
    public ByteArray? Cut()
    {
        var length = AnnouncedLength;
        if (Rest.Length <= packageSizeCount || Rest.Length - packageSizeCount < length)
            return null;
        var body = new ByteArray(Rest.Slice(packageSizeCount, length));
        taken += packageSizeCount + length;
        return body;
    }

    public void Clear()
    {
        recvPackage.Clear();
        taken = 0;
    }
}
