namespace Games.CoinMeter;

/// <summary>What a server tells of a spin.</summary>
/// <param name="Meter">With the spin's coins, and before a bonus empties it.</param>
/// <param name="Picks">What the bonus adds to a multiplier of 1, step by step; none without a bonus.</param>
/// <param name="Boards">The spin, then each free game; row by row.</param>
public sealed record Outcome(long Win, Meter Meter, byte[] Picks, byte[][] Boards)
{
    /// <summary>0 without a bonus.</summary>
    public int BonusMultiplier => Picks.Length == 0 ? 0 : 1 + Picks.Sum(pick => pick);

    public long BonusWin => Meter.Award * BonusMultiplier;
}
