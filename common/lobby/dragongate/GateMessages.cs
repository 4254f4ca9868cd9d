using Communication;

namespace Lobby.DragonGatePoker;

/// <summary>A card as one byte: spades, hearts, diamonds and clubs, each from the ace to the king.</summary>
public readonly record struct PokerData(byte Code)
{
    public const int Ranks = 13;
    public const int Count = 4 * Ranks;

    private static readonly Suit[] Suits = [Suit.Spades, Suit.Hearts, Suit.Diamonds, Suit.Clubs];

    public int suit => Code / Ranks;

    /// <summary>0 is the ace.</summary>
    public int rank => Code % Ranks;

    public CardFace? Face => Code < Count ? new(rank + 1, Suits[suit]) : null;
}

/// <summary>How a hand ends. The side cards decide a pair and neighbours; before the middle card, none is an open gate.</summary>
public enum GateResult : byte
{
    None,
    ShotInOneGate,
    ShotInTwoGate,
    ShotInThreeGate,
    ShotInFourOrAboveGate,
    Pair,
    Adjacent,
    StraightFlush,
    HitGoalPost,
}

/// <summary>A reply bears the number of its request.</summary>
public enum EGateAction : byte
{
    Initial,
    SideCards,
    MiddleCard,
    Progress,
}

/// <summary>What follows the cards in both replies of a hand.</summary>
/// <param name="Money">The player's, with the win.</param>
public readonly record struct GateOutcome(GateResult Result, int Win, long Money, int Plays, int PartyHands)
{
    public static GateOutcome Read(封包解析 data) =>
        new((GateResult)data.Get_Byte(), data.Get_int_4(), data.Get_Long(6), data.Get_Byte(), data.Get_Byte());
}

/// <summary>The pay table, and the replies as the house and the tester write them.</summary>
public static class GateMessages
{
    public const EActivity Id = EActivity.DragonGatePoker;
    public const int MostPlays = 20;
    public const int PartyHands = 5;

    /// <summary>In bets.</summary>
    public static readonly (GateResult Result, string Name, int Pay)[] PayTable =
    [
        (GateResult.StraightFlush, "同花順", 30),
        (GateResult.ShotInOneGate, "門寬 1 張", 10),
        (GateResult.ShotInTwoGate, "門寬 2 張", 6),
        (GateResult.ShotInThreeGate, "門寬 3 張", 4),
        (GateResult.ShotInFourOrAboveGate, "4 張以上", 2),
        (GateResult.Pair, "對子", 3),
        (GateResult.Adjacent, "連張", 1),
    ];

    /// <param name="sideCardsFollow">The page is to wait for them.</param>
    public static 封包解析 Initial(int bet, int plays, int partyHands, int percent, bool sideCardsFollow)
    {
        var reply = EventReply.Begin(Id, (byte)EGateAction.Initial);
        reply.Add_int_3(bet);
        reply.Add_Bytes([(byte)plays, (byte)partyHands, (byte)percent]);
        reply.Add_Bool(sideCardsFollow);
        return reply;
    }

    public static 封包解析 SideCards(byte left, byte right, GateOutcome outcome, bool isShuffled)
    {
        var reply = EventReply.Begin(Id, (byte)EGateAction.SideCards, left, right).With(outcome);
        reply.Add_Bool(isShuffled);
        return reply;
    }

    public static 封包解析 MiddleCard(byte card, GateOutcome outcome) =>
        EventReply.Begin(Id, (byte)EGateAction.MiddleCard, card).With(outcome);

    public static 封包解析 Progress(int percent, int plays) =>
        EventReply.Begin(Id, (byte)EGateAction.Progress, (byte)percent, (byte)plays);

    private static 封包解析 With(this 封包解析 reply, GateOutcome outcome)
    {
        reply.Add_Byte((byte)outcome.Result);
        reply.Add_int_4(outcome.Win);
        reply.Add_ULong_6(outcome.Money);
        reply.Add_Bytes([(byte)outcome.Plays, (byte)outcome.PartyHands]);
        return reply;
    }
}
