/*
 * Cooks sounds from small recipes and measures what comes out: peaks, lengths, the seam of a loop,
 * equal bytes and the words of errors. The helper Cook runs the SoundCook and decodes each result,
 * while Table reads the JSON tables embedded in the assembly of Baker, so that styles can be
 * checked without cooking each one. Several recipes set a tempo in the thousands, which keeps the
 * pieces short and the tests quick.
 */
using System.Text.Json.Nodes;
using Baker;
using Baker.Sounds;
using Engine;

namespace Tests.Baker;

public class SoundCookTests
{
    private readonly SoundCook cook = new(new Pantry(Pantry.UserCache));

    [Fact]
    public void Every_style_names_instruments_drums_and_ways_that_exist()
    {
        var instruments = Table("instruments").Select(one => one.Key).ToHashSet();
        var (grooves, modes, ways) = (Table("grooves"), Table("modes"), new HashSet<string>());
        foreach (var (style, says) in Table("styles", "recipes"))
        {
            // Each player of a band is written as an instrument and a way of playing, parted by a
            // space. The instruments are checked per style together with lead and answer; the ways
            // are gathered over all styles for the piece below.
            var band = says!["band"]!.AsArray().Select(player => ((string)player!).Split(' ')).ToArray();
            ways.UnionWith(band.Select(player => player[1]));
            string[] players = [.. band.Select(player => player[0]), (string)says["lead"]!, (string)says["answer"]!];
            Assert.All(players, player => Assert.True(instruments.Contains(player), $"{style}: {player}"));
            Assert.True(modes.ContainsKey((string)says["mode"]!), style);
            // A style may do without drums, but if it names some, the groove must exist.
            Assert.True(says["drums"] == null || grooves.ContainsKey((string)says["drums"]!), style);
        }
        // so fast that the piece takes a moment
        var everybody = string.Join(", ", ways.Select(way => $"\"xylophone {way}\""));
        // One band plays every way that any style uses. A way that the cook doesn't know would
        // make it throw here.
        var piece = Cook(
            $$"""{ "music": { "all": { "tempo": 6000, "lead": "xylophone", "band": [{{everybody}}] } } }"""
        );
        // The lower bound rules out silence, the upper one samples near full scale, where sound
        // would be clipped.
        Assert.InRange(piece["all.ogg"].Peak, 0.05, 0.95);
    }

    [Fact]
    public void Common_sounds_are_level_short_and_never_too_loud()
    {
        var sounds = Cook("""{ "song": { "style": "newyear", "key": "Bb" }, "set": "slot table" }""");
        Assert.All(sounds, sound => Assert.InRange(sound.Value.Peak, 0.03, 0.95));
        Assert.All(
            sounds.Where(sound => sound.Key.Contains("stop") || sound.Key is "chip.ogg" or "line.ogg"),
            sound => Assert.InRange(sound.Value.Sound.Seconds, 0.1, 1.5)
        );
        // the show of a big win lasts three seconds a level
        Assert.InRange(sounds["mega_win.ogg"].Sound.Seconds, 9, 11);
        // The 4 is a number of decimals: both lengths are rounded to it before they are compared.
        Assert.Equal(0.5, sounds["count.ogg"].Sound.Seconds, 4);
    }

    [Fact]
    public void Music_runs_round_without_a_seam()
    {
        var music = Cook("""{ "music": { "music": { "style": "fairy", "seed": 2 } } }""")["music.ogg"].Sound;
        Assert.InRange(music.Seconds, 30, 60);

        // The stage has to begin before the node is made, as the node is put into the current
        // scene.
        Stage.Begin(new ManualClock());
        var source = new Node("music", Scenes.Current).Add<SoundSource>(s => (s.Clip, s.Loop) = (music, true));
        // Playback starts 22050 frames before the end, half a second at 44100 a second. The buffer
        // below holds one second in two channels, so the seam falls in its middle.
        source.SamplePosition = (int)music.Length - 22050;
        source.Play();
        var heard = new float[2 * 44100];
        // the mix goes on in silence until the stream is open
        while (source.SamplePosition == music.Length - 22050)
            Mixer.Render(heard);
        // Of the 44100 frames rendered, 22050 went to the end of the clip, so the rest must have
        // come from its start.
        Assert.Equal(22050, source.SamplePosition);
        // the step over the seam is one like all others
        var steps = Enumerable.Range(1, 44099).Select(i => MathF.Abs(heard[2 * i] - heard[2 * i - 2])).ToArray();
        // Each step is the change between neighbouring frames of one channel. The seam lies
        // between frames 22049 and 22050, which is index 22049 and so inside the narrow window. It
        // may not be greater than the greatest step in the music before it.
        Assert.True(steps[22040..22060].Max() <= steps[..22000].Max(), "It clicks where it starts over");
        // In silence all steps would be zero and the check above would pass without having heard
        // anything.
        Assert.True(steps.Max() > 0.001f);
        source.Stop();
    }

    [Fact]
    public void The_same_recipe_gives_the_same_bytes()
    {
        var recipe = JsonNode.Parse(
            """{ "song": { "style": "jungle", "tempo": 3000 }, "music": { "a": {}, "b": { "seed": 5 } } }"""
        )!;
        var (once, again) = (cook.Cook("x", recipe).ToArray(), cook.Cook("x", recipe).ToArray());
        Assert.Equal(once.Select(sound => sound.Content), again.Select(sound => sound.Content));
        // The two pieces share their song and differ in name and seed. Equal bytes would mean that
        // neither of them counts.
        Assert.NotEqual(once[0].Content, once[1].Content);
    }

    [Theory]
    [InlineData("""{ "song": { "style": "polka" }, "music": { "a": {} } }""", "polka")]
    [InlineData("""{ "set": "chess" }""", "chess")]
    [InlineData("""{ "music": { "a": { "lead": "vuvuzela", "tempo": 6000 } } }""", "vuvuzela")]
    [InlineData("""{ "music": { "a": { "band": ["guitar hum"], "tempo": 6000 } } }""", "hum")]
    [InlineData("""{ "music": { "a": { "key": "H" } } }""", "H")]
    [InlineData("""{ "cues": { "a": { "parts": [{ "play": "harp", "notes": "1 x" }] } } }""", "x")]
    [InlineData("""{ "cues": { "a": { "parts": [{ "plays": "harp" }] } } }""", "plays")]
    public void What_a_recipe_gets_wrong_is_named(string recipe, string word)
    {
        // ToArray runs through all the results, so a fault that only shows while they are
        // enumerated is caught too.
        var error = Assert.ThrowsAny<Exception>(() => cook.Cook("x", JsonNode.Parse(recipe)!).ToArray());
        // A fault may arrive wrapped in an AggregateException, as parallel work throws it, or
        // bare. Either way the cause has to be a BakeException that names the wrong word.
        var fault = Assert.IsType<BakeException>((error as AggregateException)?.InnerException ?? error);
        Assert.Contains(word, fault.Message);
    }

    /// <summary>
    /// Resources are named by folder and file. The tables lie under "sound", except for the styles,
    /// which the caller looks up under "recipes".
    /// </summary>
    private static JsonObject Table(string name, string folder = "sound")
    {
        using var table = typeof(Kitchen).Assembly.GetManifestResourceStream($"{folder}/{name}.json")!;
        return JsonNode.Parse(table)!.AsObject();
    }

    /// <summary>
    /// Decodes each cooked file twice: as the engine's Sound, which gives the length, and with
    /// NVorbis, which gives the samples for the peak. The keys are file names such as "music.ogg",
    /// and a name that is cooked twice throws.
    /// </summary>
    private Dictionary<string, (Sound Sound, float Peak)> Cook(string recipe) =>
        cook.Cook("x", JsonNode.Parse(recipe)!)
            .ToDictionary(
                made => made.Name,
                made =>
                {
                    var sound = Sound.Load(made.Content, made.Name)!;
                    using var reader = new NVorbis.VorbisReader(new MemoryStream(made.Content));
                    // The length counts frames, and the two channels lie interleaved, hence twice
                    // as many floats. A read may deliver fewer than it was asked for, so the loop
                    // goes on from what has really arrived.
                    var samples = new float[sound.Length * 2];
                    for (var read = 0; read < samples.Length; )
                        read += reader.ReadSamples(samples, read, Math.Min(4096, samples.Length - read));
                    return (sound, samples.Max(MathF.Abs));
                }
            );
}
