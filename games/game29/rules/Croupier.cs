/*
 * Spins are dealt from weighted decks and packed as a list of rounds: the main board first, then,
 * if it has the bonus, a round for each free game and a last one for the awards. ReadBet keeps the
 * stakes of each side for DrawSpin, which otherwise knows just the total. The feats read finished
 * spins back from their rounds, so they depend on that order.
 */
using Games.Kit;

namespace Game29;

/// <summary>Deals boards, and for three bonus icons the awards of the turntable with their free games.</summary>
public sealed class Croupier : SlotCroupier
{
    private const int Columns = 5;
    private const int Rows = 3;
    private const int MostAwards = 8;

    private static readonly List<int[]> Weights = Tables.Load<int>(29, "decks.txt");
    private static readonly Deck[] Reels =
    [
        .. Enumerable.Range(1, Columns).Select(column => new Deck(Weights, column)),
    ];
    /// <summary>
    /// The column after those of the five reels holds the weights of the locked reel.
    /// </summary>
    private static readonly Deck LockedReel = new(Weights, Columns + 1);
    private static readonly Deck Awards = new(Tables.Load<int>(29, "awards.txt"), 1);

    /// <summary>Of the latest bet; the total alone does not tell it.</summary>
    private Stakes stakes;

    public override Protocol Protocol => Messages.Protocol;

    /// <summary>
    /// The main board and the awards already make two rounds, so more than two means that free
    /// games were dealt.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["near win"] = spin => !spin.HasFeature && MainOf(spin).NearWin != null,
            ["bonus game"] = spin => spin.HasFeature,
            ["free games"] = spin => spin.Rounds.Count > 2,
            ["angel wins"] = spin => SidesOf(spin).Contains(Side.Light),
            ["demon wins"] = spin => SidesOf(spin).Contains(Side.Dark),
            ["both armies"] = spin => SidesOf(spin).Distinct().Count() == 2,
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        // The kept stakes count only if they add up to this total; for any other total the bet is
        // halved between the sides.
        var bets = stakes.Total == totalBet ? stakes : Stakes.Halve(totalBet);
        var board = DealBoard(random);
        var main = new MissionList(board, bets);
        var rounds = new List<DealtRound> { new(Messages.WriteBoard(board), main.Score) };
        if (!main.HasBonus)
            return new(totalBet, rounds);
        var awards = DealAwards(random);
        foreach (var award in awards)
            for (var left = award.FreeGames; left > 0; left--)
            {
                // A side without a bet still gets its boards, with a score of 0, so the number of
                // rounds depends on the awards alone. Awards 3, 11 and 0 give seven rounds: the
                // main one, five free games and the awards.
                var free = DealFree(random, award.Side);
                var score = bets.IsBet(award.Side) ? new MissionList(free, bets.Only(award.Side)).Score : 0;
                rounds.Add(new(Messages.WriteBoard(free), score));
            }
        // These awards carry no games of their own, so WinOf adds only the multiples of the total
        // bet, and the free games' scores are not counted twice.
        rounds.Add(new(Messages.WriteAwards(awards), awards.Sum(award => award.WinOf(bets))));
        return new(totalBet, rounds);
    }

    protected override long ReadBet(byte[] request) => (stakes = Messages.ReadBet(request)).Total;

    protected override byte[] WriteResult(Spin spin) => Messages.WriteResult(Money, spin);

    protected override byte[] WriteMachine(Spin? unfinished) => Messages.WriteMachine(MainOf(DrawPlain()).Board);

    /// <summary>As one sees it who bets on both sides.</summary>
    private static MissionList MainOf(Spin spin) =>
        new(Messages.ReadBoard(spin.Rounds[0].Cells), Stakes.Halve(spin.TotalBet));

    /// <summary>Who fights for the free games, in turn.</summary>
    private static IEnumerable<Side> SidesOf(Spin spin) =>
        spin.HasFeature ? Messages.ReadSides(spin.Rounds[^1].Cells) : [];

    public static int[] DealBoard(Random random) => [.. Reels.SelectMany(reel => reel.Draw(random, Rows))];

    /// <summary>A board without bonus icons, on which one reel is locked to wilds.</summary>
    private static int[] DealFree(Random random, Side side)
    {
        var board = new int[Columns * Rows];
        for (var cell = 0; cell < board.Length; cell++)
        {
            // Cells run down one reel after another, three to each: cell 7 belongs to reel 2.
            var deck = cell / Rows == side.LockedReel() ? LockedReel : Reels[cell / Rows];
            // Draws again until the icon is no bonus, so each deck used here must hold some other
            // icon, or the loop would not end.
            do board[cell] = deck.Draw(random);
            while (board[cell] == Icons.Bonus);
        }
        return board;
    }

    /// <summary>
    /// At most eight awards are drawn; if none of them ends the game, a ninth does so by force. The
    /// list is therefore never empty and its last entry is the end. Each award gets a side by an
    /// even chance, even one without free games.
    /// </summary>
    private static List<Award> DealAwards(Random random)
    {
        var awards = new List<Award>();
        do awards.Add(
            new(awards.Count < MostAwards ? Awards.Draw(random) : Award.GameOver)
            {
                Side = random.Next(2) == 0 ? Side.Light : Side.Dark,
            }
        );
        while (!awards[^1].IsGameOver);
        return awards;
    }
}
