namespace Game43;

/// <summary>Plans squeezes, and writes a planned card's script: the bends that it reaches one after another.</summary>
public static class SqueezePlan
{
    /// <summary>In a script: the card is turned round.</summary>
    public const int Turn = 100;

    /// <param name="drawFlipFlag">Gives 1 or 2.</param>
    public static CardData[] OfPair(Coup coup, Side side, Func<int> drawFlipFlag)
    {
        CardData[] cards = [new(coup[side].First, drawFlipFlag()), new(coup[side].Second, drawFlipFlag())];
        new PairPlanner(cards[0], cards[1], side == Side.Banker ? coup.Player.FirstPoint : null).Plan();
        return cards;
    }

    public static CardData OfThird(Coup coup, Side side, int flipFlag)
    {
        var card = new CardData(coup[side].Third, flipFlag);
        var player = side == Side.Player ? coup.Player.FirstPoint : coup.Player.Point;
        new ThirdCardPlanner(card, side, player, coup.Banker.FirstPoint).Plan();
        return card;
    }

    public static int[] ScriptOf(CardData card)
    {
        // a heart's lobes show sooner than the other pips' tips
        var late = card.Face.Suit == Suit.Hearts ? 0 : 1;
        var first = card.Face.Suit is Suit.Clubs or Suit.Hearts ? 9 : 10;
        int[] all = card.point switch
        {
            > 10 => [8, 10],
            1 => [first, 12],
            <= 3 => [first, 13 + late, 16 + late],
            <= 5 => [first, 12 + late, 16 + late],
            <= 8 => [first, 12, 14, Turn, 14],
            _ => [first, 11, 14],
        };
        return card.stage == 4 ? all : all[..card.stage];
    }
}
