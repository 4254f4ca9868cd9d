using System.Text.Json.Serialization;

namespace Games.Kit;

/// <summary>One step of a spin and what it wins: a board, a turn of a wheel, a pick.</summary>
/// <param name="Cells">As the client gets them.</param>
public sealed record DealtRound(byte[] Cells, long Win);

/// <summary>All that a bet brings, down to the last free game.</summary>
public sealed record Spin(int TotalBet, IReadOnlyList<DealtRound> Rounds)
{
    [JsonIgnore]
    public long Win => Rounds.Sum(round => round.Win);

    /// <summary>The win as a multiple of the bet.</summary>
    [JsonIgnore]
    public double Times => (double)Win / TotalBet;

    /// <summary>
    /// What each of its features has won in all: free games with everything that they bring, a bonus game, respins. Usually
    /// that is one, and all steps behind the first are its own; other games say which.
    /// </summary>
    public IReadOnlyList<long> Features { get; init; } = Rounds.Count > 1 ? [Rounds.Skip(1).Sum(step => step.Win)] : [];

    /// <summary>It brings free games, a bonus or the like.</summary>
    [JsonIgnore]
    public bool HasFeature => Features.Count > 0;

    /// <summary>What each of these features wins, by its steps. One without steps has not come.</summary>
    public static long[] Tally(params IEnumerable<DealtRound>[] features) =>
        [.. features.Where(steps => steps.Any()).Select(steps => steps.Sum(step => step.Win))];

    /// <summary>The player has a choice to make. Nothing is paid before it; if he leaves, the spin is paid as it stands.</summary>
    public bool AwaitsChoice { get; init; }
}
