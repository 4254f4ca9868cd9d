/*
 * Judges a hand in two stages: the side cards first and, only if they give None, the middle card
 * between them; the result of either is then looked up in the pay table.
 */
using Lobby.DragonGatePoker;

namespace House;

/// <summary>What the cards of a hand at the dragon gate mean. The left card is never higher than the right one.</summary>
public static class GateRules
{
    public static GateResult OfSides(PokerData left, PokerData right) =>
        (right.rank - left.rank) switch
        {
            0 => GateResult.Pair,
            1 => GateResult.Adjacent,
            _ => GateResult.None,
        };

    public static GateResult OfMiddle(PokerData left, PokerData middle, PokerData right)
    {
        if (middle.rank == left.rank || middle.rank == right.rank)
            return GateResult.HitGoalPost;
        if (middle.rank < left.rank || middle.rank > right.rank)
            return GateResult.None;
        // Counts the ranks strictly between the sides: 5 and 9 leave three. Here it is at least 1,
        // as the middle card lies inside, and the cast needs GateResult's values to follow these
        // widths.
        var width = right.rank - left.rank - 1;
        return width == 1 && IsFlush(left, middle, right)
            ? GateResult.StraightFlush
            : (GateResult)Math.Min(width, (int)GateResult.ShotInFourOrAboveGate);
    }

    public static bool IsFlush(PokerData left, PokerData middle, PokerData right) =>
        left.suit == middle.suit && middle.suit == right.suit;

    public static int PayOf(GateResult result) => Array.Find(GateMessages.PayTable, row => row.Result == result).Pay;
}
