namespace Game43;

/// <summary>The frames that the parts of a show take, at 30 a second.</summary>
/// <param name="flowSpeed">From one frame of a card's bend to the next.</param>
/// <param name="m_iDo11Delay">Before the first stage of a hand's squeeze.</param>
/// <param name="m_iDelay">After each stage.</param>
/// <param name="m_iStaySomeTimeDelay">After one of its two cards has been opened.</param>
/// <param name="m_iOpenCardDelay">From the end of a squeeze until its hint goes.</param>
/// <param name="NormalTicks">When the result's banner, chips, summary, winnings and end come.</param>
/// <param name="BankerAddCardTicks">The same after the player has drawn and the banker has not, which a sign explains first.</param>
public sealed record Pace(
    int flowSpeed,
    int m_iDo11Delay,
    int m_iDelay,
    int m_iStaySomeTimeDelay,
    int m_iOpenCardDelay,
    int[] NormalTicks,
    int[] BankerAddCardTicks
)
{
    public const int BeforePairSqueeze = 60;
    public const int BeforeThirdSqueeze = 30;
    public const int BeforeThirdCard = 20;
    public const int ThirdCardHold = 45;

    /// <summary>For the dealer's hand to reach a card, and for the card to slide to its place.</summary>
    public const int ReachFrames = 6;
    public const int SlideFrames = 10;
    public const int DealFrames = 4 * (ReachFrames + SlideFrames) + 2;
    public const int ThirdCardFrames = 30;
    public const int CollectFrames = 53;

    /// <summary>For the two cards of a squeeze to change places, and for one to turn round.</summary>
    public const int SwapFrames = 30;
    public const int TurnFrames = 8;

    /// <summary>For a hand's total to be said, a pair before a natural, and the last word.</summary>
    public const int TotalWord = 50;
    public const int PairWord = 30;
    public const int LastWord = 45;

    /// <summary>The sign that tells why the player stands.</summary>
    public const int PlayerStands = 60;

    /// <summary>From the sign to the call for a third card, then to its word, then to its deal.</summary>
    public const int ThirdCardCall = 20;
    public const int ThirdCardWord = 45;

    public static Pace Slow { get; } = new(6, 20, 45, 45, 20, [1, 6, 325, 355, 460], [75, 80, 400, 430, 535]);

    public static Pace Fast { get; } = new(3, 10, 20, 2, 10, [1, 6, 75, 105, 150], [75, 80, 150, 180, 215]);

    /// <summary>That of our tables. The house waits for it.</summary>
    public static Pace InUse => Fast;

    public static bool BankerStandsAfterThird(Coup coup) => coup.Player.HasThird && !coup.Banker.HasThird;

    public int[] ResultTicks(Coup coup) => BankerStandsAfterThird(coup) ? BankerAddCardTicks : NormalTicks;

    /// <summary>About how long the show of a round takes, if the ends of its cards fall as slowly as they can.</summary>
    public int FramesOf(Coup coup) =>
        DealFrames
        + Enum.GetValues<Side>()
            .Sum(side => PairFrames(coup, side) + (coup[side].HasThird ? ThirdFrames(coup, side) : 0))
        + (coup.Player.HasThird ? 0 : PlayerStands)
        + ResultTicks(coup)[^1]
        + CollectFrames;

    private static int WordsOn(Hand hand) =>
        TotalWord + (hand.IsPair && hand.IsNatural ? PairWord : 0) + (hand.IsPair || hand.IsNatural ? LastWord : 0);

    private int PairFrames(Coup coup, Side side)
    {
        const int fades = 26;
        var longest = 0;
        foreach (
            var flipFlags in (int[][])
                [
                    [1, 1],
                    [1, 2],
                    [2, 1],
                    [2, 2],
                ]
        )
        {
            var cards = SqueezePlan.OfPair(coup, side, new Queue<int>(flipFlags).Dequeue);
            var swaps = Math.Min(3, cards.Min(card => card.stage)) * 2;
            longest = Math.Max(longest, cards.Sum(card => StageFrames(card, m_iDelay)) + swaps * SwapFrames);
        }
        return BeforePairSqueeze + m_iDo11Delay + longest + m_iStaySomeTimeDelay + fades + WordsOn(coup[side]);
    }

    private int ThirdFrames(Coup coup, Side side)
    {
        const int fades = 20;
        var longest = ((int[])[1, 2]).Max(flipFlag =>
            StageFrames(SqueezePlan.OfThird(coup, side, flipFlag), ThirdCardHold)
        );
        var before = ThirdCardCall + 2 * ThirdCardWord + ThirdCardFrames + BeforeThirdSqueeze + BeforeThirdCard;
        return before + longest + fades + TotalWord;
    }

    private int StageFrames(CardData card, int hold)
    {
        var script = SqueezePlan.ScriptOf(card);
        var bend = script[^1] - 1;
        var turn = script.Contains(SqueezePlan.Turn) ? bend + TurnFrames + bend * flowSpeed : 0;
        return bend * flowSpeed + card.stage * hold + turn;
    }
}
