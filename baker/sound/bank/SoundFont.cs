using System.Buffers.Binary;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Baker.Sounds;

/// <summary>A bank of recorded instruments: a SoundFont whose recordings are Ogg Vorbis streams, each read when it is played.</summary>
internal sealed class SoundFont
{
    private const int HeaderSize = 46;

    private readonly string path;
    private readonly Dictionary<string, byte[]> tables = [];
    private readonly Lazy<Recording>[] recordings;
    private long recordingsAt;

    public SoundFont(string path)
    {
        this.path = path;
        using var file = File.OpenHandle(path);
        // after "RIFF", its size and "sfbk"
        ReadChunks(file, 12, RandomAccess.GetLength(file));
        recordings =
        [
            .. Enumerable
                .Range(0, tables["shdr"].Length / HeaderSize - 1)
                .Select(i => new Lazy<Recording>(() => Decode(i))),
        ];
    }

    /// <summary>What sounds under which keys when an instrument of the bank plays.</summary>
    public Region[] Find(string preset)
    {
        const int headSize = 38;
        var row = 0;
        while (Encoding.Latin1.GetString(Row("phdr", row, headSize)[..20]).Split('\0')[0] != preset)
            if (++row == tables["phdr"].Length / headSize)
                throw new BakeException($"The recordings hold no \"{preset}\".");
        return
        [
            .. from outer in Zones('p', "phdr", row, headSize, 24, Generator.Instrument)
            from inner in Zones('i', "inst", (ushort)outer.Values[Generator.Instrument], 22, 20, Generator.Sample)
            let number = (ushort)inner.Values[Generator.Sample]
            // of a pair for two ears the left one is enough: our musicians have their places already
            where (Word("shdr", number, HeaderSize, 44) & 2) == 0
            select new Region(inner, outer, recordings[number]),
        ];
    }

    /// <summary>The zones of one head, each with what the first one says for all.</summary>
    /// <param name="width">Of a head, and where in it stands the number of its first zone.</param>
    /// <param name="last">Names what a zone plays.</param>
    private IEnumerable<Zone> Zones(char kind, string heads, int head, int width, int at, Generator last)
    {
        var (bags, values, moves) = ($"{kind}bag", $"{kind}gen", $"{kind}mod");
        var (from, to) = (Word(heads, head, width, at), Word(heads, head + 1, width, at));
        var common = new Zone([], []);
        for (var bag = from; bag < to; bag++)
        {
            var zone = new Zone(new(common.Values), new(common.Moves));
            for (var i = Word(bags, bag, 4, 0); i < Word(bags, bag + 1, 4, 0); i++)
                zone.Values[(Generator)Word(values, i, 4, 0)] = (short)Word(values, i, 4, 2);
            for (var i = Word(bags, bag, 4, 2); i < Word(bags, bag + 1, 4, 2); i++)
                zone.Moves[(Word(moves, i, 10, 0), (Generator)Word(moves, i, 10, 2), Word(moves, i, 10, 6))] =
                    (short)Word(moves, i, 10, 4);
            if (zone.Values.ContainsKey(last))
                yield return zone;
            else if (bag == from)
                common = zone;
        }
    }

    private Recording Decode(int number)
    {
        var header = Row("shdr", number, HeaderSize);
        // the first two are places in the file, the loop's are places in the recording
        var (start, end) = (ReadInt(header[20..]), ReadInt(header[24..]));
        using var file = File.OpenHandle(path);
        return Recording.Decode(
            Read(file, recordingsAt + start, end - start),
            loopStart: ReadInt(header[28..]),
            loopEnd: ReadInt(header[32..]),
            rate: ReadInt(header[36..]),
            key: header[40],
            cents: (sbyte)header[41]
        );
    }

    private void ReadChunks(SafeFileHandle file, long at, long end)
    {
        while (at + 8 <= end)
        {
            var head = Read(file, at, 8);
            // a chunk of odd length is followed by a zero, which some writers forget
            if (head[0] == 0)
            {
                at++;
                continue;
            }
            var (name, size) = (Encoding.ASCII.GetString(head, 0, 4), ReadInt(head.AsSpan(4)));
            at += 8;
            if (name == "LIST")
                ReadChunks(file, at + 4, at + size);
            else if (name == "smpl")
                recordingsAt = at;
            else
                tables[name] = Read(file, at, size);
            at += size;
        }
    }

    private static byte[] Read(SafeFileHandle file, long at, int size)
    {
        var bytes = new byte[size];
        for (var (done, got) = (0, 1); got > 0; done += got)
            got = RandomAccess.Read(file, bytes.AsSpan(done), at + done);
        return bytes;
    }

    private static int ReadInt(ReadOnlySpan<byte> bytes) => BinaryPrimitives.ReadInt32LittleEndian(bytes);

    private ReadOnlySpan<byte> Row(string table, int row, int width) => tables[table].AsSpan(row * width, width);

    private int Word(string table, int row, int width, int at) =>
        BinaryPrimitives.ReadUInt16LittleEndian(Row(table, row, width)[at..]);
}
