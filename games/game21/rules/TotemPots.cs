namespace Game21;

/// <summary>What a player's totems have gathered: each adds its share of the bet that has brought it, until the pot is full.</summary>
public sealed record TotemPots(TotemPots.Pot[] All)
{
    /// <summary>So many totems fill a pot.</summary>
    public const int Needed = 8;

    /// <summary>The client is told a pot's growth in three bytes.</summary>
    private const long Most = (1 << 24) - 1;

    public static TotemPots None => new(new Pot[GameData.Totems]);

    /// <summary>What a totem adds.</summary>
    public static long Growth(int totalBet) => totalBet / 2;

    public TotemPots Feed(int number, int totalBet) =>
        With(number, new(All[number].Count + 1, Math.Min(Most, All[number].Value + Growth(totalBet))));

    public TotemPots Empty(int number) => With(number, default);

    public int? FindFull() => Array.FindIndex(All, pot => pot.Count >= Needed) is >= 0 and var number ? number : null;

    private TotemPots With(int number, Pot changed) => new([.. All[..number], changed, .. All[(number + 1)..]]);

    public readonly record struct Pot(int Count, long Value);
}
