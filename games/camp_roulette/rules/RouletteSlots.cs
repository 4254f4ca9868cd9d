using Engine;

namespace Games.CampRoulette;

/// <summary>Which of the main wheel's sixteen slots hold which kind of award.</summary>
public sealed record RouletteSlots(
    int[] FREE_SPIN_AWARD_LOCATION,
    int[] JP_AWARD_LOCATION,
    int[] SMALL_ROULETTE_AWARD_LOCATION
)
{
    public const int ROULETTE_AWARD_COUNT = 16;

    /// <summary>The multiple on each slot of the small wheel.</summary>
    public static IReadOnlyList<int> SMALL_ROULETTE_AWARD_INDEX { get; } = [2, 4, 3, 5, 2, 4, 3, 5];

    /// <summary>One of the two slots of the small wheel that show this multiple.</summary>
    public static int FindSmallRouletteAwardIndex(int multiple) =>
        Maths.RandomOf([.. SMALL_ROULETTE_AWARD_INDEX.Index().Where(slot => slot.Item == multiple)]).Index;

    public int[] Of(EBonusType type) =>
        type switch
        {
            EBonusType.FREE_GAME => FREE_SPIN_AWARD_LOCATION,
            EBonusType.JACKPOT => JP_AWARD_LOCATION,
            _ => SMALL_ROULETTE_AWARD_LOCATION,
        };

    /// <summary>The award on each slot: all that are won, and others of their kinds beside them, each once.</summary>
    public int[] ParseRouletteAwardData(IEnumerable<BonusData> records)
    {
        var won = records.Select(record => record.g_iBonusIndex).ToArray();
        var awards = won.Union(Shuffled(Enumerable.Range(0, BonusData.AwardCount))).ToLookup(BonusData.TypeOf);
        var layout = new int[ROULETTE_AWARD_COUNT];
        foreach (var kind in awards)
        foreach (var (slot, award) in Shuffled(Of(kind.Key)).Zip(kind))
            layout[slot] = award;
        return Array.TrueForAll(won, layout.Contains)
            ? layout
            : throw new FormatException("The wheel has no room for so many awards of one kind");
    }

    private static IEnumerable<int> Shuffled(IEnumerable<int> items) => items.OrderBy(_ => Maths.RandomFloat());
}
