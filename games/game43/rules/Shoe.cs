namespace Game43;

/// <summary>Eight shuffled decks.</summary>
public sealed class Shoe
{
    public const int Size = 416;

    /// <summary>With fewer cards than this behind the cut card, no further round is dealt.</summary>
    private const int Cut = 52;

    private readonly byte[] cards = [.. Enumerable.Range(0, Size).Select(i => (byte)(i % 52 + 1))];

    public Shoe(Random random) => random.Shuffle(cards);

    public int Remaining { get; private set; } = Size;

    public bool IsSpent => Remaining < Cut;

    /// <summary>The round that the cards on top make.</summary>
    public Coup Next
    {
        get
        {
            var top = Remaining;
            return Coup.Deal(() => cards[--top]);
        }
    }

    public Coup Deal() => Coup.Deal(() => cards[--Remaining]);

    /// <summary>For a named deal: shuffles what is left until the next round is as wanted, or gives up.</summary>
    public void Stack(Random random, Func<Coup, bool> isWanted)
    {
        for (var tries = 0; tries < 5000 && !isWanted(Next); tries++)
            random.Shuffle(cards.AsSpan(0, Remaining));
    }
}
