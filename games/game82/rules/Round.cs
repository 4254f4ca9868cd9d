using Games.Kit;

namespace Game82;

/// <summary>The base spin or a respin.</summary>
/// <param name="Odds">What its chest multiplies by; 1 for the base spin.</param>
public sealed record Round(ReelStop[] Stops, int Bet, float Odds)
{
    public int[] Line { get; } = ReelStop.LineOf(Stops);

    /// <summary>The line's win before the chest. Both are counted in floats, as the server does.</summary>
    public long BaseScore => (long)(Game82WinLineRule.getOdds(Line) * Bet);

    public long Score => (long)(Odds * BaseScore);

    /// <summary>Two wilds hold the last reel back.</summary>
    public bool IsReadyHand => HasEffect(1);

    /// <summary>The line is all wilds up to this reel.</summary>
    public bool HasEffect(int reel) => Line.Take(reel + 1).All(Game82WinLineRule.IsWild);
}
