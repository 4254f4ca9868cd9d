namespace Game21;

/// <summary>One shot of the hunt.</summary>
/// <param name="Animal">0 elephant, 1 boar, 2 monkey.</param>
/// <param name="Score">0 if it escapes, which ends the hunt.</param>
public readonly record struct Shot(int Animal, long Score)
{
    public bool IsHit => Score > 0;
}

/// <param name="KillPot">The pot that it wins at its end: 0 for ten animals, 4 for six; null for none.</param>
public sealed record HuntResult(Shot[] Shots, int? KillPot, long PotWin)
{
    public const int MostShots = 10;
    public const int KillPots = 5;

    /// <summary>The fewest animals that win a pot.</summary>
    public const int FewestForPot = MostShots - KillPots + 1;

    public static int? PotFor(int kills) => kills >= FewestForPot ? MostShots - kills : null;

    public static int KillsFor(int pot) => MostShots - pot;
}
