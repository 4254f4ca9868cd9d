using Games.Kit;

namespace Game56;

/// <summary>
/// The game's messages, for both of its sides.
/// <code>
/// bet          [20][total bet / 100, 4]
/// result       [20][money, 6][win, 6][board][count][free rounds][0, or 1 and the chest game]
/// free round   [board][number of seats: 1, 2 or 4][seats]
/// chest game   [count][first round with two floors, from 1; 0 for none][rounds][count][smoke seats]
/// chest round  [cells, 3 or 6][what the dragon does]
/// end          [23]
/// machine      [111][number, 2][-, 2][board, a byte for each cell]
/// </code>
/// Two cells or seats share a byte, the first in the low half; an odd last one has a byte to itself.
/// </summary>
public static class Messages
{
    /// <summary>The client knows no refusal, so any free head will do.</summary>
    public static Protocol Protocol { get; } = new();

    public static byte[] WriteBoard(int[] board) => HalfBytes.Pack(board);

    public static byte[] WriteFreeRound(FreeRound round) =>
        [.. WriteBoard(round.Board), (byte)round.Seats.Length, .. HalfBytes.Pack(round.Seats)];

    public static byte[] WriteChestRound(ChestRound round) =>
        [.. HalfBytes.Pack(round.Cells.TakeWhile(value => value != ChestRound.Shut)), (byte)round.Act];

    /// <summary>What stands before the rounds of the chest game.</summary>
    public static byte[] WriteChestHead(IReadOnlyList<ChestRound> rounds)
    {
        var opened = rounds.TakeWhile(round => round.Cells[^1] == ChestRound.Shut).Count();
        return [1, (byte)rounds.Count, (byte)(opened == rounds.Count ? 0 : opened + 1)];
    }

    public static byte[] WriteSmoke(int[] seats) => [(byte)seats.Length, .. HalfBytes.Pack(seats)];

    /// <summary>Missing bytes count as 0.</summary>
    /// <exception cref="FormatException">A board or a chest round makes no sense.</exception>
    public static CData ReadResult(byte[] payload)
    {
        var data = new Reader(payload, at: 1);
        var (money, win) = (data.Number(6), data.Number(6));
        var board = ReadBoard(data);
        FreeRound[] free = [.. data.Repeat(() => ReadFreeRound(data))];
        var hasBonus = data.Next() != 0;
        ChestRound[] rounds = [];
        int[] smoke = [];
        if (hasBonus)
        {
            var (count, opened) = (data.Next(), data.Next());
            rounds =
            [
                .. Enumerable
                    .Range(0, count)
                    .Select(i => ReadChestRound(data, hasUpper: opened > 0 && i >= opened - 1)),
            ];
            smoke = data.Halves(data.Next());
        }
        return new(money, win, board, free, rounds, smoke) { HasFreeGames = free.Length > 0, HasBonus = hasBonus };
    }

    public static byte[] WriteMachine(int number, int[] board) =>
        [Heads.Machine, (byte)(number >> 8), (byte)number, 0, 0, .. board.Select(icon => (byte)icon)];

    public static (int Number, int[] Board) ReadMachine(byte[] payload)
    {
        var data = new Reader(payload, at: 1);
        var number = (int)data.Number(2);
        data.Number(2);
        return (number, [.. data.Take(Den.Cells).Select(icon => CheckIcon(icon))]);
    }

    private static int[] ReadBoard(Reader data) => [.. data.Halves(Den.Special).Append(data.Next()).Select(CheckIcon)];

    private static FreeRound ReadFreeRound(Reader data)
    {
        var board = ReadBoard(data);
        int[] seats = data.Next() switch
        {
            // the high half is not used
            1 => [data.Next() & 15],
            2 => data.Halves(2),
            4 => data.Halves(4),
            _ => [],
        };
        // only a dragon breathes fire
        return new(board, board[Den.Special] <= Den.Egg ? seats : []);
    }

    private static ChestRound ReadChestRound(Reader data, bool hasUpper)
    {
        var cells = data.Halves(hasUpper ? ChestRound.Count : ChestRound.Floor);
        return ChestRound.Of(cells, (DragonAct)data.Next());
    }

    private static int CheckIcon(int icon) =>
        icon < Den.Icons ? icon : throw new FormatException($"There is no icon {icon}");

    private sealed class Reader(byte[] payload, int at) : PayloadReader(payload, at)
    {
        /// <summary>An odd last one has a byte to itself.</summary>
        public int[] Halves(int count) =>
            [.. HalfBytes.Unpack(Take(count / 2)), .. count % 2 == 1 ? [Next()] : (int[])[]];
    }
}
