/*
 * Checks sound sources and the mixer, both by the state they report and by the samples they put
 * out. Time passes in two ways: Stage.Step moves the clock that sources follow when nothing is
 * rendered, and Mixer.Render produces the next stretch of sound, which Listen measures. The mixer
 * is static and keeps its levels and running sounds from test to test, so Dispose sets it back
 * after each one. The test tone peaks at 0.4 on the left and is silent on the right, and the
 * expected levels are derived from that.
 */
using System.Reflection;
using Engine;

namespace Tests.Engine;

public sealed class SoundTests : IDisposable
{
    /// <summary>Half a second of an even tone, on the left only.</summary>
    private readonly Sound tone = Sound.Load(ReadTone(), "tone")!;
    private readonly SoundSource source;

    public SoundTests()
    {
        Stage.Begin(new ManualClock());
        source = new Node("source", Scenes.Current).Add<SoundSource>(s => s.Clip = tone);
    }

    /// <summary>
    /// Runs after each test. A piece of 882 samples is 441 for each of two channels, or 10 ms at
    /// 44,100 a second, so a thousand of them are the ten seconds.
    /// </summary>
    public void Dispose()
    {
        Stage.Begin();
        foreach (var name in (string[])["masterVolume", "musicVolume", "soundVolume"])
            Mixer.SetDecibels(name, 0);
        // ten seconds, in which all sounds end, and then the music that gave way to them comes back
        for (var (i, piece) = (0, new float[882]); i < 1000; i++)
            Mixer.Render(piece);
    }

    [Fact]
    public void Without_a_device_sounds_last_as_long_as_they_would()
    {
        Assert.Equal(0.5f, tone.Seconds, 3);
        source.PlayDelayed(0.5f);
        Assert.True(source.IsPlaying);
        // 45 steps are 0.75 s. The first 0.5 s are the delay, during which the source already
        // counts as playing, so 0.25 s of the tone have been heard.
        Steps(45);
        Assert.Equal(0.25, source.SamplePosition / 44100.0, 2);

        source.Pause();
        Steps(60);
        Assert.False(source.IsPlaying);
        source.Resume();
        // A quarter of a second, or 15 steps, was left at the pause. After 14 the tone still
        // plays; three more take it past its end, where the place goes back to 0.
        Steps(14);
        Assert.True(source.IsPlaying);
        Steps(3);
        Assert.Equal((false, 0), (source.IsPlaying, source.SamplePosition));

        (source.Loop, source.Pitch) = (true, 2);
        source.Play();
        // At double pitch a round takes 0.25 s, so 50 steps go round more than three times.
        Steps(50);
        Assert.True(source.IsPlaying);
        source.Node.Active = false;
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_held_sound_stands_still_in_silence_though_to_its_owner_it_plays()
    {
        source.Loop = true;
        source.Play();
        Listen(0.1);
        source.IsHeld = true;
        var piece = new float[882];
        // The place is read only after one piece has been rendered under the hold, and that piece
        // is not expected to be silent.
        Mixer.Render(piece);
        var place = source.SamplePosition;
        // A new clip and a new Play during the hold must neither sound nor move the place, while
        // IsPlaying answers true.
        source.Clip = Sound.Load(ReadTone(), "next");
        source.Play();
        Steps(60);
        Mixer.Render(piece);
        Mixer.Render(piece);
        Assert.Equal(0, piece.Max());
        Assert.Equal((true, place), (source.IsPlaying, source.SamplePosition));
        source.IsHeld = false;
        Assert.Equal(0.4, Listen(0.1).Left, 0.02);
    }

    [Fact]
    public void A_place_in_a_sound_outlives_another_clip()
    {
        // 11025 samples are 0.25 s, the middle of the tone. Play goes on from the place that was
        // set, and so does the next clip; Play on a source that is already playing starts over at
        // 0.
        source.SamplePosition = 11025;
        source.Play();
        Assert.Equal(11025, source.SamplePosition);
        source.Clip = Sound.Load(ReadTone(), "same tune, other band");
        Assert.False(source.IsPlaying);
        source.Play();
        Assert.Equal(11025, source.SamplePosition);
        source.Play();
        Assert.Equal(0, source.SamplePosition);
    }

    [Theory]
    [InlineData("soundVolume", 0, 0.4)]
    [InlineData("soundVolume", -20, 0.04)]
    [InlineData("masterVolume", -6.0206, 0.2)]
    [InlineData("soundVolume", -100, 0)]
    [InlineData("musicVolume", -80, 0.4)]
    public void Levels_are_decibels(string name, double decibels, double peak)
    {
        source.Loop = true;
        source.Play();
        Listen(0.1);
        Assert.True(Mixer.SetDecibels(name, (float)decibels));
        // This result is dropped: Listen reports the highest peak, so a piece from before the
        // level has settled would hide the new one.
        Listen(0.1);
        var heard = Listen(0.1);
        // The factor is 10 to the power of decibels / 20: -20 gives a tenth, 0.04, and -6.0206 a
        // half, 0.2. The level for music leaves this source alone, as it does not belong to that
        // group.
        Assert.Equal(peak, heard.Left, 0.01);
        Assert.Equal(0, heard.Right, 0.01);
        Assert.False(Mixer.SetDecibels("noVolume", 0));
    }

    [Fact]
    public void Music_gives_way_to_a_fanfare_and_comes_back()
    {
        (source.Loop, source.Group) = (true, MixerGroup.Music);
        source.Play();
        Assert.Equal(0.4, Listen(0.2).Left, 0.02);
        // The fanfare has volume 0, so what is heard is the music alone. It gives way because of
        // the fanfare's group and not its loudness, down to a fifth: 0.08.
        var fanfare = new Node("fanfare", Scenes.Current).Add<SoundSource>(s =>
            (s.Clip, s.Loop, s.Volume, s.Group) = (tone, true, 0, MixerGroup.DuckingSound)
        );
        fanfare.Play();
        Listen(0.5);
        Assert.Equal(0.08, Listen(0.2).Left, 0.01);

        // switched off and on again while it plays
        Mixer.SetDecibels("soundVolume", -80);
        // With its group silenced, the fanfare no longer holds the music down. Coming back takes
        // longer than giving way, hence the longer wait.
        Listen(2);
        Assert.Equal(0.4, Listen(0.2).Left, 0.02);
        Mixer.SetDecibels("soundVolume", 0);
        Listen(0.5);
        Assert.Equal(0.08, Listen(0.2).Left, 0.01);

        fanfare.Stop();
        Listen(2);
        Assert.Equal(0.4, Listen(0.2).Left, 0.02);
    }

    [Theory]
    [InlineData(1, 0.16)]
    [InlineData(0.63, 0.25)]
    [InlineData(0.1, 0.4)]
    public void Music_gives_way_to_any_sound_as_loud_as_itself(float loudness, double left)
    {
        (source.Loop, source.Group) = (true, MixerGroup.Music);
        source.Play();
        Listen(5);
        var effect = new Node("effect", Scenes.Current).Add<SoundSource>(s =>
            (s.Clip, s.Loop, s.Volume) = (tone, true, loudness)
        );
        effect.Play();
        Listen(1);
        effect.Stop();
        // The effect is stopped first so that only the music is measured, and just for 10 ms,
        // before it has time to come back.
        Assert.Equal(left, Listen(0.01).Left, 0.03);
    }

    [Fact]
    public void Many_sounds_at_once_never_leave_the_scale()
    {
        // Twenty tones of 0.4 would add up to 8; the mixer has to bring the sum to at most 1 while
        // keeping it loud.
        for (var i = 0; i < 20; i++)
            Mixer.PlayOnce(tone);
        var heard = Listen(0.3);
        Assert.InRange(heard.Left, 0.9, 1);
    }

    [Fact]
    public void What_is_no_sound_is_refused() => Assert.Null(Sound.Load([1, 2, 3], "noise"));

    /// <summary>The highest peaks of what comes out of the mixer, once it has begun to sound.</summary>
    private static (double Left, double Right) Listen(double seconds)
    {
        var piece = new float[882];
        // a sound is decoded aside when it is first heard
        for (var wait = 0; wait < 6000; wait++)
        {
            Mixer.Render(piece);
            if (piece.Any(sample => sample != 0))
                break;
            Thread.Sleep(Mixer.GetDecibels("soundVolume") <= -80 ? 0 : 5);
        }
        var (left, right) = (0f, 0f);
        // Samples alternate between left and right. Only positive values count as peaks, and the
        // pieces used up while waiting are not measured.
        for (var time = 0.0; time < seconds; time += 0.01)
        {
            Mixer.Render(piece);
            for (var i = 0; i < piece.Length; i += 2)
                (left, right) = (MathF.Max(left, piece[i]), MathF.Max(right, piece[i + 1]));
        }
        return (left, right);
    }

    /// <summary>
    /// Reads the tone from the test assembly's resources into a new array at each call, so each
    /// Sound gets bytes of its own.
    /// </summary>
    private static byte[] ReadTone()
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream("tone.ogg")!;
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    private static void Steps(int count)
    {
        for (var i = 0; i < count; i++)
            Stage.Step();
    }
}
