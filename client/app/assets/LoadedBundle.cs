using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace Public;

/// <summary>A bundle in memory, with the pictures it has registered and the objects that need them.</summary>
public sealed class LoadedBundle(string name, Bundle content, IReadOnlyDictionary<string, Atlas> atlases)
{
    private static readonly JsonSerializerOptions DataFormat = new() { Converters = { new JsonStringEnumConverter() } };

    /// <summary>Windows hold these for the whole login, and are closed for most of it.</summary>
    private static readonly string[] SeldomSeen = ["juxrank", "inbox", "playercountry"];

    private readonly List<Node> users = [];
    private readonly Dictionary<string, Sound?> sounds = [];

    public string Name => name;

    public Bundle Content => content;

    /// <summary>Stays in memory whatever uses it.</summary>
    public bool IsKept { get; set; }

    public bool IsUsed => IsKept || users.Exists(user => user.Alive);

    /// <summary>
    /// Reads the bundle and the sizes of its pictures; may run on any thread. Throws a <see cref="DamagedBundleException"/>.
    /// </summary>
    public static LoadedBundle Read(string name, string path)
    {
        Bundle? content = null;
        try
        {
            content = Bundle.Open(path);
            content.OnDamage = () =>
            {
                Log.Error($"'{name}' is damaged, and is fetched anew when it is next needed");
                Utility.ZibUtility.DeleteCRC32(name);
            };
            var atlases = content.AtlasNames.ToDictionary(
                atlas => atlas,
                atlas => Atlas.Load(content, atlas, SeldomSeen.Contains(name))
            );
            return new(name, content, atlases);
        }
        catch (Exception error)
        {
            content?.Dispose();
            throw new DamagedBundleException(name, error);
        }
    }

    /// <summary>What the bundle was made for: its atlas, or data of a type of its own. None if that is damaged.</summary>
    public T? ReadMainAsset<T>()
        where T : class
    {
        if (typeof(T) == typeof(Atlas))
            return atlases.GetValueOrDefault(name) as T;
        try
        {
            return JsonSerializer.Deserialize<T>(content.ReadBytes(name + ".json"), DataFormat);
        }
        catch (Exception error) when (error is JsonException or InvalidDataException or EndOfStreamException)
        {
            Log.Error($"'{name}' is damaged: {error.Message}");
            return null;
        }
    }

    /// <summary>A sound by name; none, and a line in the log, if there is none.</summary>
    public Sound? FindSound(string sound)
    {
        if (!sounds.TryGetValue(sound, out var known))
            sounds[sound] = known = Sound.Load(content, sound);
        return known;
    }

    /// <summary>Keeps the bundle's pictures for as long as the object lives.</summary>
    public void UseFor(Node node) => users.Add(node);

    internal void Register()
    {
        foreach (var (atlas, pictures) in atlases)
            Atlas.Register(atlas, pictures);
    }

    internal void Free()
    {
        foreach (var atlas in atlases.Values)
            atlas.Dispose();
        content.Dispose();
    }
}
