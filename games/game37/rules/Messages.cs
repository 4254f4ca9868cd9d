using Communication;
using Games.Kit;

namespace Game37;

/// <summary>
/// The game's messages, for both of its sides.
/// <code>
/// bet      [21][total bet / 100, 4]
/// result   [21][money, 6][win, 6][board of the spin, 4 + 4][boards of the bonus game, 4 + 4 + 2 each]
/// refusal  [20]
/// end      [22] after a bonus game
/// machine  [111][number, 2]
/// </code>
/// A gem has three bits. Ten of them lie in the lower 30 bits of a number of 4 bytes, five in one of 2 bytes, the first one
/// highest.
/// </summary>
public static class Messages
{
    public const byte BonusEnd = 22;

    private const int GemBits = 3;
    private const int SpinBytes = 8;
    private const int BonusBytes = 10;

    public static Protocol Protocol { get; } = new(Bet: 21, Result: 21, Refusal: 20);

    public static byte[] WriteBoard(IEnumerable<int> gems) =>
        [
            .. gems.Chunk(10)
                .SelectMany(part =>
                {
                    var bits = part.Aggregate(0, (bits, gem) => bits << GemBits | gem);
                    return part.Length == 10 ? 封包解析.數值轉byte_4(bits) : 封包解析.數值轉byte_2(bits);
                }),
        ];

    /// <param name="random">For the gems that no line ever shows.</param>
    /// <exception cref="FormatException">The boards are incomplete, or don't follow from each other.</exception>
    public static GameData ReadResult(byte[] payload, long totalBet, Random random)
    {
        var data = new 封包解析(payload, 1);
        var (money, win) = (data.Get_Long(6), data.Get_Long(6));
        var bonusBytes = payload.Length - 13 - SpinBytes;
        if (bonusBytes < 0 || bonusBytes % BonusBytes != 0)
            throw new FormatException("Data Length Error");
        int[][] boards =
        [
            [.. ReadGems(10), .. ReadGems(10)],
            .. Enumerable
                .Range(0, bonusBytes / BonusBytes)
                .Select(_ => (int[])[.. ReadGems(10), .. ReadGems(10), .. ReadGems(5)]),
        ];
        var sent = new Supply<int[]>(boards);
        List<RoundData> rounds = [Play(isBonus: false)];
        while (sent.Taken.Count < boards.Length)
            rounds.Add(Play(isBonus: true));
        if (rounds.Count > 1 && rounds[0].bonusLine < 0)
            throw new FormatException("A bonus game without its four wilds");
        return new(win, money, [.. rounds]) { HasBonus = rounds.Count > 1 };

        RoundData Play(bool isBonus) => CGameAnalysis.Play(_ => sent.Next(), totalBet, isBonus, random);

        IEnumerable<int> ReadGems(int count)
        {
            var bits = count == 10 ? data.Get_int_4() : data.Get_UShort_2();
            return Enumerable.Range(1, count).Select(gem => bits >> GemBits * (count - gem) & 7);
        }
    }

    public static byte[] WriteMachine(int number) => [Heads.Machine, .. 封包解析.數值轉byte_2(number)];

    public static int ReadMachine(byte[] payload) => new 封包解析(payload, 1).Get_UShort_2();
}
