/*
 * Plays the server's side: DrawSpin decides whether a mermaid comes, deals a board that fits and
 * adds her runs, each round with its board as message bytes and its win. Complete keeps the
 * history of her visits at the seat, from where it goes out with the machine's data or on request.
 * Wins are counted by the same ScoreMachine that reads a result for the view, so both sides reach
 * the same sums.
 */
using Games.Kit;
using static Game33.Court;

namespace Game33;

/// <summary>Deals boards, and the runs of the mermaid whom a board has called.</summary>
public sealed class Croupier : SlotCroupier
{
    private const string HistoryName = "history";

    /// <summary>That a mermaid comes to all columns.</summary>
    private const double CallChance = 0.0075;

    private static readonly List<int[]> Reels = Tables.Load<int>(33, "reels.txt");

    /// <summary>For each column.</summary>
    private static readonly Deck[] Columns = [.. ((int[])[1, 2, 3, 2, 1]).Select(column => new Deck(Reels, column))];

    private static readonly Deck Runs = new(Reels, 4);

    public override Protocol Protocol => Messages.Protocol;

    /// <summary>
    /// The tests read a spin back through its own message, so they judge what the view would see.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["bonus game"] = spin => spin.HasFeature,
            ["red mermaids"] = spin => DataOf(spin).Runs == eRunType.eBonusRed,
            ["gold mermaids"] = spin => DataOf(spin).Runs == eRunType.eBonusGold,
            ["chests"] = spin => DataOf(spin).Missions.Any(mission => mission.Wins.Any(win => win.IsChest)),
            ["from the right"] = spin => !spin.HasFeature && WinsFromRight(DataOf(spin).Missions[0]),
        };

    /// <summary>Rounds since the last mermaid, then those between the ones before.</summary>
    private int[] History => Seat.Recall<int[]>(HistoryName) ?? new int[Messages.HistoryLength];

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        // A mermaid comes in 0.75% of spins, about one in 133, and is red or golden with equal
        // chance.
        var mermaid =
            random.NextDouble() >= CallChance ? None
            : random.Next(2) == 0 ? RedMermaid
            : GoldMermaid;
        List<DealtRound> rounds = [Deal(DealSpin(random, mermaid), isRun: false)];
        if (mermaid != None)
            for (var left = mermaid == RedMermaid ? random.Next(6, 9) : random.Next(4, 7); left > 0; left--)
                rounds.Add(Deal(DealRun(random, mermaid), isRun: true));
        return new(totalBet, rounds);

        DealtRound Deal(int[] board, bool isRun) =>
            new(Messages.WriteBoard(board), ScoreMachine.countScore(board, totalBet, isRun).Sum(win => win.tScore));
    }

    public override void Received(byte[] payload)
    {
        base.Received(payload);
        // Matches a payload of exactly this one byte.
        if (payload is [Messages.History])
            Seat.Send(Messages.WriteHistory(History));
    }

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(1, History, DataOf(DrawPlain()).Missions[0].m_nScrollIconResult);

    protected override Spin Complete(Spin spin)
    {
        var history = History;
        // The length stays the same: 5, 3, 8 and so on becomes 0, 5, 3 with a mermaid, the oldest
        // count falling off, and 6, 3, 8 without.
        Seat.Keep(HistoryName, spin.HasFeature ? (int[])[0, .. history[..^1]] : [history[0] + 1, .. history[1..]]);
        return spin;
    }

    /// <summary>
    /// The money of 0 is a filler; callers look at the missions alone.
    /// </summary>
    private static GameData DataOf(Spin spin) =>
        Messages.ReadResult(Messages.Protocol.WriteResult(0, spin), spin.TotalBet);

    /// <summary>Its icon is missing in the first column.</summary>
    private static bool WinsFromRight(Mission mission) =>
        mission.Wins.Any(win => !win.IsChest && win.AllCells.All(cell => cell >= Form.Heights[0]));

    /// <summary>A board that calls this mermaid and no other.</summary>
    private static int[] DealSpin(Random random, int mermaid)
    {
        // Draws until the board calls just what is wanted. Wilds or stray mermaids may call
        // another one, and then the board is dropped. The bet of 1 is enough, since amounts do not
        // matter here.
        while (true)
        {
            int[] board = [.. Form.Places.Select(place => (int)Columns[place.Column].Draw(random))];
            if (mermaid != None)
                foreach (var cells in Form.Reels)
                    board[cells[random.Next(cells.Length)]] = mermaid;
            var called = ScoreMachine.countScore(board, 1, isBonus: false).Where(win => win.IsTrigger);
            if (called.Select(win => win.tWinIcon).SequenceEqual(mermaid == None ? [] : [mermaid]))
                return board;
        }
    }

    /// <summary>She keeps her cells, and the trident the heart.</summary>
    private static int[] DealRun(Random random, int mermaid)
    {
        var board = Runs.Draw(random, Form.Count);
        // ReadMission knows whose run it is by these seats: it looks for red at cell 1, then for
        // gold at cell 8.
        foreach (var seat in SeatsOf(mermaid))
            board[seat] = mermaid;
        board[Heart] = Wild;
        return board;
    }
}
