using Communication;
using Games.Kit;

namespace Game54;

/// <param name="Board">None if the house leaves it to the client.</param>
public sealed record Machine(int Number, Reel[]? Board);

/// <summary>
/// The game's messages, for both of its sides.
/// <code>
/// bet      [20][total bet / 100, 4]
/// result   [20][money, 6][win, 6][board]                        nothing more
///                                       [254][duel]             a byte for each number that its rules ask for
///                                       [255][boards]           the free games
/// end      [23]
/// machine  [111][number, 2][length, 2][board, a byte for each value]
/// </code>
/// A tower is its height and then its icons; a tower of one storey is a big wild, and has its value in place of an icon.
/// Free games leave out the heights. In results two values share a byte, the first in the high half.
/// </summary>
public static class Messages
{
    public const byte RoundEnd = 23;

    private const byte DuelMark = 254;
    private const byte FreeMark = 255;
    private const int BoardAt = 13;
    private const int FreeValues = Board.Towers * Reel.Highest;

    /// <summary>From this value on a low half only fills its byte.</summary>
    private const int Filler = 13;

    public static Protocol Protocol { get; } = new();

    public static byte[] WriteBoard(IEnumerable<Reel> board) => Pack([.. board.SelectMany(ValuesOf)]);

    public static byte[] WriteDuel(IEnumerable<byte> numbers) => [DuelMark, .. numbers];

    /// <param name="isFirst">The first of the free games.</param>
    public static byte[] WriteFreeBoard(IEnumerable<Reel> board, bool isFirst) =>
        [.. isFirst ? [FreeMark] : (byte[])[], .. Pack([.. board.SelectMany(reel => reel.Icons)])];

    /// <exception cref="FormatException">A board or the duel makes no sense.</exception>
    public static GameData ReadResult(byte[] payload)
    {
        var data = new 封包解析(payload, 7);
        var win = data.Get_Long(6);
        var end = Array.FindIndex(payload, BoardAt, value => value >= DuelMark);
        var tail = end < 0 ? [] : payload[end..];
        List<Board> boards = [new(ReadBoard(Unpack(payload[BoardAt..^tail.Length])))];
        var duel = new List<Grid>();
        if (tail is [FreeMark, .. var free])
            boards.AddRange(ReadFreeBoards(Unpack(free)));
        // a mark with nothing behind it is no duel: the bet is taken, and its board is shown
        else if (tail is [DuelMark, .. { Length: > 0 } numbers])
        {
            var sent = new Supply<byte>(numbers);
            duel.AddRange(Duel.Play((_, _) => sent.Next()));
        }
        return new(win, [.. boards], duel) { HasBonus = duel.Count > 0, HasFreeGames = boards.Count > 1 };
    }

    public static byte[] WriteMachine(int number, IEnumerable<Reel> board)
    {
        var data = new 封包解析();
        data.Add_Byte(111);
        data.Add_UShort_2((ushort)number);
        data.Add_Bytes_含長度([.. board.SelectMany(ValuesOf).Select(value => (byte)value)]);
        return data.ToByteArray();
    }

    public static Machine ReadMachine(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        var (number, length) = (data.Get_UShort_2(), data.Get_UShort_2());
        return new(number, length <= 1 ? null : ReadBoard([.. payload[5..(5 + length)].Select(value => (int)value)]));
    }

    private static IEnumerable<int> ValuesOf(Reel reel) => [reel.Height, .. reel.IsBigWild ? [reel.Value] : reel.Icons];

    private static Reel[] ReadBoard(List<int> values)
    {
        var board = new Reel[Board.Towers];
        var at = 0;
        for (var i = 0; i < board.Length; i++)
        {
            var height = at < values.Count ? values[at++] : 0;
            if (height is < 1 or > Reel.Highest || at + height > values.Count)
                throw new FormatException(
                    $"Tower {i + 1} has {height} storeys, and {values.Count - at} values are left"
                );
            var icons = values[at..(at += height)];
            board[i] = height == 1 ? Reel.BigWild(icons[0]) : new([.. icons.Select(CheckIcon)]);
        }
        return board;
    }

    private static List<Board> ReadFreeBoards(List<int> values)
    {
        var boards = new List<Board>();
        for (var at = 0; at + FreeValues <= values.Count; at += FreeValues)
        {
            var icons = values[at..(at + FreeValues)].Select(CheckIcon);
            boards.Add(new([.. icons.Chunk(Reel.Highest).Select(reel => new Reel(reel))], isFree: true));
            // a filler may stand between two boards
            if (at + FreeValues < values.Count && values[at + FreeValues] == Filler)
                at++;
        }
        return boards;
    }

    private static int CheckIcon(int icon) =>
        icon <= Reel.Bonus ? icon : throw new FormatException($"There is no icon {icon}");

    private static byte[] Pack(int[] values) =>
        [.. values.Chunk(2).Select(pair => (byte)(pair[0] << 4 | (pair is [_, var low] ? low : 15)))];

    private static List<int> Unpack(byte[] bytes)
    {
        var values = new List<int>();
        foreach (var both in bytes)
        {
            values.Add(both >> 4);
            if ((both & 15) < Filler)
                values.Add(both & 15);
        }
        return values;
    }
}
