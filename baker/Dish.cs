namespace Baker;

/// <summary>What is known of a bundle without baking it. Its recipe's files are read when somebody first asks.</summary>
public sealed class Dish
{
    private readonly Lazy<IReadOnlyList<Helping>> helpings;
    private readonly Lazy<IReadOnlyList<string>> needs;

    /// <param name="readNeeds">None if it can be loaded by itself.</param>
    internal Dish(string name, Func<IReadOnlyList<Helping>> divide, Func<IReadOnlyList<string>>? readNeeds = null) =>
        (Name, helpings, needs) = (name, new(divide), new(readNeeds ?? (() => [])));

    public string Name { get; }

    /// <summary>What <see cref="Kitchen.Bake(IEnumerable{string})"/> knows it by.</summary>
    internal string Order
    {
        get => field ?? Name;
        init;
    }

    /// <summary>Changes whenever baking would give something else.</summary>
    public string Label => field ??= Fingerprint.Of([.. Helpings.Select(helping => helping.Label), .. Needs]);

    /// <summary>Bundles that must be loaded before this one.</summary>
    public IReadOnlyList<string> Needs => needs.Value;

    /// <summary>In bytes; a guess for what has never been baked.</summary>
    public long Size => Helpings.Sum(helping => helping.Size);

    /// <summary>Each entry as a bundle of its own that bears its name: for files that are fetched one by one.</summary>
    public IEnumerable<Dish> Entries =>
        Helpings.Select(helping => new Dish(
            helping.Entry ?? throw new BakeException($"{Name}: \"{helping.Section}\" can't be baked file by file."),
            () => [helping]
        )
        {
            Order = $"{Name}/{helping.Entry}",
        });

    internal IReadOnlyList<Helping> Helpings => helpings.Value;
}

/// <summary>A <see cref="Portion"/> of a bundle's recipe, and what is known of it without cooking it.</summary>
/// <param name="Json">As text, since a JSON tree can't be shared between threads.</param>
/// <param name="Stamp">The fingerprint of all that goes into it, which names it in the cache.</param>
/// <param name="Label">The same, but another one each time that it was cooked without a package.</param>
/// <param name="File">Where it lies once it is baked.</param>
internal sealed record Helping(
    string Bundle,
    string Section,
    Lazy<string> Json,
    string? Entry,
    string Stamp,
    string Label,
    string File,
    long GuessedSize
)
{
    public long Size => new FileInfo(File) is { Exists: true } baked ? baked.Length : GuessedSize;
}
