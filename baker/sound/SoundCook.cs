using System.Text.Json.Nodes;

namespace Baker.Sounds;

/// <summary>
/// Makes the music and the sounds of a bundle. The section's "song" is common to all: its style, key and instruments;
/// "music" names the pieces, each with what it does otherwise; "set" adds the sounds of a kind of game; "cues" are the
/// bundle's own.
/// </summary>
public sealed class SoundCook : ICook
{
    private const double MusicLevel = -17;

    private static readonly string Code = Sources.Version("sound");

    private static readonly Dictionary<string, JsonObject> Styles = Material.Read<Dictionary<string, JsonObject>>(
        "sound/styles.json"
    );

    private static readonly Dictionary<string, JsonObject> Sets = Material.Read<Dictionary<string, JsonObject>>(
        "sound/sets.json"
    );

    public string Section => "sound";

    public string Version => Code;

    /// <summary>Each piece of music takes seconds, so each is a portion; all the small sounds are one more.</summary>
    public IEnumerable<Portion> Divide(JsonNode section)
    {
        var sounds = section.DeepClone().AsObject();
        if (sounds.Remove("music", out var music))
            foreach (var (name, piece) in music!.AsObject())
                yield return new(
                    new JsonObject
                    {
                        ["song"] = section["song"]?.DeepClone(),
                        ["music"] = new JsonObject { [name] = piece?.DeepClone() },
                    },
                    name + ".ogg"
                );
        if (sounds.Any(part => part.Key != "song"))
            yield return new(sounds);
    }

    public IEnumerable<(string Name, byte[] Content)> Cook(string bundle, JsonNode section)
    {
        var recipe = Material.Parse<Recipe>(section);
        var common = recipe.Song ?? [];
        var cues = new Dictionary<string, JsonNode>();
        foreach (var name in recipe.Set?.Split(' ') ?? [])
        {
            if (!Sets.TryGetValue(name, out var set))
                throw new BakeException($"There is no set of sounds \"{name}\".");
            foreach (var (cue, content) in set)
                cues[cue] = content!;
        }
        foreach (var (cue, content) in recipe.Cues)
            cues[cue] = content;

        var player = new CuePlayer(Compose(common));
        return recipe
            .Music.Select(piece => (piece.Key, Make: (Func<byte[]>)(() => Record(Compose(common, piece.Value)))))
            .Concat(
                cues.Select(cue =>
                    (
                        cue.Key,
                        Make: (Func<byte[]>)(() => OggFile.Encode(player.Play(Material.Parse<Cue>(cue.Value)), 0.5f))
                    )
                )
            )
            .AsParallel()
            .AsOrdered()
            .Select(sound => (sound.Key + ".ogg", sound.Make()));
    }

    /// <summary>What a style says, then what comes closer to the piece.</summary>
    internal static Song Compose(params JsonObject[] words)
    {
        var all = new JsonObject();
        foreach (var word in words)
        {
            if ((string?)word["style"] is { } style)
                Overlay(
                    all,
                    Styles.GetValueOrDefault(style) ?? throw new BakeException($"There is no style \"{style}\".")
                );
            Overlay(all, word);
        }
        all.Remove("style");
        return Material.Parse<Song>(all);
    }

    private static byte[] Record(Song song)
    {
        var tape = Score.Play(song);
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
        public JsonObject? Song { get; init; }

        public Dictionary<string, JsonObject> Music { get; init; } = [];

        public string? Set { get; init; }

        public Dictionary<string, JsonNode> Cues { get; init; } = [];
    }
}
