using OggVorbisEncoder;

namespace Baker.Sounds;

internal static class OggFile
{
    /// <summary>The encoder swallows this much of the beginning, so it is given something to swallow.</summary>
    private const int Swallowed = 1024;

    private const int Piece = 4096;

    private static readonly Lock SetUp = new();

    /// <param name="quality">From 0 (small) to 1.</param>
    public static byte[] Encode(Tape tape, float quality)
    {
        // a fixed serial number: the same recipe gives the same bytes
        var ogg = new OggStream(1);
        using var file = new MemoryStream();
        ProcessingState state;
        // the encoder's set-up works on tables that all encoders share
        lock (SetUp)
        {
            var info = VorbisInfo.InitVariableBitRate(2, Tape.Rate, quality);
            ogg.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
            ogg.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
            ogg.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
            state = ProcessingState.Create(info);
        }
        WritePages(ogg, file, flush: true);

        float[][] samples = [Prepare(tape, tape.Left), Prepare(tape, tape.Right)];
        for (var start = 0; start < samples[0].Length; start += Piece)
        {
            state.WriteData(samples, Math.Min(Piece, samples[0].Length - start), start);
            Drain(state, ogg, file);
        }
        state.WriteEndOfStream();
        Drain(state, ogg, file);
        WritePages(ogg, file, flush: true);
        return file.ToArray();
    }

    /// <summary>Before the beginning of a loop lies its end, so that the seam is as good as any other place.</summary>
    private static float[] Prepare(Tape tape, float[] channel)
    {
        var samples = new float[Swallowed + channel.Length];
        channel.CopyTo(samples, Swallowed);
        if (tape.Loop && channel.Length >= Swallowed)
            channel.AsSpan(channel.Length - Swallowed).CopyTo(samples);
        return samples;
    }

    private static void Drain(ProcessingState state, OggStream ogg, Stream file)
    {
        while (state.PacketOut(out var packet))
        {
            ogg.PacketIn(packet);
            WritePages(ogg, file, flush: false);
        }
    }

    private static void WritePages(OggStream ogg, Stream file, bool flush)
    {
        while (ogg.PageOut(out var page, flush))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
