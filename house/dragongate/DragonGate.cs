using Lobby.DragonGatePoker;

namespace House;

/// <summary>Spins earn plays at the dragon gate. A hand's bet is only shown, and an open gate waits for its player.</summary>
[TimedEvent(GateMessages.Id, "gate")]
internal sealed class DragonGate() : BoardGame<DragonGate.Table>(GateMessages.Id, "gate")
{
    private const int FirstPlays = 3;
    private const int StepsForPlay = 8;
    private const int FewestCards = 12;

    /// <summary>So many plays a run gives; further ones come as slowly as anything without a limit.</summary>
    private const int QuickPlays = 150;

    /// <summary>A play is worth less than two bets, also to one who doubles well.</summary>
    private const int StepsForLatePlay = (int)(2 / Economy.EndlessShare);

    public override void Feed(SettledRound round)
    {
        var table = Now;
        // the bet follows the player's own only while he holds nothing that was earned with the old one
        if (table is { Plays.Count: 0, PartyHands: 0, Gate: null } && Steps.StakeOf(Account) is var bet)
            table = table with { Bet = bet, Plays = new(0, table.Plays.Share * Math.Min(1, (double)table.Bet / bet)) };
        var stepsForOne = table.Earned < QuickPlays ? StepsForPlay : StepsForLatePlay;
        var plays = table.Plays.Fed(Steps.Of(round, table.Bet), stepsForOne, GateMessages.MostPlays);
        Now = table with { Plays = plays, Earned = table.Earned + plays.Count - table.Plays.Count };
        if (plays != table.Plays)
            SendHeld(GateMessages.Progress(plays.PercentSince(table.Plays), plays.Count));
    }

    public override void Received(byte[] payload)
    {
        var table = Now;
        switch ((EGateAction)payload.ElementAtOrDefault(3))
        {
            case EGateAction.SideCards when table.Gate == null && table.Plays.Count + table.PartyHands > 0:
                DealSides((table with { IsPartyHand = table.PartyHands > 0 }).LessOnePlay());
                break;
            case EGateAction.MiddleCard when table.Gate is [var left, var right]:
                var isDoubled = payload.ElementAtOrDefault(4) == 1 && table is { Plays.Count: > 0, PartyHands: 0 };
                DealMiddle(
                    isDoubled ? table with { Plays = table.Plays.Plus(-1) } : table,
                    new(left),
                    new(right),
                    isDoubled ? 2 : 1
                );
                break;
            default:
                TellState(table);
                break;
        }
    }

    protected override Table First() => new(Steps.StakeOf(Account), new(FirstPlays), ShuffledDeck());

    private void TellState(Table table)
    {
        var (plays, gate) = (table.Plays, table.Gate);
        Send(GateMessages.Initial((int)table.Bet, plays.Count, table.PartyHands, plays.Percent, gate != null));
        if (gate != null)
            Send(GateMessages.SideCards(gate[0], gate[1], Settle(table, GateResult.None), isShuffled: false));
    }

    private void DealSides(Table table)
    {
        var sides = table.Deck[..2].OrderBy(card => new PokerData(card).rank).ToArray();
        var result = GateRules.OfSides(new(sides[0]), new(sides[1]));
        // the middle card still comes from the old deck, so that no card shows twice in a hand
        var shuffles = table.Deck.Length - 3 < FewestCards;
        var isOpen = result == GateResult.None;
        byte[] deck =
            !shuffles ? table.Deck[2..]
            : isOpen ? [table.Deck[2], .. ShuffledDeck()]
            : ShuffledDeck();
        var outcome = Settle(table with { Deck = deck, Gate = isOpen ? sides : null }, result);
        Send(GateMessages.SideCards(sides[0], sides[1], outcome, shuffles));
    }

    private void DealMiddle(Table table, PokerData left, PokerData right, int times)
    {
        var middle = new PokerData(table.Deck[0]);
        var result = GateRules.OfMiddle(left, middle, right);
        if (result == GateResult.HitGoalPost)
            table = table.LessOnePlay();
        var partyHands = table.PartyHands + (GateRules.IsFlush(left, middle, right) ? GateMessages.PartyHands : 0);
        table = table with { Deck = table.Deck[1..], Gate = null, PartyHands = partyHands };
        Send(GateMessages.MiddleCard(middle.Code, Settle(table, result, times)));
    }

    private GateOutcome Settle(Table table, GateResult result, int times = 1)
    {
        var win = table.Bet * times * GateRules.PayOf(result);
        Now = table;
        if (win > 0)
            Account.Coins.Pay(win);
        return new(result, (int)win, Account.Coins.ToTell, table.Plays.Count, table.PartyHands);
    }

    private byte[] ShuffledDeck() =>
        [.. Enumerable.Range(0, PokerData.Count).Select(code => (byte)code).OrderBy(_ => Random.Next())];

    /// <param name="Gate">The side cards of a hand that waits for its middle one.</param>
    /// <param name="IsPartyHand">The hand was free: a post costs no play, also in the party's last one.</param>
    internal sealed record Table(
        long Bet,
        Tokens Plays,
        byte[] Deck,
        byte[]? Gate = null,
        int PartyHands = 0,
        int Earned = 0,
        bool IsPartyHand = false
    )
    {
        public Table LessOnePlay() =>
            IsPartyHand
                ? this with
                {
                    PartyHands = Math.Max(0, PartyHands - 1),
                }
                : this with
                {
                    Plays = Plays.Plus(-Math.Min(1, Plays.Count)),
                };
    }
}
