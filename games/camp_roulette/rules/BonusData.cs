namespace Games.CampRoulette;

public enum EBonusType
{
    FREE_GAME,
    JACKPOT,
    SMALL_ROULETTE,
}

/// <summary>One turn of the main wheel.</summary>
/// <param name="g_iBonusIndex">0 to 7: free spins; 8 to 14: symbols of the camp; 15 to 21: the same, and the small wheel.</param>
/// <param name="g_JackpotData">None for free spins.</param>
public sealed record BonusData(int g_iBonusIndex, JackpotData? g_JackpotData = null)
{
    public const int JP_START_INDEX_ON_BONUS = 8;
    public const int BONUS_WHEEL_START_INDEX = 15;
    public const int AwardCount = 22;

    private const int FewestFreeSpins = 8;
    private const int FewestSymbols = 3;

    public EBonusType g_eBonusType => TypeOf(g_iBonusIndex);

    public int g_iFreeSpinCount => g_eBonusType == EBonusType.FREE_GAME ? FewestFreeSpins + g_iBonusIndex : 0;

    public static EBonusType TypeOf(int award) =>
        award switch
        {
            < JP_START_INDEX_ON_BONUS => EBonusType.FREE_GAME,
            < BONUS_WHEEL_START_INDEX => EBonusType.JACKPOT,
            < AwardCount => EBonusType.SMALL_ROULETTE,
            _ => throw new FormatException($"The wheel has no award {award}"),
        };

    /// <summary>The camp's symbols that an award stands for, unless it is one of free spins.</summary>
    public static int SymbolsOf(int award) =>
        FewestSymbols + award - (award < BONUS_WHEEL_START_INDEX ? JP_START_INDEX_ON_BONUS : BONUS_WHEEL_START_INDEX);
}
