using NVorbis;

namespace Engine;

/// <summary>What one playing sees of a sound: all of a short one, a moving piece of a streamed one.</summary>
internal sealed class SampleWindow(Sound sound) : IDisposable
{
    private const int PieceLength = 4096;
    private readonly int channels = sound.Channels;
    private short[] samples = [];
    private long start;
    private int length;
    private VorbisReader? reader;

    /// <summary>
    /// The stream from its beginning, for the next time round: opening it takes longer than the loudspeakers can wait, and
    /// the decoder's own way back lands half a thousand samples too late.
    /// </summary>
    private Task<VorbisReader>? fresh;

    /// <summary>Fetches what lies at this place; false while the sound is still being decoded.</summary>
    public bool Has(long position)
    {
        if ((ulong)(position - start) < (ulong)length)
            return true;
        if (!sound.IsStreamed)
        {
            samples = sound.Prepare() ?? [];
            length = samples.Length / channels;
            return length > 0;
        }
        if ((reader == null || position == 0) && !StartAfresh())
            return false;
        Move(position);
        return true;
    }

    public (float Left, float Right) At(long position)
    {
        var index = (int)(position - start) * channels;
        if ((uint)index >= (uint)(length * channels))
            return default;
        const float scale = 1 / 32768f;
        return (samples[index] * scale, samples[index + channels - 1] * scale);
    }

    public void Dispose() => reader?.Dispose();

    /// <summary>Fills the samples as far as the sound reaches, and tells how many it were.</summary>
    public static int Read(VorbisReader reader, Span<short> samples)
    {
        Span<float> part = stackalloc float[2048];
        var read = 0;
        while (read < samples.Length)
        {
            var count = reader.ReadSamples(part[..Math.Min(part.Length, samples.Length - read)]);
            if (count == 0)
                break;
            for (var i = 0; i < count; i++)
                samples[read++] = (short)(Math.Clamp(part[i], -1, 1) * short.MaxValue);
        }
        return read;
    }

    /// <summary>Nobody waits for the first beginning; the next ones have been ready for long.</summary>
    private bool StartAfresh()
    {
        fresh ??= Task.Run(sound.Open);
        if (reader == null && !fresh.IsCompleted)
            return false;
        reader?.Dispose();
        (reader, fresh) = (fresh.GetAwaiter().GetResult(), Task.Run(sound.Open));
        if (samples.Length == 0)
            samples = new short[(PieceLength + 1) * channels];
        return true;
    }

    private void Move(long position)
    {
        // the last sample stays: a place between two samples needs both
        var follows = length > 0 && position == start + length;
        if (follows)
            samples.AsSpan((length - 1) * channels, channels).CopyTo(samples);
        else if (reader!.SamplePosition != position)
            reader.SeekTo(position);
        var kept = follows ? 1 : 0;
        start = position - kept;
        length = kept + Read(reader!, samples.AsSpan(kept * channels, PieceLength * channels)) / channels;
    }
}
