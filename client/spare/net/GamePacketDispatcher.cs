/*
 * Polls a VirtualPacket on its own node every tenth of a second and passes each packet's remaining
 * bytes to the handlers registered for its two leading bytes. Those bytes are packed into one
 * ushort, which keys the table. Adding, removing and reading all convert through TryGetType, so a
 * malformed type is logged and ignored in each.
 */
using Communication;
using Engine;

namespace Public;

/// <summary>Hands the prepared packets of a test scene to the handlers of their type, the first two bytes.</summary>
public sealed class GamePacketDispatcher : Component
{
    private const float Interval = 0.1f;
    /// <summary>
    /// Doubles as the mark of a failed conversion, so the bytes FF FF can't serve as a type.
    /// </summary>
    private const ushort WrongType = 0xFFFF;

    private readonly Dictionary<ushort, List<Handler>> dispatchTable = [];

    public delegate void Handler(ref byte[] data);

    public void ByteToUShort(ref byte[] bType, ref ushort uType)
    {
        if (bType is [var high, var low])
        {
            uType = (ushort)封包解析.byte轉數值(high, low);
            return;
        }
        Log.Error(
            " Wrong game packet type, please check the parameter of packetType, it only be byte array that length is 2!"
        );
        uType = WrongType;
    }

    /// <summary>
    /// High byte first, the order in which types are written: 0x1234 gives 0x12 and 0x34.
    /// </summary>
    public void ShortToByte(ref ushort utype, ref byte byte1, ref byte byte2) =>
        (byte1, byte2) = ((byte)(utype >> 8), (byte)utype);

    /// <summary>A type may have several handlers; they run in the order added.</summary>
    public void AddHandler(byte[] packetType, Handler handler)
    {
        if (!TryGetType(packetType, out var type))
            return;
        if (!dispatchTable.TryGetValue(type, out var handlers))
            dispatchTable[type] = handlers = [];
        handlers.Add(handler);
    }

    public void RemoveHandler(byte[] packetType, Handler handler)
    {
        if (!TryGetType(packetType, out var type))
            return;
        if (!dispatchTable.TryGetValue(type, out var handlers))
        {
            Log.Warn("You are wanting remove a handler that is not exist in table!");
            return;
        }
        handlers.Remove(handler);
        // Takes effect only if that was the last handler; otherwise the type stays.
        RemovePacketType(packetType);
    }

    /// <summary>Forgets a type that has no handler left.</summary>
    public void RemovePacketType(byte[] packetType)
    {
        // The pattern also turns away a type that isn't in the table, as null is no list with a
        // count of 0.
        if (!TryGetType(packetType, out var type) || dispatchTable.GetValueOrDefault(type) is not { Count: 0 })
            return;
        Log.Info($"Remove type {packetType[0]} {packetType[1]} from table.");
        dispatchTable.Remove(type);
    }

    public void DisplayDispachTable()
    {
        Log.Info("\t\t\t====== Dispach Table ======\n");
        foreach (var (type, handlers) in dispatchTable)
            Log.Info($"\t\t\t code : {type >> 8} {type & 0xFF} \t\t{string.Join(", ", handlers)} \n");
    }

    public void GraphicUpdate()
    {
        Log.Info("read");
        byte[] packet = [];
        // The slice needs a packet of at least two bytes.
        if (!Node.Need<VirtualPacket>().read(ref packet) || !TryGetType(packet[..2], out var type))
            return;
        var data = packet[2..];
        // Loops over a copy, so a handler may add or remove handlers meanwhile. The data goes by
        // reference: what one handler puts there, the next one receives. A type without handlers
        // is skipped silently.
        foreach (var handler in dispatchTable.GetValueOrDefault(type, []).ToArray())
            handler(ref data);
    }

    protected override void OnStart()
    {
        Log.Info("offline : dispacher.");
        // Clears a schedule already set, so that two never poll side by side.
        CancelLater(GraphicUpdate);
        Later(Interval, GraphicUpdate, Interval);
    }

    private bool TryGetType(byte[] packetType, out ushort type)
    {
        type = 0;
        ByteToUShort(ref packetType, ref type);
        return type != WrongType;
    }
}
