using Games.Kit;

namespace Game54;

/// <summary>The house's hand in one duel: it draws every number that the rules ask for, and notes it for the client.</summary>
internal sealed class DuelDealer(Random random)
{
    /// <summary>So many crystal balls lie in the first grid, and call somebody before it is over.</summary>
    private const int FirstBalls = 4;

    /// <summary>The great spell can be broken so often; each time the chances are even.</summary>
    private const int MostBrokenSpells = 2;

    /// <summary>The icons from 0 on, for mouse, wizard and lion.</summary>
    private static readonly Deck[] Icons =
    [
        Deck.Of(10, 20, 60, 90, 20, 10),
        Deck.Of(10, 20, 60, 90, 20, 30),
        Deck.Of(10, 20, 60, 90, 20, 24),
    ];

    private readonly int[] firstBalls = [.. Enumerable.Range(1, 24).OrderBy(_ => random.Next()).Take(FirstBalls)];

    private Fighter fighter;
    private int brokenSpells;

    public List<byte> Numbers { get; } = [];

    public int Next(Ask ask, IReadOnlyList<int> choices)
    {
        var number = ask switch
        {
            Ask.Icon when firstBalls.Contains(Numbers.Count) => Grid.Special,
            Ask.Icon => Icons[(int)fighter].Draw(random),
            Ask.GoldSwords => CountSwords(),
            _ => choices[random.Next(choices.Count)],
        };
        if (ask == Ask.Fighter)
            fighter = (Fighter)number;
        Numbers.Add((byte)number);
        return number;
    }

    private int CountSwords()
    {
        if (brokenSpells == MostBrokenSpells || random.Next(2) == 0)
            return random.Next(2, Duel.TooFewSwords + 1);
        brokenSpells++;
        return random.Next(Duel.TooFewSwords + 1, 11);
    }
}
