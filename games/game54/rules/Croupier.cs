using Games.Kit;

namespace Game54;

/// <summary>Deals the towers, and then free games or the duel if their icons ask for them.</summary>
public sealed class Croupier : SlotCroupier
{
    /// <summary>Three of these open the duel, and neither more nor less.</summary>
    private const int DuelIcons = 3;

    /// <summary>A duel that goes on for longer is dealt anew.</summary>
    private const int MostGrids = 15;

    private const int Symbols = 10;

    private static readonly Deck PlainIcons = Deck.Of([.. Enumerable.Repeat(1, Symbols)]);

    /// <summary>Icons 0 to 11 of a board that may bring free games.</summary>
    private static readonly Deck HourglassIcons = Deck.Of([.. Enumerable.Repeat(98, Symbols), 0, 18]);

    /// <summary>Icons 0 to 12 of a board that may open the duel.</summary>
    private static readonly Deck BallIcons = Deck.Of([.. Enumerable.Repeat(98, Symbols), 0, 0, 28]);

    /// <summary>Those of the free games.</summary>
    private static readonly Deck FreeIcons = Deck.Of([.. Enumerable.Repeat(94, Symbols), 40, 13]);

    /// <summary>Of the values of big wilds, on which the return hangs.</summary>
    private static readonly Deck Values = Deck.Of(29, 28, 22, 17, 2, 1, 1);

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["bonus game"] = spin => DuelOf(spin).Count > 0,
            ["mouse"] = spin => DuelOf(spin).Exists(grid => grid.Called == Fighter.Mouse),
            ["lion"] = spin => DuelOf(spin).Exists(grid => grid.Called == Fighter.Lion),
            ["broken spell"] = spin => DuelOf(spin).Exists(grid => grid.IsSpellBroken),
            ["big wilds"] = spin => !spin.HasFeature && DataOf(spin).Boards[0].Reels.Count(reel => reel.IsBigWild) > 2,
            ["more free games"] = spin =>
                spin.Rounds.Count > 2 && spin.Rounds.Count - 1 > DataOf(spin).Boards[0].FreeGames,
            ["free games"] = spin => spin.Rounds.Count > 2,
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var unit = totalBet / Protocol.BetUnit;
        var board = new Board(Deal(random));
        List<DealtRound> rounds = [new(Messages.WriteBoard(board.Reels), board.Units * unit)];
        if (board.BonusIcons.Length == DuelIcons)
            rounds.Add(DealDuel(random, unit));
        for (var left = board.BonusIcons.Length == DuelIcons ? 0 : board.FreeGames; left > 0; left--)
        {
            board = new(DealFree(random), isFree: true);
            left += board.FreeGames;
            rounds.Add(new(Messages.WriteFreeBoard(board.Reels, isFirst: rounds.Count == 1), board.Units * unit));
        }
        return new(totalBet, rounds);
    }

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(1, DataOf(DrawPlain()).Boards[0].Reels);

    private static GameData DataOf(Spin spin) => Messages.ReadResult(Messages.Protocol.WriteResult(0, spin));

    private static List<Grid> DuelOf(Spin spin) => spin.Rounds.Count == 2 ? DataOf(spin).Duel : [];

    /// <summary>
    /// Hourglasses and crystal balls never meet, and no more balls come than open the duel: whoever sees a third one
    /// gets it.
    /// </summary>
    private static Reel[] Deal(Random random)
    {
        var icons = random.Next(2) == 0 ? HourglassIcons : BallIcons;
        var board = new Reel[Board.Towers];
        var balls = 0;
        for (var i = 0; i < board.Length; i++)
        {
            board[i] = DealReel(random, balls < DuelIcons ? icons : PlainIcons);
            balls += board[i].Icons.Count(icon => icon == Reel.Bonus);
        }
        return board;
    }

    private static Reel DealReel(Random random, Deck deck)
    {
        var height = random.Next(1, Reel.Highest + 1);
        if (height == 1)
            return Reel.BigWild(Values.Draw(random));
        var icons = new int[height];
        for (var i = 0; i < height; i++)
        {
            icons[i] = deck.Draw(random);
            // one crystal ball to a tower
            if (icons[i] == Reel.Bonus)
                deck = PlainIcons;
        }
        return Reel.Gather(icons);
    }

    private static Reel[] DealFree(Random random) =>
        [.. Enumerable.Range(0, Board.Towers).Select(_ => Reel.Gather(FreeIcons.Draw(random, Reel.Highest)))];

    private static DealtRound DealDuel(Random random, int unit)
    {
        while (true)
        {
            var dealer = new DuelDealer(random);
            var duel = Duel.Play(dealer.Next).Take(MostGrids + 1).ToList();
            if (duel.Count <= MostGrids)
                return new(Messages.WriteDuel(dealer.Numbers), duel.Sum(grid => grid.Units) * unit);
        }
    }
}
