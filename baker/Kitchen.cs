using System.Collections.Concurrent;
using System.IO.Compression;
using System.Text;
using System.Text.Json.Nodes;
using Baker.Art;
using Baker.Sounds;
using Engine;

namespace Baker;

/// <param name="Baked">Bundles that are ready.</param>
/// <param name="Bundle">The one that has just become ready.</param>
public readonly record struct BakeProgress(int Baked, int Total, string Bundle);

/// <summary>
/// Turns a checkout's recipes into the bundles that players fetch. Whatever was once baked stays in a cache outside the
/// checkout, so only what is stale costs time.
/// </summary>
public sealed class Kitchen
{
    private static readonly TimeSpan KeepUnusedFor = TimeSpan.FromDays(14);

    private readonly Dictionary<string, ICook> cooks;
    private readonly string checkout;
    private readonly string baked;

    /// <param name="checkout">The folder that holds content/ and games/.</param>
    /// <param name="cache">Where baked sections and packages are kept; the user's cache folder by default.</param>
    public Kitchen(string checkout, string? cache = null)
    {
        this.checkout = checkout;
        cache ??= Pantry.UserCache;
        baked = Directory.CreateDirectory(Path.Combine(cache, "baked")).FullName;
        var pantry = new Pantry(cache);
        var easel = new Easel(pantry);
        ICook[] all =
        [
            new AtlasCook(easel),
            new LogoCook(easel, checkout),
            new ThemeCook(easel),
            new FilesCook(checkout),
            new ProtectedCook(checkout),
            new FontsCook(pantry),
            new SoundCook(),
        ];
        cooks = all.ToDictionary(cook => cook.Section);
    }

    /// <summary>Brings the bundles in a folder up to date. Throws <see cref="BakeException"/> if anything can't be made.</summary>
    /// <param name="wanted">Leaves out the bundles it refuses; those keep what the folder has of them.</param>
    public void Bake(string output, IProgress<BakeProgress>? progress = null, Func<string, bool>? wanted = null)
    {
        Directory.CreateDirectory(output);
        var recipes = RecipeBook.Read(checkout, cooks.Keys.ToHashSet());
        var due = recipes.Where(recipe => wanted?.Invoke(recipe.Bundle) ?? true).ToArray();
        var done = 0;
        var faults = new ConcurrentBag<Exception>();
        Parallel.ForEach(
            due,
            recipe =>
            {
                try
                {
                    Bake(recipe, output);
                    progress?.Report(new(Interlocked.Increment(ref done), due.Length, recipe.Bundle));
                }
                catch (Exception error)
                {
                    // the others are baked all the same, so that one run tells everything that is missing
                    var reasons = error is AggregateException many ? many.Flatten().InnerExceptions : [error];
                    foreach (var reason in reasons)
                        faults.Add(new BakeException($"{recipe.Bundle}: {reason.Message}", reason));
                }
            }
        );
        if (!faults.IsEmpty)
            throw new BakeException(
                string.Join('\n', faults.Select(fault => fault.Message).Distinct().Order()),
                new AggregateException(faults)
            );
        ThrowOutForgotten(output, recipes);
        ThrowOutOldSections();
    }

    private void Bake(Recipe recipe, string output)
    {
        var sections = recipe
            .Sections.Select(section => (section.Key, section.Value, Stamp: Stamp(recipe, section)))
            .ToArray();
        var bundle = Path.Combine(output, recipe.Bundle);
        var manifest = new BundleManifest(
            Fingerprint.Of([.. sections.Select(section => section.Stamp), .. recipe.Needs]),
            recipe.Needs
        );
        if (File.Exists(bundle) && ReadManifest(bundle)?.Hash == manifest.Hash)
            return;

        var parts = sections
            .AsParallel()
            .AsOrdered()
            .Select(section => CookOnce(recipe.Bundle, section.Key, section.Value, section.Stamp));
        Write(
            bundle,
            stream =>
            {
                using var zip = new ZipArchive(stream, ZipArchiveMode.Create);
                foreach (var part in parts)
                    Append(zip, part);
            }
        );
        Write(bundle + BundleManifest.Ending, stream => stream.Write(manifest.ToBytes()));
    }

    private string Stamp(Recipe recipe, KeyValuePair<string, JsonNode> section)
    {
        var cook = cooks[section.Key];
        return Fingerprint.Of([
            Encoding.UTF8.GetBytes($"{recipe.Bundle} {cook.Section} {cook.Version} {section.Value.ToJsonString()}"),
            .. cook.Ingredients(section.Value).Select(file => ReadIngredient(file)),
        ]);
    }

    /// <summary>Reads a file that a recipe names, by its path in the checkout.</summary>
    private byte[] ReadIngredient(string file)
    {
        var path = Path.Combine(checkout, file);
        return File.Exists(path)
            ? File.ReadAllBytes(path)
            : throw new BakeException($"The recipe names \"{file}\", which does not exist.");
    }

    /// <returns>The file in the cache that holds the section's entries.</returns>
    private string CookOnce(string bundle, string section, JsonNode content, string stamp)
    {
        var file = Path.Combine(baked, stamp);
        if (File.Exists(file))
        {
            File.SetLastWriteTimeUtc(file, DateTime.UtcNow);
            return file;
        }
        var entries = cooks[section].Cook(bundle, content).ToArray();
        Write(
            file,
            stream =>
            {
                using var zip = new ZipArchive(stream, ZipArchiveMode.Create);
                foreach (var (name, bytes) in entries)
                {
                    // pictures, sounds and fonts hardly shrink, and a stored entry is read at once
                    using var entry = zip.CreateEntry(name, CompressionLevel.NoCompression).Open();
                    entry.Write(bytes);
                }
            }
        );
        return file;
    }

    private static void Append(ZipArchive bundle, string part)
    {
        using var zip = ZipFile.OpenRead(part);
        foreach (var entry in zip.Entries)
        {
            using var from = entry.Open();
            using var to = bundle.CreateEntry(entry.FullName, CompressionLevel.NoCompression).Open();
            from.CopyTo(to);
        }
    }

    private static BundleManifest? ReadManifest(string bundle)
    {
        var file = bundle + BundleManifest.Ending;
        return File.Exists(file) ? BundleManifest.Parse(File.ReadAllBytes(file)) : null;
    }

    /// <summary>Bundles that no recipe makes any more would still be offered to players.</summary>
    private static void ThrowOutForgotten(string output, IReadOnlyList<Recipe> recipes)
    {
        var known = recipes.Select(recipe => recipe.Bundle).ToHashSet();
        foreach (var manifest in Directory.GetFiles(output, "*" + BundleManifest.Ending))
        {
            var bundle = manifest[..^BundleManifest.Ending.Length];
            if (known.Contains(Path.GetFileName(bundle)))
                continue;
            File.Delete(manifest);
            File.Delete(bundle);
        }
    }

    private void ThrowOutOldSections()
    {
        foreach (var file in new DirectoryInfo(baked).EnumerateFiles())
        {
            if (DateTime.UtcNow - file.LastWriteTimeUtc > KeepUnusedFor)
                file.Delete();
        }
    }

    /// <summary>Writes aside and moves at the end: whoever reads the file, now or after a crash, finds all of it.</summary>
    private static void Write(string file, Action<Stream> write)
    {
        var draft = $"{file}.{Guid.NewGuid():N}";
        try
        {
            using (var stream = File.Create(draft))
                write(stream);
            File.Move(draft, file, overwrite: true);
        }
        finally
        {
            File.Delete(draft);
        }
    }
}
