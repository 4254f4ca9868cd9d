using Communication;
using Engine;
using Games.Kit;
using static Game42.CandyIndex;

namespace Game42;

/// <summary>
/// The game's messages, for both of its sides. Cells count column by column from the top left. Sweets take half a byte each,
/// the first in the high half; the house sends as many as the round needs.
/// <code>
/// result   [20][money, 6][win, 6][sweets]
///          and after four or more bonus sweets a block for each round in the cauldron
/// sweets   [number, 2][board and refills]
/// block    [number, 2][order of the bubbles, 6 sweets; board and refills]
/// machine  [111][machine, 2][unused, 2][a byte for each cell][rounds between bonus games, 7 x 2][history table]
/// </code>
/// </summary>
public static class Messages
{
    private const int SweetsAt = 13;
    private const int BoardAt = 5;

    /// <summary>Greater numbers are no sweets.</summary>
    private const int MostKind = 10;

    public static Protocol Protocol { get; } = new();

    public static byte[] WriteSweets(params IReadOnlyCollection<int> sweets) =>
        [
            .. 封包解析.數值轉byte_2(sweets.Count),
            .. HalfBytes.PackHighFirst(sweets.Count % 2 == 0 ? sweets : [.. sweets, 0]),
        ];

    /// <exception cref="FormatException">The sweets run out in the middle of a cascade.</exception>
    public static GameData ReadResult(byte[] payload, long totalBet)
    {
        var amounts = new 封包解析(payload, 1);
        var (money, win) = (amounts.Get_Long(6), amounts.Get_Long(6));
        var at = SweetsAt;
        var sweets = ReadSweets(payload, ref at);
        if (sweets.Exists(sweet => sweet > MostKind))
            Log.Error("getSlotResult wrong data");
        var hasBonus = sweets.Count(sweet => sweet == BONUS) >= BonusNeeded;
        List<BonusRound> rounds = [];
        while (hasBonus && at < payload.Length && rounds is [] or [.., { HasWon: true }])
        {
            var block = ReadSweets(payload, ref at);
            if (block.Count > BonusRound.Bubbles)
                rounds.Add(
                    new BonusRound([.. block[..BonusRound.Bubbles]]).Play(Supply(block[BonusRound.Bubbles..]), totalBet)
                );
        }
        return new(money, win, Drop.Play(Supply(sweets), totalBet), rounds) { HasBonus = hasBonus };
    }

    /// <param name="history">As <see cref="MachineHistory"/> writes it.</param>
    public static byte[] WriteMachine(int number, int[] board, byte[] history) =>
        [Heads.Machine, .. 封包解析.數值轉byte_2(number), 0, 0, .. board.Select(sweet => (byte)sweet), .. history];

    public static (int Number, int[] Board, byte[] History) ReadMachine(byte[] payload) =>
        (
            new 封包解析(payload, 1).Get_UShort_2(),
            [.. Enumerable.Range(BoardAt, Form.Count).Select(at => (int)payload.ElementAtOrDefault(at))],
            [.. payload.Skip(BoardAt + Form.Count)]
        );

    private static List<int> ReadSweets(byte[] payload, ref int at)
    {
        var count = new 封包解析(payload, at).Get_UShort_2();
        byte[] bytes = [.. payload.Skip(at + 2).Take((count + 1) / 2)];
        at += 2 + (count + 1) / 2;
        // an odd last sweet lies in the high half too
        return [.. HalfBytes.UnpackHighFirst(bytes, count + count % 2)[..count]];
    }

    /// <summary>Melons take the place of what is missing, but a board of them would burst for ever.</summary>
    private static Func<int, int> Supply(List<int> sweets)
    {
        var (sent, melons) = (new Supply<int>(sweets), 0);
        return cell =>
            sent.TryNext(out var sweet, cell) ? (sweet > BONUS ? MELON : sweet)
            : melons++ < Form.Count ? MELON
            : throw new FormatException($"A round needs more than {sweets.Count} sweets.");
    }
}
