/*
 * Draws a whole bet at once: the spin, then the bonus rounds if its board shows a line of wilds.
 * CGameAnalysis.Play runs each round and calls back for its boards, which are dealt here with one
 * deck for each ring. To judge most feats, the spin is written as a result message and read back,
 * which rebuilds its rounds.
 */
using Games.Kit;
using static Game37.Dial;

namespace Game37;

/// <summary>Deals boards, and the rounds of the bonus game that four wilds on a line have opened.</summary>
public sealed class Croupier : SlotCroupier
{
    public const int BonusRounds = 5;

    /// <summary>That a line is laid with four wilds.</summary>
    private const double OpenChance = 0.0072;

    private static readonly List<int[]> Gems = Tables.Load<int>(37, "gems.txt");

    /// <summary>For each ring.</summary>
    private static readonly Deck[] SpinDecks = [.. Enumerable.Range(1, OpenRings).Select(row => new Deck(Gems, row))];

    /// <summary>
    /// Rows 5 to 9 of the table, since the spin's four rings use rows 1 to 4.
    /// </summary>
    private static readonly Deck[] BonusDecks =
    [
        .. Enumerable.Range(1 + OpenRings, Rings).Select(row => new Deck(Gems, row)),
    ];

    public override Protocol Protocol => Messages.Protocol;

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["bonus game"] = spin => spin.HasFeature,
            ["long chain"] = spin => DataOf(spin).Rounds.Any(round => round.Boards.Length >= 8),
            ["five of a colour"] = spin =>
                BoardsOf(spin).Any(board => board.lineWin.Any(win => win.Rings.Length == Rings)),
            ["two colours"] = spin =>
                BoardsOf(spin).Any(board => board.lineWin.GroupBy(win => win.Line).Any(line => line.Count() > 1)),
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var open = random.NextDouble() < OpenChance ? random.Next(Lines) : -1;
        List<RoundData> rounds = [CGameAnalysis.Play(_ => DealSpin(random, open), totalBet, isBonus: false, random)];
        // The board decides, not the draw above, so four wilds that the decks happen to lay on a
        // line open the bonus game too.
        if (rounds[0].bonusLine >= 0)
            for (var round = 0; round < BonusRounds; round++)
                rounds.Add(CGameAnalysis.Play(seen => Deal(random, BonusDecks, seen), totalBet, isBonus: true, random));
        // The spin's board is written with 20 gems and the later ones with 25, as ReadResult
        // expects. Rounds need no mark between them, because a bonus round ends with its first
        // board without a win.
        return new(
            totalBet,
            [
                .. rounds.SelectMany(
                    (round, number) =>
                        round.Boards.Select(board => new DealtRound(
                            Messages.WriteBoard(board.Shown(number == 0 ? OpenRings : Rings)),
                            board.totalWin
                        ))
                ),
            ]
        );
    }

    protected override byte[] WriteMachine(Spin? unfinished) => Messages.WriteMachine(1);

    /// <summary>
    /// The fixed seed only colours gems that no line shows, so it can't change a feat.
    /// </summary>
    private static GameData DataOf(Spin spin) =>
        Messages.ReadResult(Messages.Protocol.WriteResult(0, spin), spin.TotalBet, new Random(0));

    private static IEnumerable<BoardData> BoardsOf(Spin spin) => DataOf(spin).Rounds.SelectMany(round => round.Boards);

    private static int[] DealSpin(Random random, int open)
    {
        var board = Deal(random, SpinDecks, new int?[OpenRings * Lines]);
        // With open = 2 the wilds replace cells 2, 7, 12 and 17; with -1 the loop doesn't run.
        for (var ring = 0; ring < OpenRings && open >= 0; ring++)
            board[ring * Lines + open] = Wild;
        return board;
    }

    /// <param name="seen">Gems that are on the rings already.</param>
    private static int[] Deal(Random random, Deck[] decks, int?[] seen) =>
        [.. seen.Select((gem, cell) => gem ?? decks[cell / Lines].Draw(random))];
}
