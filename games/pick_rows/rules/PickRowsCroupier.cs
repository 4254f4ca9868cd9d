/*
 * Deals the boards of a bet from reel strips and values them with the same GameDataParser rules
 * that read a result. DrawSpin takes the spin of the base class and, if its first board starts the
 * bonus, replaces it with that board and one further round made of the bonus rows. Feats sorts
 * finished spins by joining the bytes of their rounds and analyzing them again.
 */
using Games.Kit;

namespace Games.PickRows;

/// <summary>Deals a board, and either its free games or, as one more step, all rows of its bonus.</summary>
public abstract class PickRowsCroupier(int game) : SeriesCroupier
{
    private readonly GameDataParser rules = GameDataParser.Load(game, NearWin.Never);
    private readonly ReelStrips reels = ReelStrips.Load(game, "reels.txt");

    /// <summary>They hold no bonus icon.</summary>
    private readonly ReelStrips freeReels = ReelStrips.Load(game, "free_reels.txt");

    /// <summary>
    /// A retrigger skips the first board, whose free games are the feature itself. Dealing stops at
    /// a game over, so seven rows mean that the player got to open a lantern in the last one.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats =>
        new Dictionary<string, Func<Spin, bool>>
        {
            ["free games"] = Feature(game => game.HasFreeGames),
            ["retrigger"] = Feature(game => game.g_listRoundData.Skip(1).Any(round => round.g_bIsFG_Round)),
            ["bonus game"] = Feature(game => game.HasBonus),
            ["blessing"] = Feature(game => game.g_listBonusData.Any(row => row.g_LanterState == ELanternState.FU)),
            ["top row"] = Feature(game => game.g_listBonusData.Length == BonusData.MaxLanternCount),
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var spin = base.DrawSpin(random, totalBet);
        return Evaluate(spin.Rounds[0].Cells, totalBet) is { StartsBonus: true } first
            ? new(totalBet, [spin.Rounds[0], DealBonus(random, first.BonusState, totalBet)])
            : spin;
    }

    /// <summary>No board can follow the rows of a bonus, so one board never starts both features.</summary>
    protected override byte[] DealBoard(Random random, bool isFree)
    {
        var board = new int[Board.CellCount];
        // Each pass deals into the same array, which StartsFeature reads. Three bonus and two
        // free-game icons may stand; three of each are dealt again.
        do (isFree ? freeReels : reels).Deal(random, Board.Height, board);
        while (StartsFeature(Board.BONUS_INDEX) && StartsFeature(Board.FreeGame_INDEX));
        return Array.ConvertAll(board, icon => (byte)icon);

        bool StartsFeature(int icon) => board.AsSpan().Count(icon) >= Board.IconsForFeature;
    }

    protected override RoundData Evaluate(byte[] board, int totalBet) => rules.CreateRoundData(board, totalBet);

    private DealtRound DealBonus(Random random, EBonusGameState state, long totalBet)
    {
        var rows = rules.Rows.Deal(random, state);
        // Read makes up the unopened lanterns at random, but WonOdds rests only on the dealt
        // bytes, so the win is fixed: rows 10 and 1 (game over) at a total bet of 100 give 1000.
        return new(rows, totalBet * rules.Rows.Read(rows, state, random).Sum(row => row.WonOdds));
    }

    /// <summary>
    /// The fixed seed only fills unopened lanterns, on which none of the tests depends.
    /// </summary>
    private Func<Spin, bool> Feature(Func<AnalyzedGameData, bool> fits) =>
        spin =>
            spin.HasFeature
            && fits(rules.Analyze([.. spin.Rounds.SelectMany(round => round.Cells)], spin.TotalBet, new Random(0)));
}
