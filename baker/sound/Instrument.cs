using System.Collections.Concurrent;

namespace Baker.Sounds;

/// <summary>An instrument of the bank under the hand of a player, since recordings neither slide nor tremble.</summary>
internal sealed class Instrument(Hand hand, Region[] regions)
{
    /// <summary>How hard the keys are struck, up to 127.</summary>
    private const int Touch = 100;

    /// <summary>How far each key was recorded out of tune, in hundredths of a half tone.</summary>
    private readonly ConcurrentDictionary<int, double> away = new();

    /// <summary>The middle of its range, as a <see cref="Pitch"/>.</summary>
    public int Center => hand.Center;

    /// <summary>It fades so soon that a long note has to be struck again and again.</summary>
    public bool Rolls => hand.Rolls;

    /// <summary>Its notes are approached from below.</summary>
    public bool Slides => hand.Scoop > 0;

    /// <summary>One note on a single channel. It may sound on after its time.</summary>
    /// <param name="pitch">A <see cref="Pitch"/>.</param>
    /// <param name="seconds">How long it is held.</param>
    public float[] Play(double pitch, double seconds)
    {
        var key = (int)Math.Round(pitch);
        var tuned = pitch - away.GetOrAdd(key, Measure) / 100;
        var note = Sound(key, tuned, seconds, Move);
        foreach (var (hertz, width, strength) in hand.Body.Select(it => (it[0], it[1], it[2])))
        {
            var body = Filter.Band(hertz, 1 / width);
            foreach (ref var sample in note.AsSpan())
                sample += (float)(strength * body.Next(sample));
        }
        return note;
    }

    /// <summary>As it was recorded: a drum has no pitch to be put right.</summary>
    public float[] Hit(int key) => Sound(key, key, 4, _ => 0);

    private double Measure(int key) => Tuning.Above(Sound(key, key, Tuning.Seconds, _ => 0), Pitch.Hertz(key));

    private float[] Sound(int key, double pitch, double seconds, Func<double, double> move)
    {
        // beyond the end of its range the last recording is stretched further
        for (var aside = 0; aside < 128; aside = aside > 0 ? -aside : 1 - aside)
        {
            var voices = regions
                .Where(region => region.Serves(key + aside, Touch))
                .Select(region => new Voice(region.Recording, region.Settle(key, Touch), key, hand.Skip))
                .ToArray();
            if (voices.Length > 0)
                return Percussion.Mix([.. voices.Select(voice => voice.Play(pitch, seconds, move))]);
        }
        throw new BakeException($"\"{hand.Preset}\" has no recordings.");
    }

    /// <summary>What the finger or the breath does to the pitch, in hundredths of a half tone.</summary>
    private double Move(double time) =>
        hand.Vibrato * Math.Clamp((time - 0.15) / 0.3, 0, 1) * Math.Sin(Math.Tau * 5.3 * time)
        - 100 * hand.Scoop * Math.Exp(-time / 0.04);
}
