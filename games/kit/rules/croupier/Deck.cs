namespace Games.Kit;

/// <summary>Numbers to draw from, each as often as a table says. What is drawn goes back.</summary>
/// <param name="table">A row for each number: the number, then how often it is in each deck.</param>
/// <param name="column">Of this deck.</param>
public sealed class Deck(IReadOnlyList<int[]> table, int column)
{
    private readonly byte[] cards = [.. table.SelectMany(row => Enumerable.Repeat((byte)row[0], row[column]))];

    public int Count => cards.Length;

    /// <summary>Holds the numbers from 0 on, each as often as its weight says.</summary>
    public static Deck Of(params int[] weights) =>
        new([.. weights.Select((weight, number) => (int[])[number, weight])], 1);

    public byte Draw(Random random) => cards[random.Next(cards.Length)];

    public int[] Draw(Random random, int count) => [.. random.GetItems(cards, count)];
}
