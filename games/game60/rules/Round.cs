using Games.Kit;

namespace Game60;

/// <summary>All that a bet brings.</summary>
/// <param name="Main">What both boards win together; it is shown last.</param>
/// <param name="Animals">Of the escape, from the lowest row up.</param>
/// <param name="FreeGames">The rounds of the escape; none without it.</param>
/// <param name="Bonus">The eating contest; none without it.</param>
public sealed record Round(
    long? Win,
    long finalPlayerMoney,
    int[] Board,
    int[] Food,
    SingleMission Main,
    AnimalType[] Animals,
    FreeGameMission[] FreeGames,
    PacketInfo? Bonus
) : RoundResult(Win);
