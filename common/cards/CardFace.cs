public enum Suit
{
    Spades,
    Clubs,
    Hearts,
    Diamonds,
}

/// <summary>Which of the 52 cards.</summary>
/// <param name="Rank">1 is the ace, 11 to 13 are jack, queen and king.</param>
public readonly record struct CardFace(int Rank, Suit Suit)
{
    public bool IsCourt => Rank > 10;

    public bool IsRed => Suit >= Suit.Hearts;
}
