using Communication;
using Games.Kit;

namespace Game30;

/// <summary>
/// The game's messages, for both of its sides.
/// <code>
/// bet      [21][total bet / 10, 4]
/// result   [21][total bet / 10, 4][rounds without a bonus game, 3][win, 6][money, 6][steps, 13 each]
/// step     [kind][three cells in each of 12 bytes]
/// refusal  [20]
/// end      [22]
/// machine  [111][machine, 2][unused, 18]
/// </code>
/// Cells count row by row, and are the digits of a number to the base of 6.
/// </summary>
public static class Messages
{
    public const byte GameEnd = 22;

    private const byte BonusKind = 255;
    private const int StepsAt = 20;
    private const int StepBytes = 13;
    private const int Base = Step.Colours + 1;

    public static Protocol Protocol { get; } = new(Bet: 21, Result: 21, Refusal: 20, BetUnit: 10);

    /// <summary>The client reads no count of rounds, so none is kept.</summary>
    public static byte[] WriteResult(long totalBet, long win, long money, IEnumerable<byte[]> steps) =>
        [
            Protocol.Result,
            .. 封包解析.數值轉byte_4((int)(totalBet / Protocol.BetUnit)),
            0,
            0,
            0,
            .. 封包解析.數值轉byte_6(win),
            .. 封包解析.數值轉byte_6(money),
            .. steps.SelectMany(step => step),
        ];

    public static byte[] WriteStep(Step step) =>
        [
            step.IsBonus ? BonusKind : (byte)0,
            .. step.Colors.Chunk(3).Select(cells => (byte)((cells[0] * Base + cells[1]) * Base + cells[2])),
        ];

    /// <exception cref="FormatException">There is no step, or one that is no plate.</exception>
    public static GameData ReadResult(byte[] payload)
    {
        var header = new 封包解析(payload, 1);
        var bet = (long)header.Get_int_4() * Protocol.BetUnit;
        header.Get_int_3();
        var win = header.Get_Long(6);
        var steps = ReadSteps(payload.AsSpan(StepsAt), bet);
        return new(win, steps) { HasBonus = steps.Exists(step => step.IsBonus) };
    }

    public static List<Step> ReadSteps(ReadOnlySpan<byte> bytes, long bet)
    {
        if (bytes.Length == 0 || bytes.Length % StepBytes != 0)
            throw new FormatException($"{bytes.Length} bytes are no whole number of steps.");
        List<Step> steps = [];
        Step? last = null;
        for (; bytes.Length > 0; bytes = bytes[StepBytes..])
        {
            int[] colors = [.. bytes[1..StepBytes].ToArray().SelectMany(it => new[] { it / 36, it / 6 % 6, it % 6 })];
            if (Array.Exists(colors, color => color > Step.Colours))
                throw new FormatException("A ball has a colour that does not exist.");
            if (bytes[0] == BonusKind)
                steps.Add(Step.Bonus(colors, bet));
            else
                steps.Add(last = last?.Next(colors, bet) ?? Step.First(colors, bet));
        }
        return steps;
    }

    public static byte[] WriteMachine(int number) => [Heads.Machine, .. 封包解析.數值轉byte_2(number), .. new byte[18]];

    public static int ReadMachine(byte[] payload) => new 封包解析(payload, 1).Get_UShort_2();
}
