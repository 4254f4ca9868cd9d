namespace Game35;

/// <summary>One couple of the wedding: the card at which the light stops, and the one that waited for it.</summary>
public sealed record CSingleBonus(int Marry, int Rate)
{
    /// <summary>Also the set is the same.</summary>
    public bool IsPerfect => Marry == Rate;

    public int Times => Card.ValueOf(Marry) * (IsPerfect ? Card.ValueOf(Marry) : 1);
}
