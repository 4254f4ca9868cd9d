using Communication;
using Games.Kit;
using static Game66.GameBasicData;

namespace Game66;

/// <summary>
/// The game's messages, for both of its sides.
/// <code>
/// bet      [20][total bet / 100, 4]
/// result   [20][money, 6][win, 6][board, 12][1 with a bonus][respins: a board, 12, and the kind that is struck, 1]
/// end      [23]
/// machine  [111][number, 2][cells, 2][a kind for each][20 for each that is boosted]
/// </code>
/// A board has half a byte for each kind, the first in the low half, and then a bit for each boost; the last cell has a
/// whole byte for either. Nothing is struck after the ninth respin.
/// </summary>
public static class Messages
{
    private const int BoardAt = 13;
    private const int KindBytes = 9;
    private const int BoardBytes = 12;
    private const byte Boosted = 20;

    public static Protocol Protocol { get; } = new();

    public static byte[] WriteBoard(int[] icons)
    {
        var boosts = icons.Select((icon, cell) => IsBoosted(icon) ? 1 << cell : 0).Sum();
        return [.. HalfBytes.Pack(icons.Select(KindOf)), (byte)boosts, (byte)(boosts >> 8), (byte)(boosts >> 16)];
    }

    /// <exception cref="FormatException">It is too short, or its bonus makes no sense.</exception>
    public static GameData ReadResult(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        var (money, win) = (data.Get_Long(6), data.Get_Long(6));
        var at = BoardAt;
        List<SlotRoundData> rounds = [ReadBoard(payload, ref at)];
        var hits = new List<int>();
        if (payload.ElementAtOrDefault(at++) == 1)
            while (at < payload.Length)
            {
                rounds.Add(ReadBoard(payload, ref at));
                if (hits.Count < GameData.MostRespins - 1)
                    hits.Add(at < payload.Length && payload[at] < Paying ? payload[at] : throw Nonsense(payload));
                at++;
            }
        return new(money, win, [.. rounds], [.. hits]) { HasBonus = rounds.Count > 1 };
    }

    public static byte[] WriteMachine(int number, int[] icons) =>
        [
            Heads.Machine,
            .. 封包解析.數值轉byte_2(number),
            .. 封包解析.數值轉byte_2(icons.Length),
            .. icons.Select(icon => (byte)KindOf(icon)),
            .. icons.Select(icon => IsBoosted(icon) ? Boosted : (byte)0),
        ];

    public static (int Number, int[] Board) ReadMachine(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        var (number, count) = (data.Get_UShort_2(), data.Get_UShort_2());
        var kinds = payload.AsSpan(5, count).ToArray();
        return (number, [.. kinds.Select((kind, cell) => IconOf(kind, payload[5 + count + cell] == Boosted))]);
    }

    private static SlotRoundData ReadBoard(byte[] payload, ref int at)
    {
        if (at + BoardBytes > payload.Length)
            throw Nonsense(payload);
        var board = payload.AsSpan(at, BoardBytes);
        at += BoardBytes;
        var kinds = HalfBytes.Unpack(board[..KindBytes].ToArray());
        var boosts = board[9] | board[10] << 8 | (board[11] == 1 ? 1 << 16 : 0);
        var icons = new int[Form.Count];
        for (var cell = 0; cell < icons.Length; cell++)
            icons[cell] = kinds[cell] switch
            {
                < Bonus => IconOf(kinds[cell], (boosts >> cell & 1) == 1),
                // nothing runs through it that could be boosted
                Bonus => Bonus,
                _ => throw Nonsense(payload),
            };
        return new(icons);
    }

    private static FormatException Nonsense(byte[] payload) => new($"A result of {payload.Length} bytes can't be read");
}
