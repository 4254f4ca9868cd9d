using System.IO.Compression;
using Baker;
using Engine;

namespace House;

/// <summary>A bundle and the manifest beside it.</summary>
internal sealed record ServedBundle(ServedFile File, BundleManifest Manifest)
{
    public string Name => File.Name;

    public IEnumerable<ServedFile> Files => [File, ServedFile.Of("", Name + BundleManifest.Ending, Manifest.ToBytes())];

    public static ServedBundle ToOrder(Dish dish, BakeOrders orders) =>
        new(ServedFile.ToOrder("", dish, orders), new(dish.Label, dish.Needs));

    /// <summary>Stands in for one that nobody has drawn yet: its atlas holds no picture.</summary>
    public static ServedBundle Blank(string name) =>
        Pack(name, (Bundle.AtlasEntry(name), new AtlasIndex([], []).ToBytes()));

    /// <summary>Packs what is no art and so is not baked.</summary>
    public static ServedBundle Pack(string name, params ReadOnlySpan<(string Name, byte[] Content)> entries)
    {
        using var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
            foreach (var (entry, content) in entries)
            {
                // the same content packs to the same bytes, whenever that is
                var file = zip.CreateEntry(entry);
                file.LastWriteTime = DateTimeOffset.UnixEpoch.AddYears(10);
                using var stream = file.Open();
                stream.Write(content);
            }
        var packed = ServedFile.Of("", name, bytes.ToArray());
        return new(packed, new(packed.Label, []));
    }
}
