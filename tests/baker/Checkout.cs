using Baker;
using Engine;

namespace Tests.Baker;

/// <summary>A small checkout of its own, with an output folder and a cache that nobody else uses.</summary>
internal sealed class Checkout : IDisposable
{
    private readonly string root = Directory.CreateTempSubdirectory("baker").FullName;

    public Checkout() => Directory.CreateDirectory(Path.Combine(root, "games"));

    public string Output => Path.Combine(root, "output");

    public void Write(string file, string content)
    {
        var path = Path.Combine(root, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, content);
    }

    public void Delete(string file) => File.Delete(Path.Combine(root, file));

    /// <returns>The bundles that were made anew.</returns>
    public string[] Bake(string? cache = null)
    {
        var before = Stamps();
        new Kitchen(root, cache ?? Path.Combine(root, "cache")).Bake(Output);
        return [.. Stamps().Except(before).Select(stamp => stamp.Name).Order()];
    }

    public Bundle Open(string bundle) => Bundle.Open(Path.Combine(Output, bundle));

    public void Dispose() => Directory.Delete(root, recursive: true);

    private (string Name, DateTime Written)[] Stamps() =>
        Directory.Exists(Output)
            ?
            [
                .. new DirectoryInfo(Output)
                    .GetFiles()
                    .Where(file => file.Extension != BundleManifest.Ending)
                    .Select(file => (file.Name, file.LastWriteTimeUtc)),
            ]
            : [];
}
