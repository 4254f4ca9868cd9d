using Games.Kit;
using static Game42.CandyIndex;

namespace Game42;

/// <summary>Deals the table's sweets, and the rounds in the cauldron.</summary>
public sealed class Croupier : HistoryCroupier
{
    /// <summary>That a sweet is of the kind whose bubble is to burst next, whatever the deck says.</summary>
    private const double TargetChance = 0.35;

    private static readonly List<int[]> Sweets = Tables.Load<int>(42, "sweets.txt");

    /// <summary>What is common in one column is rare in the next, else most boards would burst for long.</summary>
    private static readonly Deck[] Table = [new(Sweets, 1), new(Sweets, 2)];

    /// <summary>That of each cell.</summary>
    private static readonly Deck[] Decks = [.. Form.Places.Select(place => Table[place.Column % 2])];

    private static readonly Deck Cauldron = new(Sweets, 3);

    /// <summary>The rounds that win, by their chance.</summary>
    private static readonly Deck WinningRounds = Deck.Of(0, 9, 1);

    /// <summary>The kind of the last bubble, which fills the board: rarely one of the dearest, or the cheapest.</summary>
    private static readonly Deck LastKinds = Deck.Of(2, 4, 5, 3, 1, 1);

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["long cascade"] = spin => DataOf(spin).Drops.Count > 4,
            ["boiling over"] = spin => !spin.HasFeature && DataOf(spin).Drops.Count > 6,
            ["bonus game"] = spin => spin.HasFeature,
            ["three bubbles"] = spin => DataOf(spin).BonusRounds.Exists(round => round.Burst == 3),
            ["all bubbles"] = spin => HasGreatWin(DataOf(spin)),
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var sweets = new Supply<int>(cell => Decks[cell].Draw(random));
        var drops = Drop.Play(sweets.Next, totalBet);
        List<DealtRound> steps = [new(Messages.WriteSweets(sweets.Taken), drops.Sum(drop => drop.Win))];
        if (drops[^1].StartsBonus)
            for (var wins = (int)WinningRounds.Draw(random); wins >= 0; wins--)
                steps.Add(DealBonusRound(random, totalBet, wins > 0));
        return new(totalBet, steps);
    }

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(
            1,
            DataOf(DrawPlain()).Drops[0].Candies,
            [.. History.WriteGaps(), .. History.WriteTable()]
        );

    private static GameData DataOf(Spin spin) =>
        Messages.ReadResult(Messages.Protocol.WriteResult(0, spin), spin.TotalBet);

    private static bool HasGreatWin(GameData data) => data.BonusRounds.Exists(round => round.Drops[^1].IsGreatWin);

    /// <summary>Deals again until the round bursts a bubble, or wins nothing, as it is meant to.</summary>
    private static DealtRound DealBonusRound(Random random, int totalBet, bool wins)
    {
        int[] order = [.. Enumerable.Range(MELON, BonusRound.Bubbles)];
        while (true)
        {
            random.Shuffle(order);
            var last = Array.IndexOf(order, LastKinds.Draw(random));
            (order[last], order[^1]) = (order[^1], order[last]);
            var round = new BonusRound([.. order]);
            var sweets = new Supply<int>(_ => DrawLeft(random, round));
            if (round.Play(sweets.Next, totalBet).HasWon == wins && round.Burst > 0 == wins)
                return new(Messages.WriteSweets([.. order, .. sweets.Taken]), round.Win);
        }
    }

    /// <summary>A kind whose bubble has burst does not come back.</summary>
    private static int DrawLeft(Random random, BonusRound round)
    {
        if (random.NextDouble() < TargetChance)
            return round.Order[round.Burst];
        int sweet;
        do sweet = Cauldron.Draw(random);
        while (Array.IndexOf(round.Order, sweet, 0, round.Burst) >= 0);
        return sweet;
    }
}
