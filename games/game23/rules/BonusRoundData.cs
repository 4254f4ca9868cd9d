namespace Game23;

/// <summary>What lies under a pointer when both wheels have stopped.</summary>
public readonly record struct WheelPrize(int Gem, int Multiplier)
{
    /// <summary>Under the first pointer it ends the bonus.</summary>
    public const int Last = 0;

    /// <summary>Under the first pointer it opens another one, for this round already.</summary>
    public const int Opens = 1;

    /// <summary>Under the first pointer it closes one.</summary>
    public const int Closes = 2;

    public const int Gems = 8;

    private static readonly int[] GemPays = [0, 1, 1, 2, 3, 4, 5, 6];
    private static readonly int[] MultiplePays = [1, 2, 3, 4, 6, 8, 10];

    public static int Multipliers => MultiplePays.Length;

    /// <summary>Times the total bet.</summary>
    public int Pay => PayOfGem(Gem) * ValueOf(Multiplier);

    public static int PayOfGem(int gem) => GemPays[gem];

    public static int ValueOf(int multiplier) => MultiplePays[multiplier];
}

/// <summary>One turn of the two wheels: a prize for each open pointer.</summary>
public sealed record BonusRoundData(WheelPrize[] Prizes)
{
    public const int MostPointers = 4;

    public bool IsLast => Prizes[0].Gem == WheelPrize.Last;

    /// <summary>Times the total bet.</summary>
    public int Pay => Prizes.Sum(prize => prize.Pay);

    /// <summary>
    /// Turns the wheels until the gem under the first pointer ends the bonus. That gem also tells how many pointers the
    /// round has.
    /// </summary>
    /// <param name="next">Gives the prize of a pointer.</param>
    public static IEnumerable<BonusRoundData> Play(Func<int, WheelPrize> next)
    {
        var pointers = 1;
        BonusRoundData round;
        do
        {
            var first = next(0);
            var change =
                first.Gem == WheelPrize.Opens ? 1
                : first.Gem == WheelPrize.Closes ? -1
                : 0;
            pointers = Math.Clamp(pointers + change, 1, MostPointers);
            yield return round = new([first, .. Enumerable.Range(1, pointers - 1).Select(next)]);
        } while (!round.IsLast);
    }
}
