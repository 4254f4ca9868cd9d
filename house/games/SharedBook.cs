using System.Text.Json;
using Engine;

namespace House;

/// <summary>What belongs to no single player and must last, such as a game's pools: a JSON file for each name.</summary>
public sealed class SharedBook(string dataFolder)
{
    private readonly string folder = Path.Combine(dataFolder, "shared");
    private readonly Dictionary<string, object> known = [];
    private readonly Dictionary<string, string> written = [];
    private readonly HashSet<string> inUse = [];

    /// <summary>The same object for everybody. What is changed in it now is written with the accounts.</summary>
    public T Get<T>(string name)
        where T : class, new()
    {
        inUse.Add(name);
        if (!known.TryGetValue(name, out var state))
            known[name] = state = Read<T>(PathOf(name)) ?? new T();
        return (T)state;
    }

    /// <summary>The same object for everybody, until the house closes.</summary>
    public T GetUnwritten<T>(string name, Func<T> create)
        where T : class => (T)(known.GetValueOrDefault(name) ?? (known[name] = create()));

    public void Save()
    {
        foreach (var name in inUse)
        {
            var text = JsonSerializer.Serialize(known[name]);
            if (written.GetValueOrDefault(name) == text)
                continue;
            Directory.CreateDirectory(folder);
            File.WriteAllText(PathOf(name) + ".new", text);
            File.Move(PathOf(name) + ".new", PathOf(name), overwrite: true);
            written[name] = text;
        }
        inUse.Clear();
    }

    private static T? Read<T>(string path)
        where T : class
    {
        try
        {
            return File.Exists(path) ? JsonSerializer.Deserialize<T>(File.ReadAllText(path)) : null;
        }
        catch (JsonException)
        {
            Log.Error($"'{path}' is damaged and begins anew. The old file is now '{Files.KeepDamaged(path)}'");
            return null;
        }
    }

    private string PathOf(string name) => Path.Combine(folder, name + ".json");
}
