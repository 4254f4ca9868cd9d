using System.Buffers.Binary;
using Communication;
using Engine;
using Games.Kit;
using static Game46.CDataMgr;
using static TwinWindows.TwinBoard;

namespace Game46;

/// <summary>
/// The game's messages, for both of its sides. Boards travel as a grid of 16 rows of 5: the left window, then the right.
/// <code>
/// machine  [11][machine, 2][unused, 2][a byte for each icon]
/// result   [20][money, 6][win, 6][base spin, 40][free spins, 40 each][bonus digits]
/// end      [23]
/// </code>
/// A spin has half a byte for each icon, the low half first. The bonus has seven digits of base 20 in each 4 bytes,
/// which alone are little-endian.
/// </summary>
public static class Messages
{
    private const int SpinBytes = Cells / 2;
    private const int DigitsPerWord = 7;

    /// <summary>For each place of the grid, its cell.</summary>
    private static readonly int[] Grid =
    [
        .. from row in Enumerable.Range(0, LeftRows + RightRows)
        from reel in Enumerable.Range(0, Reels)
        select row < LeftRows ? Cell(false, reel, row) : Cell(true, reel, row - LeftRows),
    ];

    public static Protocol Protocol { get; } = new();

    public static byte[] WriteMachine(int[] icons) => [11, 0, 1, 0, Cells, .. Grid.Select(cell => (byte)icons[cell])];

    /// <summary>Cells that a short message leaves out show icon 0.</summary>
    public static (int Number, int[] Icons) ReadMachine(byte[] payload) =>
        (new 封包解析(payload, 1).Get_UShort_2(), FromGrid(place => payload.ElementAtOrDefault(5 + place)));

    public static byte[] WriteSpin(int[] icons) => HalfBytes.Pack(Grid.Select(cell => icons[cell]));

    public static int[] ReadSpin(byte[] bytes)
    {
        var icons = HalfBytes.Unpack(bytes);
        return FromGrid(icons.ElementAtOrDefault);
    }

    public static byte[] WriteDigits(IEnumerable<int> digits) =>
        [
            .. digits
                .Chunk(DigitsPerWord)
                .Select(word => Enumerable.Reverse(word).Aggregate((value, digit) => value * Clues + digit))
                .SelectMany(value => Enumerable.Reverse(封包解析.數值轉byte_4(value))),
        ];

    /// <summary>Throws at an icon that there is not, and at a bonus whose digits end too early.</summary>
    public static CGameData ReadResult(byte[] payload, int baseBet)
    {
        var data = new 封包解析(payload, 1);
        var (money, win) = (data.Get_Long(6), data.Get_Long(6));
        var rest = payload[data.取得指標()..];
        List<NormalGameData> spins = [Take(isFree: false)];
        var (freeNum, hasBonus) = (Rules.GetFreeNum(spins[0].ListIcons), Rules.IsBonusGame(spins[0].ListIcons));
        while (spins.Count <= freeNum && rest.Length >= SpinBytes)
            spins.Add(Take(isFree: true));
        if (spins.Count <= freeNum)
            Log.Warn($"[Game46.CDataMgr] FreeGame Check Error :{spins.Count - 1} , FreeNum = {freeNum}");
        return new(win, money, [.. spins], hasBonus ? SetBonusData(ReadDigits(rest), baseBet) : null)
        {
            HasBonus = hasBonus,
            HasFreeGames = freeNum > 0,
        };

        NormalGameData Take(bool isFree)
        {
            var icons = ReadSpin(rest);
            rest = rest[Math.Min(SpinBytes, rest.Length)..];
            return icons.Max() < IconCount
                ? SetNormalData(icons, baseBet, isFree)
                : throw new FormatException($"There is no icon {icons.Max()}");
        }
    }

    private static int[] ReadDigits(byte[] bytes)
    {
        var digits = new List<int>();
        for (var at = 0; at + 4 <= bytes.Length; at += 4)
        {
            var value = BinaryPrimitives.ReadUInt32LittleEndian(bytes.AsSpan(at));
            for (var i = 0; i < DigitsPerWord; i++, value /= Clues)
                digits.Add((int)(value % Clues));
        }
        return [.. digits];
    }

    private static int[] FromGrid(Func<int, int> iconAt)
    {
        var icons = new int[Cells];
        for (var place = 0; place < Cells; place++)
            icons[Grid[place]] = iconAt(place);
        return icons;
    }
}
