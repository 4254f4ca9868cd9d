namespace Game43;

/// <summary>Plans the squeeze of a third card.</summary>
/// <param name="player">The player's total before his third card, or after it when the banker's is squeezed.</param>
/// <param name="banker">The total of the banker's first two cards.</param>
public sealed class ThirdCardPlanner(CardData card3, Side side, int player, int banker)
{
    public void Plan()
    {
        for (var stage = 1; stage <= 4 && !card3.show; stage++)
        {
            card3.Peek(stage, isContinuePeep);
            if (card3.isMaxStage)
                card3.setShow(OpenType.Certain);
            else if (card3.Face.IsCourt || !isContinuePeep())
                card3.setShow(OpenType.Early);
        }
    }

    private bool isContinuePeep()
    {
        var values = Array.ConvertAll(card3.mayPoints, Hand.PointOfRank);
        if (side == Side.Banker)
            return MayWinOrNot(values, banker, player);
        // while the banker may still draw, only a good card is worth the wait
        var bankerMayDraw = banker > 7 || values.Any(value => Coup.BankerDraws(banker, value));
        return bankerMayDraw ? values.Any(IsPlayerTarget) : MayWinOrNot(values, player, banker);
    }

    private static bool MayWinOrNot(int[] values, int mine, int other) =>
        values.Any(value => (mine + value) % 10 >= other) && !values.All(value => (mine + value) % 10 > other);

    /// <summary>A card that brings the player to 6 or more, or one of the few others that help against this banker.</summary>
    private bool IsPlayerTarget(int value) =>
        (player, banker, value) switch
        {
            (> 5, _, _) or (5, 3, 1) => false,
            (5, 3, 8) or (3, 4, 1) or (4 or 5, 4, 0 or 1) => true,
            (>= 2, 5, _) => player + value is >= 5 and <= 9,
            _ => player + value is >= 6 and <= 9,
        };
}
