namespace Game42;

/// <summary>A board that has come to rest in the cauldron.</summary>
/// <param name="Target">The kind in the bubble that is to burst next.</param>
/// <param name="Bubble">That bubble.</param>
public sealed record BonusDrop(int[] Candies, PayLine[] Lines, long Win, int Target, int Bubble)
    : Drop(Candies, Lines, Win)
{
    /// <summary>Only one kind is left, and it wins.</summary>
    public bool IsGreatWin => HasLines && Bubble == BonusRound.Bubbles - 1;

    /// <summary>The target has won, and its bubble bursts.</summary>
    public bool HasBurst => !IsGreatWin && Array.Exists(Lines, line => line.Type == Target);

    /// <summary>The sweets that leave with a bubble, though they win nothing.</summary>
    public int[] Swept =>
        HasBurst
            ? [.. Enumerable.Range(0, Candies.Length).Where(cell => Candies[cell] == Target && !Winners[cell])]
            : [];

    public override bool[] Boom => Mark([.. Lines.SelectMany(line => line.Cells), .. Swept]);
}
