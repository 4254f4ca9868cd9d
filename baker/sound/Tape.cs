namespace Baker.Sounds;

/// <summary>Two channels onto which sounds are laid. On a loop, what rings on past the end goes on at the beginning.</summary>
internal sealed class Tape(int length, bool loop = false)
{
    public const int Rate = 44100;

    public Tape(double seconds, bool loop = false)
        : this((int)Math.Round(seconds * Rate), loop) { }

    public float[] Left { get; } = new float[length];

    public float[] Right { get; } = new float[length];

    public int Length => length;

    public bool Loop => loop;

    /// <param name="pan">From -1 (left) to 1 (right).</param>
    public void Add(ReadOnlySpan<float> sound, double seconds, float gain = 1, float pan = 0)
    {
        // the middle sounds as loud as the sides
        var (right, left) = MathF.SinCos((pan + 1) * MathF.PI / 4);
        Add(sound, Left, seconds, gain * left);
        Add(sound, Right, seconds, gain * right);
    }

    public void Add(Tape other, double seconds = 0, float gain = 1)
    {
        Add(other.Left, Left, seconds, gain);
        Add(other.Right, Right, seconds, gain);
    }

    public void Scale(float gain)
    {
        for (var i = 0; i < length; i++)
        {
            Left[i] *= gain;
            Right[i] *= gain;
        }
    }

    private void Add(ReadOnlySpan<float> sound, float[] channel, double seconds, float gain)
    {
        var at = (int)Math.Round(seconds * Rate);
        if (loop)
            at = (at % length + length) % length;
        foreach (var sample in sound)
        {
            if (at >= length)
            {
                if (!loop)
                    return;
                at = 0;
            }
            if (at >= 0)
                channel[at] += sample * gain;
            at++;
        }
    }
}
