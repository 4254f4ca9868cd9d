using NVorbis;

namespace Baker.Sounds;

/// <summary>One recorded tone; between its loop's places it may go round for ever.</summary>
internal sealed record Recording(float[] Wave, int LoopStart, int LoopEnd, int Rate, int Key, int Cents)
{
    /// <summary>Samples over which the loop glides into what lies before its beginning.</summary>
    private const int Glide = 200;

    public static Recording Decode(byte[] ogg, int loopStart, int loopEnd, int rate, int key, int cents)
    {
        using var reader = new VorbisReader(new MemoryStream(ogg, writable: false));
        var wave = new float[reader.TotalSamples];
        for (var (at, got) = (0, 1); got > 0; at += got)
            got = reader.ReadSamples(wave, at, wave.Length - at);
        // three samples follow the loop's end, which is read with a curve through four
        loopEnd = Math.Min(loopEnd, wave.Length - 3);
        if (loopStart < loopEnd)
            Close(wave, loopStart, loopEnd);
        return new(wave, loopStart, loopEnd, rate, key, cents);
    }

    /// <summary>The coder spoils a recording's last moment, on which the loop would close with a click.</summary>
    private static void Close(float[] wave, int start, int end)
    {
        for (var i = Math.Min(Glide, start); i > 0; i--)
            wave[end - i] += (wave[start - i] - wave[end - i]) * Math.Min(1, 1.3f * (Glide - i) / Glide);
        wave.AsSpan(start, 3).CopyTo(wave.AsSpan(end));
    }
}
