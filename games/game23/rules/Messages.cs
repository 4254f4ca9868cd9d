using Communication;
using Games.Kit;

namespace Game23;

/// <summary>
/// The game's messages, for both of its sides.
/// <code>
/// bet      [20][total bet / 100, 4]
/// result   [20][money, 6][win, 6][board, 20][free boards, 20 each][wheel, a byte for each pointer: gem * 10 + multiplier]
/// end      [23]
/// machine  [111][number, 2][length, 2][board, 20]
/// </code>
/// Boards are sent row by row, with symbols from 1 on in an order of their own.
/// </summary>
public static class Messages
{
    private const int BoardAt = 13;
    private const int MachineBoardAt = 5;

    /// <summary>For each value that is sent, the symbol that it stands for.</summary>
    private static readonly int[] Sent = [Icons.Q, Icons.Wild, 5, 4, 3, 2, 1, Icons.Q, Icons.Bonus, Icons.Free];

    private static readonly int[] ByRows = Array.ConvertAll(Icons.Form.PlacesByRows, Icons.Form.NumberOf);

    public static Protocol Protocol { get; } = new();

    public static byte[] WriteBoard(int[] icons) =>
        Array.ConvertAll(ByRows, cell => (byte)Array.LastIndexOf(Sent, icons[cell]));

    public static byte[] WriteWheel(IEnumerable<BonusRoundData> rounds) =>
        [.. rounds.SelectMany(round => round.Prizes).Select(prize => (byte)(prize.Gem * 10 + prize.Multiplier))];

    /// <exception cref="FormatException">It is too short or too long, or holds what is no symbol and no prize.</exception>
    public static GameData ReadResult(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        var (money, win) = (data.Get_Long(6), data.Get_Long(6));
        var sent = new Supply<byte>(payload.Skip(BoardAt));
        var boards = new List<SlotRoundData> { ReadBoard(sent) };
        for (var left = boards[0].FreeGames; left > 0; left--)
        {
            boards.Add(ReadBoard(sent));
            left += boards[^1].FreeGames;
        }
        BonusRoundData[] wheel = boards[0].OpensWheel ? [.. BonusRoundData.Play(_ => ReadPrize(sent.Next()))] : [];
        if (sent.TryNext(out _))
            throw new FormatException($"A result of {payload.Length} bytes goes on after its last round");
        return new(money, win, [.. boards], wheel) { HasBonus = wheel.Length > 0, HasFreeGames = boards.Count > 1 };
    }

    public static byte[] WriteMachine(int number, int[] icons) =>
        [Heads.Machine, .. 封包解析.數值轉byte_2(number), .. 封包解析.數值轉byte_2(icons.Length), .. WriteBoard(icons)];

    /// <summary>The machine's number, and its board unless the message brings none: in a tournament it doesn't.</summary>
    public static (int Number, int[]? Board) ReadMachine(byte[] payload) =>
        (
            new 封包解析(payload, 1).Get_UShort_2(),
            payload.Length < MachineBoardAt + Icons.Form.Count
                ? null
                : ReadBoard(new Supply<byte>(payload.Skip(MachineBoardAt))).Icons
        );

    private static SlotRoundData ReadBoard(Supply<byte> sent)
    {
        var icons = new int[Icons.Form.Count];
        foreach (var cell in ByRows)
        {
            var value = sent.Next();
            icons[cell] = value < Sent.Length ? Sent[value] : throw new FormatException($"There is no symbol {value}");
        }
        return new(icons);
    }

    private static WheelPrize ReadPrize(byte value) =>
        value / 10 < WheelPrize.Gems && value % 10 < WheelPrize.Multipliers
            ? new(value / 10, value % 10)
            : throw new FormatException($"There is no prize {value}");
}
