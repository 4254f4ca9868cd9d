namespace Engine;

/// <summary>One playing of a sound. The stage's thread sets it up and steers it, the mixer lets it sound.</summary>
internal sealed class Voice(Sound sound, MixerGroup group) : IDisposable
{
    private readonly Lock gate = new();
    private readonly SampleWindow window = new(sound);
    private double position;
    private float gain = -1;

    public MixerGroup Group => group;

    public float Volume { get; set; } = 1;

    public float Pitch { get; set; } = 1;

    public bool Loop { get; set; }

    public bool Paused { get; set; }

    public bool Held { get; set; }

    /// <summary>Seconds of silence before it begins.</summary>
    public double Delay { get; set; }

    /// <summary>Fades out within a moment, since a sound that breaks off clicks.</summary>
    public bool Released { get; set; }

    /// <summary>Reached its end, or was released and is silent.</summary>
    public bool Over { get; private set; }

    /// <summary>In samples of the sound.</summary>
    public long Position
    {
        get => (long)position;
        set
        {
            lock (gate)
                position = Math.Clamp(value, 0, sound.Length);
        }
    }

    /// <summary>How strong the last piece was that it added to the mix: the sum of its squares.</summary>
    public float Energy { get; private set; }

    public bool IsHeard => !Over && !Released && !Paused && !Held && Delay <= 0;

    /// <summary>Adds the sound to the mix: left and right by turns.</summary>
    public void Render(Span<float> mix, float groupGain)
    {
        try
        {
            Energy = 0;
            lock (gate)
                AddTo(mix, groupGain);
        }
        catch (Exception error)
        {
            Over = true;
            Log.Error(error, $"Playing '{sound.Name}'");
        }
    }

    /// <summary>Goes on without a sound, for as long as nobody listens.</summary>
    public void Skip(double seconds)
    {
        if (Released)
            Over = true;
        if (Paused || Held || Over)
            return;
        if (Delay > 0)
        {
            Delay -= seconds;
            if (Delay > 0)
                return;
            seconds = -Delay;
        }
        position += seconds * sound.Rate * Pitch;
        if (position >= sound.Length)
            Wrap();
    }

    public void Dispose() => window.Dispose();

    private void AddTo(Span<float> mix, float groupGain)
    {
        var silent = Paused || Held || Released;
        if (silent && gain <= 0)
        {
            Over |= Released;
            return;
        }
        var frames = mix.Length / 2;
        var first = 0;
        if (Delay > 0)
        {
            first = (int)Math.Min(frames, Delay * Mixer.Rate);
            Delay -= (double)frames / Mixer.Rate;
            if (first == frames)
                return;
        }
        var target = silent ? 0 : Volume * groupGain;
        // the attack of a sound is part of it: only later changes are smoothed
        if (gain < 0)
            gain = target;
        var change = (target - gain) / (frames - first);
        var step = (double)sound.Rate / Mixer.Rate * Pitch;
        for (var i = first; i < frames; i++)
        {
            if ((position >= sound.Length && !Wrap()) || !window.Has((long)position))
                return;
            var (left, right) = Sample();
            gain += change;
            (left, right) = (left * gain, right * gain);
            mix[2 * i] += left;
            mix[2 * i + 1] += right;
            Energy += left * left + right * right;
            position += step;
        }
        gain = target;
    }

    private (float Left, float Right) Sample()
    {
        var at = (long)position;
        var (left, right) = window.At(at);
        var between = (float)(position - at);
        if (between == 0 || at + 1 >= sound.Length || !window.Has(at + 1))
            return (left, right);
        var (nextLeft, nextRight) = window.At(at + 1);
        return (left + (nextLeft - left) * between, right + (nextRight - right) * between);
    }

    private bool Wrap()
    {
        if (Loop && sound.Length > 0)
            position %= sound.Length;
        else
            Over = true;
        return !Over;
    }
}
