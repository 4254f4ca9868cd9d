using Communication;
using Games.Kit;

namespace Game49;

/// <summary>
/// The game's messages, for both of its sides.
/// <code>
/// bet      [20][total bet / 100, 4]
/// result   [20][money, 6][win, 6][board][free boards][chain]
/// end      [23]
/// machine  [111][number, 2][cells, 2][board]
/// </code>
/// A board has a byte for each cell, those of the nest along its spiral. The free boards are there if the board opens free
/// games, and the last of them has a skull on its goal. Of the chain each round has four pearls, and the golden egg's percent
/// if the numbers of all four begin with the same digit.
/// </summary>
public static class Messages
{
    private const int BoardAt = 13;
    private const int MachineBoardAt = 5;

    /// <summary>For each cell, its place in a message.</summary>
    private static readonly int[] SentAt =
    [
        .. Enumerable
            .Range(0, Nest.Cells)
            .Select(cell => Nest.IsInside(cell) ? Nest.First + Array.IndexOf(Nest.Spiral, cell - Nest.First) : cell),
    ];

    public static Protocol Protocol { get; } = new();

    public static GameData ReadResult(byte[] payload, long totalBet)
    {
        var at = BoardAt;
        var main = new CMissionList(ReadBoard(payload, ref at), totalBet);
        var free = new List<CMissionList>();
        while (main.HasFreeGames && !HasEnded(free) && payload.Length - at >= Nest.Cells)
            free.Add(new(ReadBoard(payload, ref at), totalBet, isFree: true));
        var chain = main.HasBonus ? ReadChain(payload[at..]) : [];
        var money = new 封包解析(payload, 1).Get_Long(6);
        return new(main, [.. free], chain, ChainRound.TotalOf(chain, totalBet), money)
        {
            HasFreeGames = free.Count > 0,
            HasBonus = chain.Length > 0,
        };
    }

    public static byte[] WriteMachine(ushort number, int[] board)
    {
        var data = new 封包解析();
        data.Add_Byte(Heads.Machine);
        data.Add_UShort_2(number);
        data.Add_Bytes_含長度(WriteBoard(board));
        return data.ToByteArray();
    }

    public static (int Number, int[] Board) ReadMachine(byte[] payload)
    {
        var at = MachineBoardAt;
        return (new 封包解析(payload, 1).Get_UShort_2(), ReadBoard(payload, ref at));
    }

    public static byte[] WriteBoard(int[] board)
    {
        var sent = new byte[Nest.Cells];
        foreach (var (cell, place) in SentAt.Index())
            sent[place] = (byte)board[cell];
        return sent;
    }

    public static byte[] WriteChain(IEnumerable<ChainRound> rounds) =>
        [
            .. rounds.SelectMany(round =>
            {
                byte[] codes = [.. round.Balls.Select(ball => (byte)ball.Code)];
                return ShareFirstDigit(codes) ? [.. codes, (byte)round.Percent] : codes;
            }),
        ];

    private static bool HasEnded(List<CMissionList> free) => free.Count > 0 && free[^1].HasSkullAt(free.Count - 1);

    private static int[] ReadBoard(byte[] payload, ref int at)
    {
        if (payload.Length - at < Nest.Cells)
            throw new FormatException($"{payload.Length - at} bytes are no board");
        var sent = payload[at..(at += Nest.Cells)];
        if (Array.Find(sent, icon => icon > CMissionList.IDEAD_ICON) is > 0 and var wrong)
            throw new FormatException($"There is no icon {wrong}");
        return Array.ConvertAll(SentAt, place => (int)sent[place]);
    }

    private static ChainRound[] ReadChain(byte[] bytes)
    {
        var rounds = new List<ChainRound>();
        for (var at = 0; at + ChainRound.Talons <= bytes.Length && rounds is not [.., { IsLast: true }]; )
        {
            var codes = bytes[at..(at += ChainRound.Talons)];
            var percent = ShareFirstDigit(codes) && at < bytes.Length ? bytes[at++] : 0;
            rounds.Add(new(Array.ConvertAll(codes, code => new Ball(code)), percent));
        }
        return [.. rounds];
    }

    private static bool ShareFirstDigit(byte[] codes) => codes.Select(code => $"{code}"[0]).Distinct().Count() == 1;
}
