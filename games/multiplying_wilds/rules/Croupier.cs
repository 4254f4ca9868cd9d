/*
 * Draws a whole round at once: the paid board and, in the same list, the free spins that follow
 * from it. RoundData scores the boards here as it does for the view, so both sides agree on wins
 * and awards. Feats and WriteMachine work on such finished spins.
 */
using Games.Kit;

namespace MultiplyingWilds;

/// <summary>Deals a board, and from richer reels the free spins that it awards. Nothing can be resumed.</summary>
public abstract class Croupier(int game) : SlotCroupier
{
    /// <summary>That all reels show a jackpot icon. By themselves they do so once in 200,000 spins.</summary>
    private const double TopJackpotChance = 1 / 5000.0;

    private readonly ReelStrips reels = ReelStrips.Load(game, "reels.txt");
    private readonly ReelStrips freeReels = ReelStrips.Load(game, "free_reels.txt");

    public override Protocol Protocol => BoardMessages.Protocol;

    /// <summary>
    /// JPBase[3] is reached with three jackpot icons, the last entry with five. The retrigger skips
    /// the paid board, whose award is the first trigger.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["jackpot"] = spin => BoardsOf(spin).Any(board => board.m_iJPBase >= RoundData.JPBase[3]),
            ["top jackpot"] = spin => BoardsOf(spin).Any(board => board.m_iJPBase == RoundData.JPBase[^1]),
            ["retrigger"] = spin => BoardsOf(spin).Skip(1).Any(board => board.m_iBonusCount > 0),
            ["free games"] = spin => spin.HasFeature,
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var rounds = new List<DealtRound>();
        // An award extends the loop while it runs: three bonus icons on the paid board raise left
        // from 1 to 11, and the decrement leaves 10 free spins. Awards in those add more.
        for (var left = 1; left > 0; left--)
        {
            var icons = new int[RoundData.CellCount];
            (rounds.Count == 0 ? reels : freeReels).Deal(random, RoundData.CellCount / RoundData.Columns, icons);
            // Only the paid board can be forced. One icon in a random row of each reel is replaced
            // before scoring, so the win counts what was overwritten as gone.
            if (rounds.Count == 0 && random.NextDouble() < TopJackpotChance)
                for (var reel = 0; reel < RoundData.Columns; reel++)
                    icons[reel + RoundData.Columns * random.Next(RoundData.CellCount / RoundData.Columns)] =
                        RoundData.JPIndex;
            var board = new RoundData(icons, totalBet / Protocol.BetUnit);
            rounds.Add(new(Array.ConvertAll(icons, icon => (byte)icon), board.m_lScore));
            left += board.m_iBonusCount;
        }
        return new(totalBet, rounds);
    }

    /// <summary>The client's test mode sends its bet in one byte.</summary>
    protected override long ReadBet(byte[] request) =>
        request is [_, var units] ? units * Protocol.BetUnit : base.ReadBet(request);

    protected override byte[] WriteMachine(Spin? unfinished) => GameData.WriteMachine(DrawPlain().Rounds[0].Cells);

    /// <summary>
    /// A bet unit of 1 will do, as the feats ask only for jackpot pays and awards, which do not
    /// depend on the bet.
    /// </summary>
    private static IEnumerable<RoundData> BoardsOf(Spin spin) =>
        spin.Rounds.Select(round => new RoundData([.. round.Cells], 1));
}
