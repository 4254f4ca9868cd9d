namespace Baker.Sounds;

/// <summary>The instruments by the names that recipes use.</summary>
internal static class Orchestra
{
    private static readonly Dictionary<string, Instrument> Players = Read();

    public static Instrument Find(string name) =>
        Players.GetValueOrDefault(name) ?? throw new BakeException($"There is no instrument \"{name}\".");

    private static Dictionary<string, Instrument> Read()
    {
        var kinds = Material.Read<Kinds>("sound/instruments.json");
        return kinds
            .Ringing.Select(one => (one.Key, (Instrument)one.Value))
            .Concat(kinds.Sustained.Select(one => (one.Key, (Instrument)one.Value)))
            .ToDictionary();
    }

    private sealed record Kinds(Dictionary<string, Ringing> Ringing, Dictionary<string, Sustained> Sustained);
}
