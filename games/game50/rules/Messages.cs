using Communication;
using Games.Kit;

namespace Game50;

/// <summary>
/// The game's messages, for both of its sides.
/// <code>
/// bet      [20][total bet / 100, 4]
/// result   [20][money, 6][win, 6][boards, 9 each: the paid spin, then the free ones][255][respin game]
/// refusal  [21]
/// end      [23]
/// machine  [111][number, 2][cells, 2][a byte for each cell]
/// </code>
/// Boards and the respin game have half a byte for each icon, the first in the low half.
/// </summary>
public static class Messages
{
    private const int BoardsAt = 13;
    private const int BoardBytes = 9;
    private const byte EndOfBoards = 255;
    private const int MachineBoardAt = 5;

    public static Protocol Protocol { get; } = new();

    public static byte[] WriteBoard(int[] icons) => HalfBytes.Pack(icons);

    /// <param name="icons">In the order in which its rules ask for them; none if it isn't played.</param>
    public static byte[] WriteBonus(IEnumerable<int> icons) => [EndOfBoards, .. HalfBytes.Pack(icons)];

    /// <exception cref="FormatException">It ends too soon, or holds what is no icon.</exception>
    public static GameData ReadResult(byte[] payload, long totalBet)
    {
        var unit = totalBet / Protocol.BetUnit;
        var spins = new List<NormalData>();
        var at = BoardsAt;
        do
        {
            if (payload.Length - at <= BoardBytes)
                throw new FormatException($"A result of {payload.Length} bytes ends within its boards");
            var icons = ReadIcons(payload[at..(at += BoardBytes)]).Take(PayLines.NormalForm.Count);
            spins.Add(new([.. icons], unit));
        } while (payload[at] != EndOfBoards);
        var bonus = BonusData.Play(new(ReadIcons(payload[(at + 1)..])), unit);
        var amounts = new 封包解析(payload, 1);
        var (money, win) = (amounts.Get_Long(6), amounts.Get_Long(6));
        return new(win, money, [.. spins], bonus)
        {
            HasBonus = bonus.Length > 0,
            HasFreeGames = spins.Exists(spin => spin.m_iFreeGameCount > 0),
        };
    }

    public static byte[] WriteMachine(int number, int[] icons) =>
        [
            Heads.Machine,
            .. 封包解析.數值轉byte_2(number),
            .. 封包解析.數值轉byte_2(icons.Length),
            .. icons.Select(icon => (byte)icon),
        ];

    /// <summary>The machine's number, and its board unless the message brings none: in a tournament it doesn't.</summary>
    public static (int Number, int[]? Board) ReadMachine(byte[] payload) =>
        (
            new 封包解析(payload, 1).Get_UShort_2(),
            payload.Length < MachineBoardAt + PayLines.NormalForm.Count
                ? null
                : [.. payload.Skip(MachineBoardAt).Take(PayLines.NormalForm.Count).Select(icon => CheckIcon(icon))]
        );

    /// <summary>Each is looked at when it is asked for: what follows the last one means nothing.</summary>
    private static IEnumerable<int> ReadIcons(byte[] bytes) => HalfBytes.Unpack(bytes).Select(CheckIcon);

    private static int CheckIcon(int icon) =>
        icon <= GameData.BONUSICON ? icon : throw new FormatException($"There is no icon {icon}");
}
