using System.Globalization;
using System.Text;
using Engine;

namespace Lobby.Inbox;

/// <summary>Takes the inbox's requests in the server's place and only logs them. A reply can be typed in.</summary>
public sealed class InBoxFakeServer : Component
{
    private InBoxPacketParse? inBoxPacketParse;

    public bool UseFakeData
    {
        get;
        set
        {
            field = value;
            inBoxPacketParse?.TestServer = value ? Send : null;
        }
    }

    /// <summary>The rest of a reply, as decimal bytes with commas between them.</summary>
    public string byteText { get; set; } = "";

    public static void Send(byte[] request)
    {
        Log.Info("封包為:" + string.Join(", ", request));
        var meaning = request.ElementAtOrDefault(2) switch
        {
            31 => "收到查詢禮物封包",
            34 => "收到領取禮物盒封包 Key:" + Encoding.Unicode.GetString(request.AsSpan(3)),
            36 => "收到查詢禮物數量封包",
            39 => "收到領取全部禮物封包",
            100 => "收到廣告封包",
            _ => null,
        };
        if (meaning != null)
            Log.Info("InboxFakeServer:" + meaning);
    }

    public void Register(InBoxPacketParse parser) => (inBoxPacketParse, UseFakeData) = (parser, UseFakeData);

    /// <exception cref="FormatException">A piece of the text is no byte; nothing is handed on then.</exception>
    public void SendPacket(IEnumerable<byte> head)
    {
        byte[] reply = [.. head, .. byteText.Split(',').Select(ReadByte)];
        inBoxPacketParse?.RecvInBoxPacket(ref reply);
    }

    protected override void OnDestroyed() => UseFakeData = false;

    private static byte ReadByte(string piece) =>
        byte.TryParse(piece, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw new FormatException($"'{piece}' is no number from 0 to 255.");
}
