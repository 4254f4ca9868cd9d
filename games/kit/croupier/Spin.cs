using System.Text.Json.Serialization;

namespace Games.Kit;

/// <summary>One board of a spin and what it wins.</summary>
/// <param name="Cells">As the client gets them, row by row.</param>
public sealed record DealtRound(byte[] Cells, long Win);

/// <summary>All that a bet brings, down to the last free game.</summary>
public sealed record Spin(int TotalBet, IReadOnlyList<DealtRound> Rounds)
{
    [JsonIgnore]
    public long Win => Rounds.Sum(round => round.Win);

    /// <summary>The win as a multiple of the bet.</summary>
    [JsonIgnore]
    public double Times => (double)Win / TotalBet;

    /// <summary>More than one board is shown for this bet.</summary>
    [JsonIgnore]
    public bool HasFeature => Rounds.Count > 1;
}
