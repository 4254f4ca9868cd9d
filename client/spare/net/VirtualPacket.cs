/*
 * Keeps a single pending choice of packet: a later Produce call replaces an unread one instead of
 * queueing behind it, and read uses it up.
 */
using Engine;

namespace Public;

/// <summary>Plays the server in a test scene: each press of a button yields one prepared packet.</summary>
public sealed class VirtualPacket : Component
{
    public enum DATA_TYPE
    {
        NO_DATA,
        INITIAL_DATA,
        GAME_DATA,
    }

    public byte[] InitialData { get; set; } = [];

    public byte[] GameData { get; set; } = [];

    public DATA_TYPE dataType { get; private set; }

    public void ProducceVitualIninitailData()
    {
        Log.Info("produce init data");
        dataType = DATA_TYPE.INITIAL_DATA;
    }

    public void ProduceVirtualGameData() => dataType = DATA_TYPE.GAME_DATA;

    public bool read(ref byte[] output)
    {
        var chosen = dataType;
        // Cleared before the test, so each choice is delivered once; on false, output keeps what
        // the caller had in it.
        dataType = DATA_TYPE.NO_DATA;
        if (chosen == DATA_TYPE.NO_DATA)
            return false;
        output = [.. chosen == DATA_TYPE.INITIAL_DATA ? InitialData : GameData];
        return true;
    }
}
