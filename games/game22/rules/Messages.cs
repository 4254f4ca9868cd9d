using Communication;
using Games.Kit;

namespace Game22;

/// <summary>
/// The game's messages. A result holds no boards, only the cubes in the order in which they are needed, each in half a
/// byte, the lower half first.
/// <code>
/// result   [20][money, 6][win, 6][cubes][255][cubes of the second boards][255][hidden games]
/// hidden   [roller][struck cells, a bit for each, 4, lowest byte first]
/// machine  [111][machine, 2][unused, 2][board, a byte for each cell, row by row]
/// </code>
/// What is empty at the end is left out, with the 255 before it.
/// </summary>
public static class Messages
{
    private const byte End = 0xFF;
    private const int CubesAt = 13;
    private const int BoardAt = 5;
    private const int HiddenBytes = 5;
    private const int Filler = 15;

    /// <summary>So many codes may be left over.</summary>
    private const int Spare = 2;

    public static Protocol Protocol { get; } = new();

    public static byte[] WriteResult(long money, long win, byte[] codes) =>
        [Protocol.Result, .. 封包解析.數值轉byte_6(money), .. 封包解析.數值轉byte_6(win), .. codes];

    /// <summary>What follows the amounts in a result.</summary>
    public static byte[] WriteCodes(
        IEnumerable<int> cubes,
        IEnumerable<int> bonus,
        IReadOnlyCollection<HiddenMove> hidden
    )
    {
        List<byte> codes = [.. HalfBytes.Pack(cubes), End];
        codes.AddRange(bonus.Chunk(2).Select(pair => (byte)(pair[0] | (pair is [_, var high] ? high : Filler) << 4)));
        if (hidden.Count > 0)
            codes.Add(End);
        foreach (var move in hidden)
            codes.AddRange([move.Roller, .. BitConverter.GetBytes(move.Mask)]);
        return [.. codes];
    }

    /// <exception cref="FormatException">There are too few cubes, or more than the round needs.</exception>
    public static CubeData ReadResult(byte[] payload, int totalBet)
    {
        var amounts = new 封包解析(payload, 1);
        var (money, win) = (amounts.Get_Long(6), amounts.Get_Long(6));
        var end = EndOf(payload, CubesAt);
        var bonusEnd = EndOf(payload, end + 1);
        var cubes = HalfBytes.Unpack(payload[CubesAt..end]);
        var bonus = HalfBytes
            .Unpack(payload[Math.Min(end + 1, payload.Length)..bonusEnd])
            .Where(cube => cube != Filler)
            .ToArray();
        var (supply, bonusSupply) = (new Supply<int>(cubes), new Supply<int>(bonus));
        var (boards, bonuses) = CubeData.Play(
            supply,
            bonusSupply,
            new(ReadHidden(payload, bonusEnd + 1)),
            totalBet / Protocol.BetUnit,
            () => cubes.Length - supply.Taken.Count <= Spare
        );
        if (cubes.Length - supply.Taken.Count > Spare || bonus.Length - bonusSupply.Taken.Count > Spare)
            throw new FormatException("The result holds more cubes than its round needs.");
        return new(money, win, boards, bonuses) { HasBonus = bonus.Length > 0 };
    }

    public static byte[] WriteMachine(int machine, int[] board) =>
        [
            Heads.Machine,
            .. 封包解析.數值轉byte_2(machine),
            0,
            0,
            .. Rings.m_iCubeContrast.Select(cell => (byte)board[cell]),
        ];

    /// <summary>Cells that are not told show icon 0.</summary>
    public static (int Machine, int[] Board) ReadMachine(byte[] payload)
    {
        var board = new int[Rings.Count];
        foreach (var (place, cell) in Rings.m_iCubeContrast.Index())
            board[cell] = payload.ElementAtOrDefault(BoardAt + place);
        return (new 封包解析(payload, 1).Get_UShort_2(), board);
    }

    /// <summary>The first byte of a part never ends it.</summary>
    private static int EndOf(byte[] payload, int start) =>
        start < payload.Length && Array.IndexOf(payload, End, start + 1) is >= 0 and var end ? end : payload.Length;

    private static IEnumerable<HiddenMove> ReadHidden(byte[] payload, int start) =>
        payload
            .Skip(start)
            .Chunk(HiddenBytes)
            .Where(move => move.Length == HiddenBytes)
            .Select(move => new HiddenMove(move[0], BitConverter.ToInt32(move, 1)));
}
