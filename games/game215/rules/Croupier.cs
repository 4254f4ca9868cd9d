/*
 * Deals a spin by running BetResult.Play with its own board and coin draws, and stores each game
 * and coin as the bytes that the message will carry. Whatever needs the spin's meaning later, such
 * as the feats or the pot, writes that message and reads it back, which replays the same rules on
 * the stored icons. The pot is read from the seat when a message arrives, steers the deal, and is
 * stored again only in Complete.
 */
using Games.Kit;

namespace Game215;

/// <summary>Deals the boards with what falls into their gaps, and keeps the player's pot of coins.</summary>
/// <remarks>The steps of a spin are its boards, and behind them a last one for the coins that its choose games find.</remarks>
public sealed class Croupier : SlotCroupier
{
    private const string PotName = "pot";

    /// <summary>A message counts no more free games, and the paid one.</summary>
    private const int MostGames = byte.MaxValue + 1;

    /// <summary>
    /// Index 0 holds reel 1 and index 6 the lying reel, so a place's column picks its deck
    /// directly.
    /// </summary>
    private static readonly Deck[] reels =
    [
        .. Enumerable.Range(1, GameData.reelCount).Select(reel => new Deck(Tables.Load<int>(215, "reels.txt"), reel)),
    ];

    /// <summary>The player's, which decides on his choose games; none for a spin that somebody asked for by name.</summary>
    private Pot? pot;

    public override Protocol Protocol => Messages.Protocol;

    /// <summary>
    /// HasFeature is asked first, so that a spin without features is not replayed.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["free games"] = spin => spin.HasFeature && ResultOf(spin) is { ByIcons: not null },
            ["more free games"] = spin =>
                spin.HasFeature && RunsOf(ResultOf(spin)).Any(run => run.Rounds.Exists(round => round.FreeGames > 0)),
            ["bonus game"] = HasPick,
            ["coins in free games"] = spin =>
                spin.HasFeature && RunsOf(ResultOf(spin)).Any(run => run.Rounds.Exists(round => round.Coin != null)),
        };

    private Pot KeptPot => Seat.Recall<Pot>(PotName) ?? new(0, 0);

    public override void Received(byte[] payload)
    {
        // Must precede the base call, so that a spin drawn while the message is handled finds this
        // pot.
        pot = KeptPot;
        base.Received(payload);
    }

    /// <summary>Without a seat the pot stands anywhere between empty and full, as it does in the long run.</summary>
    protected override Spin DrawSpin(Random random, int totalBet) =>
        Deal(random, totalBet, pot ?? new Pot(0, 0).With(random.Next(Pot.Capacity), totalBet));

    public override Spin Draw(Random random, int totalBet, string deal)
    {
        pot = null;
        return base.Draw(random, totalBet, deal);
    }

    /// <summary>
    /// The last round has to be the coins, even when there are none; otherwise the last game would
    /// be taken for them.
    /// </summary>
    public static byte[] Write(Spin spin, long money) =>
        Messages.WriteResult(
            spin.Win,
            money,
            [.. spin.Rounds.SkipLast(1).Select(game => game.Cells)],
            spin.Rounds[^1].Cells
        );

    protected override Spin Complete(Spin spin)
    {
        var after = KeptPot;
        // Repeats on the kept pot what the deal did on its own: a board's wilds go in before its
        // pick empties the pot.
        foreach (var round in ResultOf(spin).Rounds)
        {
            after = after.With(round.NewWilds, spin.TotalBet);
            if (round.Coin != null)
                after = after.Emptied(spin.TotalBet);
        }
        Seat.Keep(PotName, after);
        return spin;
    }

    protected override byte[] WriteResult(Spin spin) => Write(spin, Money);

    protected override byte[] WriteMachine(Spin? unfinished)
    {
        var board = ResultOf(DrawPlain()).Paid.Steps[0].Board;
        return Messages.WriteMachine(KeptPot, Pot.Capacity, Messages.WriteBoard(board.Form, board.icons));
    }

    private static bool HasPick(Spin spin) => spin.Rounds[^1].Cells.Length > 0;

    private static BetResult ResultOf(Spin spin) => Messages.ReadResult(Write(spin, money: 0), spin.TotalBet);

    private static IEnumerable<FreeRun> RunsOf(BetResult result) =>
        ((FreeRun?[])[result.ByCoin, result.ByIcons]).OfType<FreeRun>();

    private static Spin Deal(Random random, int totalBet, Pot pot)
    {
        List<byte[]> games = [];
        List<byte> coins = [];
        var filled = pot;
        var result = BetResult.Play(totalBet, DealBoard, DealCoin);
        // The message holds the free games in one byte: 257 games would give 256, which wraps to
        // 0. The new deal starts from the untouched pot, not from filled.
        if (games.Count > MostGames)
            return Deal(random, totalBet, pot);
        // Play deals the paid game, then the coin's run, then the icons' run, and Rounds lists
        // them alike, so each game meets its own win.
        return new(
            totalBet,
            [.. games.Zip(result.Rounds, (cells, round) => new DealtRound(cells, round.Win)), new([.. coins], 0)]
        )
        {
            Features = [.. RunsOf(result).Select(run => run.Win)],
        };

        (List<GameResultAnalyser.Result>, bool) DealBoard(bool isFree)
        {
            var form = GameData.FormOf(
                from reel in Enumerable.Range(0, GameData.verticleReelCount)
                select random.Next(GameData.LeastCells, GameData.MostCells + 1)
            );
            var places = form.Places;
            // Symbols that fall into gaps come from the deck of their own column too.
            var icons = new Supply<Icon>(cell =>
                Paytable.Gild((Icon)reels[places[cell].Column].Draw(random), totalBet)
            );
            var steps = GameResultAnalyser.AnalyseGameData(form, icons.Next);
            // Their number must fit a byte. Nothing has been added to filled, games or coins yet,
            // so the board can simply be dealt anew.
            if (icons.Taken.Count - form.Count > byte.MaxValue)
                return DealBoard(isFree);
            filled = filled.With(steps.Sum(step => step.NewWilds.Length), totalBet);
            var opensPick = filled.OpensFor(totalBet);
            if (opensPick)
                filled = filled.Emptied(totalBet);
            // Icons are taken in playing order: with 22 cells and 30 icons taken, the first 22 are
            // the board and the other 8 fill gaps.
            Icon[] taken = [.. icons.Taken];
            games.Add(Messages.WriteGame(new(form, taken[..form.Count], taken[form.Count..], opensPick)));
            return (steps, opensPick);
        }

        CoinType DealCoin()
        {
            var coin = (CoinType)random.Next(3);
            coins.Add((byte)coin);
            return coin;
        }
    }
}
