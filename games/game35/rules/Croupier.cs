/*
 * Settles a bet as a list of steps before anything is shown. DrawSpin has Deal play a mission from
 * random cards, turns the rings of its first deal into couples, and adds three free games if the
 * mission won them. The message carries the dealt cards rather than the course of play, so
 * Messages.ReadResult, which DataOf uses too, has to reach the same wins by replaying them.
 * Complete counts the gaps between weddings, but they are sent only on sitting down and when the
 * client reports the wedding over.
 */
using Games.Kit;

namespace Game35;

/// <summary>Deals until nothing joins the groups any more, and then the wedding's couples and the free games.</summary>
public sealed class Croupier : SlotCroupier
{
    /// <summary>That a card finds its very partner, whatever else might have come.</summary>
    private const double PerfectChance = 0.02;

    /// <summary>
    /// The first number past the ranks, which run from 0 to Card.Ranks - 1. Dress still passes it
    /// to Card.Of, and makes a ring of anything greater.
    /// </summary>
    private const int Bouquet = Card.Ranks;

    private static readonly List<int[]> Cards = Tables.Load<int>(35, "cards.txt");
    private static readonly Deck First = new(Cards, 1);
    private static readonly Deck FirstOfFreeGame = new(Cards, 2);
    private static readonly Deck Later = new(Cards, 3);

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["long cascade"] = spin => DataOf(spin).Mission.Subs.Count > 4,
            ["free games"] = spin => DataOf(spin).HasFreeGames,
            ["bonus game"] = spin => DataOf(spin).HasBonus,
            ["perfect couple"] = spin => Array.Exists(DataOf(spin).Couples, couple => couple.IsPerfect),
            ["great group"] = spin =>
                DataOf(spin).Mission.Subs.Exists(sub => Array.Exists(sub.Results, group => group.Cells.Length > 6)),
        };

    private MachineHistory History => field ??= new(Seat);

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var (mission, deals) = Deal(random, totalBet, isFreeGame: false);
        var rings = mission.FirstCards.Count(card => card == Card.Ring);
        // three couples for the least number of rings, and one more for each further ring
        CSingleBonus[] couples =
        [
            .. Enumerable.Range(1, rings < Card.RingsNeeded ? 0 : rings - 1).Select(_ => DrawCouple(random)),
        ];
        // The couples' step stands first even without a wedding, then as the single byte 0.
        // ReadResult expects their count ahead of the deals, and the slices for Tally need the
        // mission at index 1 and the free games from index 2 on.
        List<DealtRound> steps =
        [
            new(Messages.WriteCouples(couples), couples.Sum(couple => (long)totalBet * couple.Times)),
            new(deals, mission.Win),
        ];
        if (mission.HasFree)
            steps.AddRange(DealFreeGames(random, totalBet));
        return new(totalBet, steps) { Features = Spin.Tally(couples.Length > 0 ? steps[..1] : [], steps[2..]) };
    }

    /// <summary>The client tells that the wedding is over: the rounds between the last ones have changed.</summary>
    public override void Received(byte[] payload)
    {
        base.Received(payload);
        if (payload is [Messages.WeddingOver])
            SendGaps();
    }

    protected override void SitDown()
    {
        base.SitDown();
        SendGaps();
    }

    protected override Spin Complete(Spin spin)
    {
        History.Count(spin, Feats["bonus game"](spin));
        return spin;
    }

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(1, DataOf(DrawPlain()).Mission.FirstCards);

    private static GameData DataOf(Spin spin) =>
        Messages.ReadResult(Messages.Protocol.WriteResult(0, spin), spin.TotalBet);

    /// <summary>Deals again until one of them wins.</summary>
    private static DealtRound[] DealFreeGames(Random random, int totalBet)
    {
        // A batch without a win is overwritten as a whole, not game by game. Only the win of each
        // mission is kept, so a free game cannot bring further ones.
        var games = new DealtRound[GameData.FreeGameCount];
        do for (var i = 0; i < games.Length; i++)
        {
            var (mission, deals) = Deal(random, totalBet, isFreeGame: true);
            games[i] = new(deals, mission.Win);
        }
        while (games.All(game => game.Win == 0));
        return games;
    }

    private static (CMission Mission, byte[] Deals) Deal(Random random, int totalBet, bool isFreeGame)
    {
        var deck = isFreeGame ? FirstOfFreeGame : First;
        // The lambda changes the captured deck, so the first deal comes from the opening deck and
        // those after it from Later. Play takes as many as it needs, and Taken then yields them in
        // order for the message.
        var deals = new Supply<int[]>(_ =>
        {
            int[] cards = [.. deck.Draw(random, Card.Form.Count).Select(rank => Dress(random, rank))];
            deck = Later;
            return cards;
        });
        var mission = CMission.Play(() => deals.Next(), totalBet, isFreeGame);
        return (mission, [.. deals.Taken.SelectMany(Messages.WriteDeal)]);
    }

    /// <summary>Gives a rank one of the two sets.</summary>
    private static int Dress(Random random, int rank) =>
        rank > Bouquet ? Card.Ring : Card.Of(rank, isSecondSet: random.Next(2) == 0);

    private static CSingleBonus DrawCouple(Random random)
    {
        var marry = Dress(random, random.Next(Card.Ranks));
        // The other branch can draw the same card by chance, so equal pairs come somewhat more
        // often than PerfectChance alone says.
        return new(marry, random.NextDouble() < PerfectChance ? marry : Dress(random, random.Next(Card.Ranks)));
    }

    private void SendGaps() => Seat.Send([Messages.Gaps, .. History.WriteGaps()]);
}
