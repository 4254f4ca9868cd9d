using Engine;

namespace Game23;

/// <summary>What lies on each place of a wheel.</summary>
/// <param name="Stop">The place that stops under the first pointer.</param>
public sealed record Prizes(int[] Places, int Stop)
{
    /// <summary>Whether one of so many pointers stands over a place.</summary>
    public bool IsHit(int place, int pointers) =>
        WheelLayout.m_PrizePos.Take(pointers).Any(pointer => (Stop + pointer) % WheelLayout.Places == place);
}

/// <summary>Puts what a round wins where its pointers will find it, and fills the other places of a wheel.</summary>
public static class WheelLayout
{
    public const int Places = 8;

    /// <summary>How many places after the first pointer each one stands: the second is opposite, the others half way.</summary>
    public static readonly int[] m_PrizePos = [0, 4, 2, 6];

    /// <summary>Gems beside the pointers appear nowhere else.</summary>
    public static Prizes LayGems(int[] targets, int stop) =>
        Lay(targets, stop, placed => Maths.RandomOf([.. Enumerable.Range(0, WheelPrize.Gems).Except(placed)]));

    public static Prizes LayMultipliers(int[] targets, int stop) =>
        Lay(targets, stop, _ => Maths.RandomInt(0, WheelPrize.Multipliers));

    private static Prizes Lay(int[] targets, int stop, Func<IEnumerable<int>, int> draw)
    {
        var laid = new int?[Places];
        for (var pointer = 0; pointer < targets.Length; pointer++)
            laid[(stop + m_PrizePos[pointer]) % Places] = targets[pointer];
        for (var place = 0; place < Places; place++)
            laid[place] ??= draw(laid.OfType<int>());
        return new([.. laid.OfType<int>()], stop);
    }
}
