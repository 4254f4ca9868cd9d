namespace Baker.Sounds;

/// <summary>What a bank says of a group of keys.</summary>
/// <param name="Moves">What the key or the touch changes: by source, target and a second source.</param>
internal sealed record Zone(Dictionary<Generator, int> Values, Dictionary<(int, Generator, int), int> Moves);

/// <summary>A recording and the keys that it serves. What the preset says is added to what its instrument says.</summary>
internal sealed class Region(Zone inner, Zone outer, Lazy<Recording> recording)
{
    private const int Everything = 127 << 8;

    public Recording Recording => recording.Value;

    public bool Serves(int key, int touch) =>
        Holds(inner, Generator.Keys, key)
        && Holds(outer, Generator.Keys, key)
        && Holds(inner, Generator.Touches, touch)
        && Holds(outer, Generator.Touches, touch);

    /// <summary>Everything that is said of a note, by <see cref="Generator"/>.</summary>
    public double[] Settle(int key, int touch)
    {
        var settings = new double[(int)Generator.Count];
        for (var name = (Generator)0; name < Generator.Count; name++)
            settings[(int)name] =
                inner.Values.GetValueOrDefault(name, Default(name)) + outer.Values.GetValueOrDefault(name);
        // of the sources only touch (2) and key (3) differ from rest here: there are no wheels and pedals
        foreach (var ((source, target, second), amount) in inner.Moves.Concat(outer.Moves))
            if ((source & 255) is 2 or 3 && second == 0 && target < Generator.Count)
                settings[(int)target] += amount * Curve(source, ((source & 255) == 2 ? touch : key) / 127.0);
        return settings;
    }

    /// <summary>The source's upper bits tell whether it runs backwards, to both sides of zero, or bent.</summary>
    private static double Curve(int source, double value)
    {
        value = (source & 0x100) == 0 ? value : 1 - value;
        var bent = source >> 10 == 1 ? Math.Min(1, -40 / 96.0 * Math.Log10(1 - value + 1e-9)) : value;
        return (source & 0x200) == 0 ? bent : 2 * bent - 1;
    }

    private static bool Holds(Zone zone, Generator range, int value)
    {
        var ends = zone.Values.GetValueOrDefault(range, Everything);
        return value >= (ends & 255) && value <= (ends >> 8 & 255);
    }

    private static int Default(Generator name) =>
        name switch
        {
            Generator.Cutoff => 13500,
            Generator.CentsByKey => 100,
            Generator.RootKey => -1,
            Generator.OpeningSustain or Generator.Sustain => 0,
            >= Generator.OpeningDelay and <= Generator.Release => -12000,
            _ => 0,
        };
}
