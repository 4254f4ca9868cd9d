using Games.Kit;

namespace Game20;

/// <summary>Deals the plates of a round, and keeps count of the player's rounds.</summary>
public sealed class Croupier : SlotCroupier
{
    private const string CountersName = "counters";

    /// <summary>So many changes in one round are talked about.</summary>
    private const int ManyChanges = 3;

    private static readonly List<int[]> Dishes = Tables.Load<int>(Board.Game, "dishes.txt");

    /// <summary>What is common in one column is rare in the next, else the same few dishes would win all the time.</summary>
    private static readonly Deck[] Columns = [new(Dishes, 1), new(Dishes, 2)];

    /// <summary>That of each cell.</summary>
    private static readonly Deck[] Decks = [.. Board.Form.Places.Select(place => Columns[place.Column % 2])];

    /// <summary>Red, blue and gold plates. The more they differ, the more lines have one colour.</summary>
    private static readonly Deck Colours = Deck.Of(5, 3, 2);

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["one colour"] = spin => ChangesIn(spin) == 1,
            ["long cascade"] = spin => ChangesIn(spin) >= ManyChanges,
            ["five changes"] = spin => ChangesIn(spin) >= 5,
            ["three stars"] = spin => HasStars(spin, 3),
            ["four stars"] = spin => HasStars(spin, 4),
            ["five stars"] = spin => HasStars(spin, 5),
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var boards = Board.Play(cell => (byte)(Colours.Draw(random) * Board.Icons + Decks[cell].Draw(random)));
        var win = (long)boards.Sum(board => board.Pay) * (totalBet / Board.BetParts);
        return new(totalBet, [new([.. boards[0].Cells, .. Script.Write(boards)], win)]);
    }

    public override void Received(byte[] payload)
    {
        base.Received(payload);
        if (payload is [Messages.GameEndPacket])
            Seat.Send(Messages.WriteCount(RecallCounters()));
    }

    public static byte[] Write(Spin spin, long money) =>
        Messages.WriteResult(spin.TotalBet / Board.BetParts, spin.Win, money, spin.Rounds[0].Cells);

    protected override byte[] WriteResult(Spin spin) => Write(spin, Money);

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(DrawPlain().Rounds[0].Cells[..Board.Form.Count], RecallCounters());

    protected override Spin Complete(Spin spin)
    {
        Seat.Keep(CountersName, RecallCounters().Add(ChangesIn(spin)));
        return spin;
    }

    private Counters RecallCounters() => Seat.Recall<Counters>(CountersName) ?? Counters.None;

    private static Round RoundOf(Spin spin) => Messages.ReadResult(Write(spin, money: 0));

    private static int ChangesIn(Spin spin) => RoundOf(spin).Changes.Count();

    private static bool HasStars(Spin spin, int count) =>
        RoundOf(spin).Steps.Any(step => step is StarWin stars && stars.Cells.Length == count);
}
