/*
 * Keeps two dictionaries over the same groups, changed together under one lock, so that a group
 * can be found by number or by name. Closing a group or walking its members takes the group's own
 * lock inside this one. A step given to ForEachMember runs under both, so it must not wait for a
 * thread that needs either.
 */
namespace Communication;

/// <summary>The groups of players on one service, by number and by name.</summary>
public sealed class CGroups
{
    private readonly Lock L_群組Sync = new();
    private readonly Dictionary<uint, CGroup> c群組_編號 = [];
    private readonly Dictionary<string, CGroup> c群組_名稱 = [];

    public CGroup? Find(uint number)
    {
        lock (L_群組Sync)
            return c群組_編號.GetValueOrDefault(number);
    }

    public CGroup? Find(string name)
    {
        lock (L_群組Sync)
            return c群組_名稱.GetValueOrDefault(name);
    }

    public void Add(CGroup group)
    {
        lock (L_群組Sync)
        {
            c群組_編號[group.編號] = group;
            c群組_名稱[group.名稱] = group;
        }
    }

    public void Remove(uint number)
    {
        lock (L_群組Sync)
        {
            // The number leads to the group, whose name then clears the other dictionary; an
            // unknown number changes nothing.
            if (!c群組_編號.Remove(number, out var group))
                return;
            c群組_名稱.Remove(group.名稱);
            group.Close();
        }
    }

    public void Close()
    {
        lock (L_群組Sync)
        {
            foreach (var group in c群組_編號.Values)
                group.Close();
            c群組_編號.Clear();
            c群組_名稱.Clear();
        }
    }

    public void ForEachMember(Action<CFarPlayer> step)
    {
        lock (L_群組Sync)
            foreach (var group in c群組_編號.Values)
                group.ForEachMember(step);
    }
}
