namespace Communication;

/// <summary>A group of players that the server announced on a service.</summary>
public sealed class CGroup(uint number, string name)
{
    private readonly Lock L_Sync = new();

    /// <summary>The other members, by player number.</summary>
    private readonly Dictionary<uint, CFarPlayer> c玩家 = [];

    public uint 編號 { get; } = number;

    public string 名稱 { get; } = name;

    /// <param name="record">Player number, the player's relay server, the player's own address.</param>
    public void Update(ByteArray record)
    {
        var number = ByteArray.readUInt(record, 4);
        lock (L_Sync)
        {
            if (c玩家.TryGetValue(number, out var member))
                member.重連完成(record);
            else
                c玩家.Add(number, new CFarPlayer(number, record));
        }
    }

    public void Remove(uint player)
    {
        lock (L_Sync)
        {
            if (c玩家.Remove(player, out var member))
                member.Close();
        }
    }

    public void Close()
    {
        lock (L_Sync)
        {
            foreach (var member in c玩家.Values)
                member.Close();
            c玩家.Clear();
        }
    }

    public void ForEachMember(Action<CFarPlayer> step)
    {
        lock (L_Sync)
            foreach (var member in c玩家.Values)
                step(member);
    }
}
