/*
 * Answers in the server's place with messages in the same format. CreateNext deals a board and
 * stores its win, Answer serves the requests that follow, and Double replaces the win and the bank
 * after each pick. The closing answer therefore reports what the doubling has left. The two
 * counters make the order of rounds repeatable, while the boards themselves are partly random.
 */
using Engine;
using static Game73.enuDGResult;
using static Game73.enuRatioKind;

namespace Game73;

/// <summary>Plays the server while the scene runs by itself. It goes through every kind of round in turn.</summary>
public sealed class CreateData
{
    /// <summary>
    /// Symbols 0 and 1 are the two sevens. Each row holds both, as a row of one alone would be a
    /// whole board of that kind.
    /// </summary>
    private static readonly int[][] MixedSevens =
    [
        [0, 1, 0, 1, 0, 1, 0, 1, 0],
        [1, 0, 1, 0, 1, 0, 1, 0, 1],
        [0, 0, 0, 0, 0, 0, 1, 1, 1],
        [1, 1, 1, 1, 1, 1, 0, 0, 0],
        [0, 0, 0, 0, 0, 0, 0, 0, 1],
    ];

    /// <summary>
    /// Each row is an ordering of 0 to 8 without a repeat; a repeated symbol would spoil the win.
    /// </summary>
    private static readonly int[][] OneOfEach =
    [
        [0, 1, 2, 3, 4, 5, 6, 7, 8],
        [8, 7, 6, 5, 4, 3, 2, 1, 0],
        [0, 2, 4, 6, 8, 1, 3, 5, 7],
        [1, 3, 5, 7, 0, 2, 4, 6, 8],
        [2, 0, 3, 8, 5, 6, 7, 4, 1],
    ];

    private static readonly (enuDGResult Result, enuRatioKind? Line)[] Doubles =
    [
        (Win, null),
        (Draw, null),
        (Win, SevenAny),
        (Lose, null),
        (Draw, SevenBlue),
        (Lose, Bell),
    ];

    private int spins;
    private int doubles;
    /// <summary>
    /// The win of the spin itself, kept apart from win because Double passes on both.
    /// </summary>
    private long baseWin;
    private long win;
    private Bank bank = Bank.Empty;

    /// <summary>A whole board of a kind; any board for none.</summary>
    public static int[] Create(enuRatioKind? overAll) =>
        overAll switch
        {
            null => [.. Enumerable.Range(0, GameData.Cells).Select(_ => Maths.RandomInt(0, GameData.Symbols))],
            SevenAny => Maths.RandomOf(MixedSevens),
            AllDifferent => Maths.RandomOf(OneOfEach),
            _ => [.. Enumerable.Repeat((int)overAll, GameData.Cells)],
        };

    /// <summary>Whole boards, from all different to blue sevens, with a random one after each.</summary>
    public byte[] CreateNext(int totalBet)
    {
        // Even spins deal a whole board and odd ones a random board. Spin 4 gives turn 2 and rest
        // 0, so the kind is two below AllDifferent; after kind 0 the cycle starts again at the
        // top.
        var (turn, rest) = Math.DivRem(spins++, 2);
        var board = Create(rest == 0 ? AllDifferent - turn % ((int)AllDifferent + 1) : null);
        win = baseWin = GameData.CheckSlotGame(board, totalBet).Sum(record => record.Score);
        return Messages.WriteResult(Lobby.BasicInfo.Money, win, board);
    }

    /// <summary>
    /// The first byte picks the answer. A pick also needs a second byte, the chosen cell, and
    /// whatever else is asked gets the closing amounts.
    /// </summary>
    public byte[] Answer(byte[] request) =>
        request[0] switch
        {
            Messages.GotoDoubleGame => Messages.WriteBank(bank),
            Messages.DoubleGameSelect => Double(request[1]),
            _ => Messages.WriteAmounts(Messages.GameEndData, Lobby.BasicInfo.Money, win),
        };

    private byte[] Double(int cell)
    {
        // The picked cell does not affect the outcome, which comes from the list in turn and
        // starts over after the sixth.
        var (result, line) = Doubles[doubles++ % Doubles.Length];
        var round = new DoubleGameData(CreateDoubleGameData.Create(result, line, cell), cell, baseWin, win, bank);
        (win, bank) = (round.TotalMoney, round.BankAfter);
        return Messages.WriteDoubleBoard(round.Board);
    }
}
