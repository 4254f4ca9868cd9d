using Games.Kit;

namespace Games.CampRoulette;

/// <summary>The chance of one game: its reels, and how often the wheel stops on each award.</summary>
public sealed class CampOdds(int game)
{
    /// <summary>The wheel has room for so many awards of any kind; then it gives free spins.</summary>
    private const int MostJackpots = 2;

    private static readonly int[] MultipleWeights = [8, 5, 2, 1];

    private readonly ReelStrips reels = ReelStrips.Load(game, "reels.txt");

    /// <summary>Written for the sun's free games: those of the moon swap the camps' symbols.</summary>
    private readonly ReelStrips freeReels = ReelStrips.Load(game, "free_reels.txt");

    private readonly int[] awardWeights = [.. Tables.Load<int>(game, "wheel.txt").SelectMany(row => row)];

    /// <param name="freeCamp">Whose free game it is; none for the base game.</param>
    public byte[] DealBoard(Random random, EBonusCamp? freeCamp = null)
    {
        var board = new int[Messages.Cells];
        do (freeCamp == null ? reels : freeReels).Deal(random, GameData.Shape.Rows, board);
        while (!IsWithinLimits(board));
        return Array.ConvertAll(board, icon => (byte)(freeCamp == EBonusCamp.MOON ? OfOtherCamp(icon) : icon));
    }

    /// <summary>Turns the wheel until it gives free spins.</summary>
    public byte[] DealAwards(Random random)
    {
        var awards = new List<byte>();
        for (var turn = 0; ; turn++)
        {
            var award = Pick(
                random,
                turn < MostJackpots ? awardWeights : awardWeights[..BonusData.JP_START_INDEX_ON_BONUS]
            );
            awards.Add(award);
            if (BonusData.TypeOf(award) == EBonusType.FREE_GAME)
                return [.. awards];
            if (BonusData.TypeOf(award) == EBonusType.SMALL_ROULETTE)
                awards.Add(Pick(random, MultipleWeights));
        }
    }

    private static byte Pick(Random random, int[] weights)
    {
        var left = random.Next(weights.Sum());
        return (byte)Array.FindIndex(weights, weight => (left -= weight) < 0);
    }

    /// <summary>The client's tables end at these counts.</summary>
    private static bool IsWithinLimits(int[] board) =>
        board.Count(icon => icon == Icon.BONUS_INDEX) <= GameData.SPECIAL_LINE_UPPER_LIMIT_COUNT
        && board.Count(Icon.CountsForSun) <= Pools.JP_UPPER_LIMIT_COUNT
        && board.Count(Icon.CountsForMoon) <= Pools.JP_UPPER_LIMIT_COUNT;

    private static int OfOtherCamp(int icon) =>
        icon switch
        {
            Icon.SUN_JP => Icon.MOON_JP,
            Icon.MOON_JP => Icon.SUN_JP,
            Icon.SUN_JP_WILD => Icon.MOON_JP_WILD,
            Icon.MOON_JP_WILD => Icon.SUN_JP_WILD,
            _ => icon,
        };
}
