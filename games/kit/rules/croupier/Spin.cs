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

    /// <summary>It brings free games, a bonus or the like. A game whose plain spins have several steps says so itself.</summary>
    public bool HasFeature { get; init; } = Rounds.Count > 1;

    /// <summary>The player has a choice to make. Nothing is paid before it; if he leaves, the spin is paid as it stands.</summary>
    public bool AwaitsChoice { get; init; }
}
