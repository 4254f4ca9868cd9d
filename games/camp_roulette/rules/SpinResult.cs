using Games.Kit;

namespace Games.CampRoulette;

/// <summary>All that a bet brings: the base board, the turns of the wheel, and the boards of the free games.</summary>
/// <param name="Rounds">The base board first.</param>
public sealed record SpinResult(long? Win, RoundData[] Rounds, EBonusCamp Camp, BonusData[] Bonus) : RoundResult(Win)
{
    /// <summary>The award on each slot of the main wheel.</summary>
    public int[] Layout { get; init; } = [];

    /// <summary>What the server has counted before the round was left, and where it goes on.</summary>
    public (EPauseStatus Status, long Score) Resumed { get; init; }

    public long BonusScore => Bonus.Sum(award => award.g_JackpotData?.g_lScore ?? 0);

    /// <summary>In the order in which they are shown.</summary>
    public IEnumerable<JackpotData> Jackpots =>
        Bonus
            .Select(award => award.g_JackpotData)
            .Prepend(Rounds[0].g_JackpotData)
            .Concat(Rounds.Skip(1).Select(round => round.g_JackpotData))
            .OfType<JackpotData>();
}
