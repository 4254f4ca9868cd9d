using System.Text.Json.Nodes;

namespace Baker.Sounds;

/// <summary>
/// Makes the music and the sounds of a bundle. The section's "song" is common to all: its style, key and instruments;
/// "music" names the pieces, each with what it does otherwise; "set" adds the sounds of a kind of game; "cues" are the
/// bundle's own.
/// </summary>
public sealed class SoundCook(Pantry pantry) : ICook
{
    private const double MusicLevel = -17;

    private static readonly string Stamp = Fingerprint.Of(Sources.Version("sound"), Pantry.Version("@librescore"));

    private static readonly Dictionary<string, JsonObject> Styles = Tables.Read<Dictionary<string, JsonObject>>(
        "recipes/styles.json"
    );

    private static readonly Dictionary<string, JsonObject> Sets = Tables.Read<Dictionary<string, JsonObject>>(
        "recipes/sets.json"
    );

    private readonly Orchestra orchestra = new(pantry);

    /// <summary>The sounds that games share.</summary>
    internal static IEnumerable<string> Common => Sets.Values.SelectMany(set => set.Select(sound => sound.Key));

    public string Section => "sound";

    public string Version => Stamp;

    /// <summary>
    /// Each piece of music takes seconds, so each is a portion; all the small sounds are one more. Styles and sets are
    /// written out in them: a change to one makes stale only what uses it.
    /// </summary>
    public IEnumerable<Portion> Divide(JsonNode section)
    {
        var song = section["song"]?.AsObject() ?? [];
        foreach (var (name, piece) in section["music"]?.AsObject() ?? [])
            yield return new(
                new JsonObject
                {
                    ["song"] = WriteOut(song, piece?.AsObject() ?? []),
                    ["music"] = new JsonObject { [name] = new JsonObject() },
                },
                name + ".ogg"
            );
        var sounds = section.DeepClone().AsObject();
        sounds.Remove("music");
        if (sounds.All(part => part.Key == "song"))
            yield break;
        sounds["song"] = WriteOut(song);
        if (((string?)sounds["set"])?.Split(' ') is { } sets && sets.All(Sets.ContainsKey))
        {
            var cues = new JsonObject();
            foreach (var set in sets)
                Overlay(cues, Sets[set]);
            Overlay(cues, sounds["cues"]?.AsObject() ?? []);
            sounds["cues"] = cues;
            sounds.Remove("set");
        }
        yield return new(sounds);
    }

    public IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section) =>
        Divide(section)
            .SelectMany(portion => Prepare(Tables.Parse<Recipe>(portion.Content)))
            .AsParallel()
            .AsOrdered()
            .Select(sound => (sound.Name + ".ogg", sound.Make()));

    /// <summary>Reads the song of a portion, whose style is written out.</summary>
    internal static Song ReadSong(JsonObject song) =>
        (string?)song["style"] is { } unknown
            ? throw new BakeException($"There is no style \"{unknown}\".")
            : Tables.Parse<Song>(song);

    /// <summary>
    /// What each of the words' styles says, then the words themselves; the last ones count most. An unknown style stays in
    /// them, for <see cref="ReadSong"/> to name.
    /// </summary>
    private static JsonObject WriteOut(params JsonObject[] words)
    {
        var all = new JsonObject();
        foreach (var word in words)
        {
            var style = Styles.GetValueOrDefault((string?)word["style"] ?? "");
            Overlay(all, style ?? []);
            Overlay(all, word);
            if (style != null)
                all.Remove("style");
        }
        return all;
    }

    private IEnumerable<(string Name, Func<byte[]> Make)> Prepare(Recipe recipe)
    {
        if (recipe.Set is { } unknown)
            throw new BakeException($"There is no set of sounds \"{unknown}\".");
        var song = ReadSong(recipe.Song);
        var player = new CuePlayer(song, orchestra);
        foreach (var name in recipe.Music.Keys)
            yield return (name, () => Record(song));
        foreach (var (name, cue) in recipe.Cues)
            yield return (name, () => OggFile.Encode(player.Play(Tables.Parse<Cue>(cue)), 0.5f));
    }

    private byte[] Record(Song song)
    {
        var tape = Score.Play(song, orchestra);
        Loudness.Bring(tape, Loudness.Overall(tape), MusicLevel);
        return OggFile.Encode(tape, 0.35f);
    }

    private static void Overlay(JsonObject under, JsonObject over)
    {
        foreach (var (name, value) in over)
            under[name] = value?.DeepClone();
    }

    private sealed record Recipe
    {
        public JsonObject Song { get; init; } = [];

        public Dictionary<string, JsonObject> Music { get; init; } = [];

        public string? Set { get; init; }

        public Dictionary<string, JsonNode> Cues { get; init; } = [];
    }
}
