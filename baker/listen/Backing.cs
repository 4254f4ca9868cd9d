using Engine;
using NVorbis;

namespace Baker.Sounds;

/// <summary>A game's music, over which its sounds are played by the mixer that players hear.</summary>
internal sealed class Backing
{
    /// <summary>After so many hundredths of a second the mixer knows how strong the music is.</summary>
    private const int Settled = 300;

    private readonly SoundSource music;
    private readonly SoundSource effect;
    private readonly double[] thirds;

    public Backing(byte[] ogg)
    {
        Stage.Begin(new ManualClock());
        music = AddSource(MixerGroup.Music);
        effect = AddSource(MixerGroup.Sound);
        music.Clip = Sound.Load(ogg);
        thirds = [.. Thirds.Measure(Decode(ogg)).Select(third => third.Average())];
    }

    /// <summary>Both sides together.</summary>
    public static float[] Decode(byte[] ogg)
    {
        using var reader = new VorbisReader(new MemoryStream(ogg));
        var samples = new float[reader.TotalSamples * 2];
        for (var (at, got) = (0, 1); got > 0; at += got)
            got = reader.ReadSamples(samples, at, samples.Length - at);
        return Join(samples);
    }

    /// <summary>By how many decibels the clearest third of an octave of a sound's loudest moment stands out.</summary>
    public double Clearness(byte[] ogg)
    {
        effect.Clip = Sound.Load(ogg);
        Start(effect);
        effect.Stop();
        Render(10);

        var sound = Decode(ogg);
        var hundredths = Math.Clamp(sound.Length * 100 / Tape.Rate, 1, 100);
        var (alone, both) = (PlayMusic(hundredths, with: false), PlayMusic(hundredths, with: true));
        for (var i = 0; i < both.Length; i++)
            both[i] -= sound[i];
        var givesWay = Power(both) / Power(alone);
        return 10 * Math.Log10(Thirds.Measure(sound).Zip(thirds, (mine, other) => mine.Max() / other).Max() / givesWay);
    }

    private static SoundSource AddSource(MixerGroup group) =>
        new Node("source", Scenes.Current).Add<SoundSource>(source => source.Group = group);

    private static double Power(float[] samples) => samples.Sum(sample => (double)sample * sample);

    private static float[] Join(float[] samples) =>
        [.. Enumerable.Range(0, samples.Length / 2).Select(i => (samples[2 * i] + samples[2 * i + 1]) / 2)];

    /// <summary>Sounds are decoded aside, however long that takes; until then the mix goes on without them.</summary>
    private static void Start(SoundSource source)
    {
        for (source.Play(); source.SamplePosition == 0; Thread.Sleep(1))
            Render(1);
    }

    private float[] PlayMusic(int hundredths, bool with)
    {
        Start(music);
        Render(Settled);
        if (with)
            effect.Play();
        var heard = Render(hundredths);
        music.Stop();
        effect.Stop();
        Render(10);
        return heard;
    }

    /// <summary>In pieces as the sound device asks for them.</summary>
    private static float[] Render(int hundredths)
    {
        var piece = new float[2 * Mixer.Rate / 100];
        var heard = new List<float>();
        for (var i = 0; i < hundredths; i++)
        {
            Mixer.Render(piece);
            heard.AddRange(piece);
        }
        return Join([.. heard]);
    }
}
