using System.IO.Compression;
using System.Text;
using System.Text.Json;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Assets that are fetched and freed together: a zip with one entry an asset. Pictures are entries of an
/// <see cref="AtlasIndex"/>, sounds end in ".ogg". Reading is safe from any thread.
/// </summary>
public sealed unsafe class Bundle : IDisposable
{
    private const string AtlasEnding = ".atlas.json";

    private readonly ZipArchive zip;

    private Bundle(Stream stream)
    {
        zip = new ZipArchive(stream, ZipArchiveMode.Read);
        Names = [.. zip.Entries.Select(entry => entry.FullName)];
    }

    public IReadOnlyList<string> Names { get; }

    /// <summary>Called on the main thread when a picture or a sound turns out to be damaged.</summary>
    public Action? OnDamage { get; set; }

    /// <summary>The atlases in this bundle, by the name that <see cref="ReadAtlas"/> takes.</summary>
    public IEnumerable<string> AtlasNames =>
        Names.Where(name => name.EndsWith(AtlasEnding)).Select(name => name[..^AtlasEnding.Length]);

    public static string AtlasEntry(string atlas) => atlas + AtlasEnding;

    /// <summary>Takes the stream over and closes it in the end. Throws <see cref="InvalidDataException"/> if it is damaged.</summary>
    public static Bundle Open(Stream stream)
    {
        try
        {
            return new Bundle(stream);
        }
        catch
        {
            stream.Dispose();
            throw;
        }
    }

    /// <summary>The file may be deleted meanwhile, as Unix lets any.</summary>
    public static Bundle Open(string path) =>
        Open(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete));

    public bool Has(string name) => Names.Contains(name);

    /// <summary>Throws <see cref="FileNotFoundException"/> if there is no such asset.</summary>
    public byte[] ReadBytes(string name)
    {
        lock (zip)
        {
            var entry = Find(name);
            var bytes = GC.AllocateUninitializedArray<byte>((int)entry.Length);
            using var content = entry.Open();
            content.ReadExactly(bytes);
            return bytes;
        }
    }

    /// <summary>Like <see cref="ReadBytes"/>, for what is large: the memory is free again once it is disposed.</summary>
    internal SKData ReadData(string name)
    {
        lock (zip)
        {
            var entry = Find(name);
            var data = SKData.Create((int)entry.Length);
            using var content = entry.Open();
            content.ReadExactly(new Span<byte>((void*)data.Data, (int)data.Size));
            return data;
        }
    }

    public string ReadText(string name) => Encoding.UTF8.GetString(ReadBytes(name));

    public AtlasIndex ReadAtlas(string atlas) =>
        JsonSerializer.Deserialize(ReadBytes(AtlasEntry(atlas)), AssetJson.Default.AtlasIndex)
        ?? throw new InvalidDataException($"The atlas \"{atlas}\" is empty.");

    public void Dispose()
    {
        lock (zip)
            zip.Dispose();
    }

    private ZipArchiveEntry Find(string name) =>
        zip.GetEntry(name) ?? throw new FileNotFoundException($"The bundle holds no \"{name}\".", name);
}
