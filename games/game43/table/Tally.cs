namespace Game43;

/// <summary>Bets in units, by area.</summary>
/// <param name="Table">Of everybody, the player's own among them.</param>
public sealed record Tally(int[] Table, int[] Own)
{
    public Tally()
        : this(new int[Area.Count], new int[Area.Count]) { }

    public Tally Copy() => new([.. Table], [.. Own]);

    public void Add(int[] units, bool isOwn = false)
    {
        for (var area = 0; area < Area.Count; area++)
            Table[area] += units[area];
        if (isOwn)
            units.CopyTo(Own, 0);
    }
}
