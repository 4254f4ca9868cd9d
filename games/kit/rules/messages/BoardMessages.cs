using Communication;
using Game251;

namespace Games.Kit;

/// <summary>What the client finds when it sits down at a machine.</summary>
/// <param name="Boards">The one on the reels; or all boards of an unfinished round, of which the other values tell.</param>
/// <param name="FirstWin">Of the board that opened the feature.</param>
public sealed record MachineState(byte[][] Boards, int TotalBet = 0, long FirstWin = 0, long Win = 0)
{
    public bool IsUnfinished => Boards.Length > 1;
}

/// <summary>
/// The messages of the games whose rounds travel as whole boards, a byte for each cell:
/// <code>
/// result   [20][money, 6][win, 6][boards]
/// machine  [111][cells, 2][board][0]
///          [111][cells, 2][board][1][bet / 100, 2][first win, 6][win, 6][boards]
/// </code>
/// Readers throw when a message is too short or holds no whole boards.
/// </summary>
public static class BoardMessages
{
    private const int WinAt = 7;
    private const int BoardAt = 3;

    public static Protocol Protocol { get; } = new();

    public static byte[] WriteResult(long money, long win, IEnumerable<byte[]> boards) =>
        Protocol.WriteResult(money, win, boards);

    /// <summary>The money is skipped: servers may leave it at 0.</summary>
    public static (long Win, byte[][] Boards) ReadResult(byte[] payload, int cells)
    {
        var data = new 封包解析(payload, WinAt);
        return (data.Get_Long(6), ReadBoards(payload[data.取得指標()..], cells));
    }

    public static byte[] WriteMachine(MachineState machine)
    {
        var data = new 封包解析();
        data.Add_Byte(Heads.Machine);
        data.Add_Bytes_含長度(machine.Boards[0]);
        data.Add_Bool(machine.IsUnfinished);
        if (!machine.IsUnfinished)
            return data.ToByteArray();
        data.Add_UShort_2(ushort.CreateSaturating(machine.TotalBet / Protocol.BetUnit));
        data.Add_ULong_6(machine.FirstWin);
        data.Add_ULong_6(machine.Win);
        foreach (var board in machine.Boards)
            data.Add_Bytes(board);
        return data.ToByteArray();
    }

    public static MachineState ReadMachine(byte[] payload, int cells)
    {
        var data = new 封包解析(payload, BoardAt + cells);
        if (!data.Get_Bool())
            return new([TournamentBoards.Mixed(payload[BoardAt..(BoardAt + cells)])]);
        var (bet, firstWin, win) = (data.Get_UShort_2() * Protocol.BetUnit, data.Get_Long(6), data.Get_Long(6));
        return new(ReadBoards(payload[data.取得指標()..], cells), bet, firstWin, win);
    }

    public static byte[][] ReadBoards(byte[] bytes, int cells) =>
        bytes.Length > 0 && bytes.Length % cells == 0
            ? [.. bytes.Chunk(cells)]
            : throw new FormatException($"{bytes.Length} bytes are no whole boards of {cells} cells");
}
