using Games.Kit;

namespace Game41;

/// <summary>All that one bet has brought: the boards one after the other, and the rounds of the bonus.</summary>
/// <param name="Money">The player's, after the round.</param>
/// <param name="Rounds">The last one has no group.</param>
public sealed record MainGameData(long? Win, long Money, MainGameRoundData[] Rounds, BonusGameRoundData[] BonusRounds)
    : RoundResult(Win)
{
    /// <summary>What the rules count; the server's win should be the same.</summary>
    public long TotalGameMoney =>
        Rounds.Sum(round => round.Groups.Sum(group => group.Money)) + BonusRounds.Sum(round => round.Money);
}
