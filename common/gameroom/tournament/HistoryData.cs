/*
 * Reads a player's past results, a count byte and then the entries, in the layout of
 * TournamentMessages.History.
 */
using Communication;

namespace Game251;

/// <summary>What the player won in an earlier tournament.</summary>
public readonly record struct HistoryData(ushort gameID, byte rank, long prize, DateTime date)
{
    public static HistoryData[] Read(封包解析 data)
    {
        var entries = new HistoryData[data.Get_Byte()];
        // Arguments are evaluated from left to right, as the packet needs.
        for (var i = 0; i < entries.Length; i++)
            entries[i] = new(data.Get_UShort_2(), data.Get_Byte(), data.Get_Long(6), data.Get_DateTime());
        return entries;
    }
}
