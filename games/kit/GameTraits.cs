using Engine;

namespace Games.Kit;

/// <summary>
/// What a game has, as far as it differs from a usual slot. The contract test holds it to every word, also to what it
/// says it has not.
/// </summary>
public sealed record GameTraits
{
    /// <summary>Plays the game in a player's place.</summary>
    public Bot Bot { get; init; } = new();

    /// <summary>A deal whose round goes on after a new start of the program; none if the game resumes nothing.</summary>
    public string? ResumedDeal { get; init; } = "free games";

    public bool HasAutoPlay { get; init; } = true;

    /// <summary>Of all that a perfect player bets, the part that he wins back.</summary>
    public FloatRange Return { get; init; } = new(0.88f, 0.97f);

    /// <summary>The odds are measured over so many rounds. A game with a rare, great prize needs more.</summary>
    public int MeasuredRounds { get; init; } = 400_000;

    /// <summary>One round in so many wins something.</summary>
    public FloatRange WinEvery { get; init; } = new(1.6f, 5);

    /// <summary>One round in so many brings free games, a bonus or the like; none if the game has no feature.</summary>
    public FloatRange? FeatureEvery { get; init; } = new(20, 300);
}
