/*
 * Makes up spin results without a server. GetInitBoardAfterBoardData goes round the three prepared
 * bonuses, while GetSpecialBoardData picks by type: free games, the next bonus, or a result read
 * from typed bytes.
 */
using System.Globalization;
using Games.CoinMeter;
using Games.WeeklyMeter;
using static Games.WeeklyMeter.FakeServer;

namespace Game230;

/// <summary>Spins for the scene when it runs by itself.</summary>
public sealed class FakeData
{
    private const int Maximum = 16;
    private const int FreeGames = 30;

    private static readonly Outcome[] Bonuses = [Bonus(1000, 3), Bonus(25_000, 6), Bonus(480_000, 10)];

    private int next;

    public enum EType
    {
        FG,
        BG,
        動態測試,
    }

    public EType type { get; set; } = EType.BG;

    /// <summary>For the typed test: the multiplier and the boards, with commas.</summary>
    public string TestByte { get; set; } = "";

    /// <summary>
    /// Both callers of the cycle share the counter, so a special board of type BG also moves the
    /// ordinary spins on by one.
    /// </summary>
    public Outcome GetInitBoardAfterBoardData() => Bonuses[next++ % Bonuses.Length];

    public Outcome GetSpecialBoardData() =>
        type switch
        {
            EType.FG => new(
                0,
                new(0, Maximum, 1000),
                [],
                [
                    [25, 25, 25, 25, 45, 45, .. Rows(1, 2, 3)],
                    .. PlainBoards(),
                ]
            ),
            EType.BG => GetInitBoardAfterBoardData(),
            EType.動態測試 => ReadTestByte(),
            _ => throw new InvalidOperationException("可能是BUG吧"),
        };

    private static IEnumerable<byte[]> PlainBoards() =>
        Enumerable.Range(0, FreeGames).Select(game => (byte[])[1, 2, 3, 4, 0, 0, .. Rows(game % 10 + 1, 5, 6)]);

    private static Outcome Bonus(int award, int multiplier) =>
        new(0, new(Maximum, Maximum, award), [(byte)(multiplier - 1)], [Rows(13, 13, 7, 13)]);

    private Outcome ReadTestByte()
    {
        // Empty parts are dropped, so "3,,5" gives two bytes. A part that is no number, or lies
        // outside 0 to 255, throws.
        var bytes = Array.ConvertAll(
            TestByte.Split(',', StringSplitOptions.RemoveEmptyEntries),
            part => byte.Parse(part, CultureInfo.InvariantCulture)
        );
        return new Messages().ReadResult([20, .. new byte[12], 0, Maximum, 45, 45, 45, .. bytes]);
    }
}
