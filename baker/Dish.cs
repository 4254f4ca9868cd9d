namespace Baker;

/// <summary>What is known of a bundle without baking it.</summary>
public sealed class Dish
{
    internal Dish(string name, IReadOnlyList<Helping> helpings, IReadOnlyList<string> needs)
    {
        (Name, Helpings, Needs) = (name, helpings, needs);
        Label = Fingerprint.Of([.. helpings.Select(helping => helping.Label), .. needs]);
    }

    public string Name { get; }

    /// <summary>Changes whenever baking would give something else.</summary>
    public string Label { get; }

    /// <summary>Bundles that must be loaded before this one.</summary>
    public IReadOnlyList<string> Needs { get; }

    /// <summary>In bytes; a guess for what has never been baked.</summary>
    public long Size => Helpings.Sum(helping => helping.Size);

    /// <summary>Each entry as a bundle of its own that bears its name: for files that are fetched one by one.</summary>
    public IEnumerable<Dish> Entries =>
        Helpings.Select(helping => new Dish(
            helping.Entry ?? throw new BakeException($"{Name}: \"{helping.Section}\" can't be baked file by file."),
            [helping],
            []
        ));

    internal IReadOnlyList<Helping> Helpings { get; }
}

/// <summary>One portion of a bundle's recipe, and what the cache knew of it when the recipe was read.</summary>
/// <param name="Json">As text, since a JSON tree can't be shared between threads.</param>
internal sealed record Helping(
    string Bundle,
    string Section,
    string Json,
    string? Entry,
    string Stamp,
    string Label,
    long Size
);
