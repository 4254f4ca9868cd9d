/*
 * Turns the bytes of a block into scored rounds and wheel awards. ParseGameData leads:
 * CreateRoundData puts a board into column order, collects its paylines and counted symbols and
 * adds up the score, while ParseBonusData reads the wheel. Both take pool wins from the one Pools
 * object handed through, so a later win of the same pool finds its extra gone. Base board, wheel
 * and free games must therefore be counted in that order.
 */
using Games.Kit;

namespace Games.CampRoulette;

/// <summary>Counts boards and awards, for the client and for the house. A pool that is won is emptied on the way.</summary>
public sealed class GameData(List<int[]> m_listLines, List<float[]> linePays, List<int[]> specialPays)
{
    /// <summary>
    /// Paylines carry their position in the table as index, so these three stay distinct only while
    /// the table has at most 50 lines.
    /// </summary>
    public const int BONUS_ICON_LINE_DATA_INDEX = 50;
    public const int SUN_JP_LINE_DATA_INDEX = 51;
    public const int MOON_JP_LINE_DATA_INDEX = 52;
    /// <summary>
    /// The last count that the special table pays. From five on, suns and moons win a pool instead.
    /// </summary>
    public const int SPECIAL_LINE_UPPER_LIMIT_COUNT = 4;

    /// <summary>
    /// Indexed by the byte that follows a small wheel's award: 0 gives 2, 3 gives 5.
    /// </summary>
    private static readonly int[] MULTIPLE_ON_SMALL_ROULETTE = [2, 3, 4, 5];

    /// <summary>With the tables that both games share.</summary>
    public static GameData Usual { get; } =
        new(Load<int>("lines"), Load<float>("line_pays"), Load<int>("special_pays"));

    public static BoardShape Shape { get; } = new(6, 3, 118, 130);

    public IReadOnlyList<int[]> Lines => m_listLines;

    /// <summary>Times the bet of a line.</summary>
    public float LinePay(int icon, int length) => linePays[icon][Shape.Columns - length];

    /// <summary>Times the total bet, for symbols that count anywhere.</summary>
    public int SpecialPay(int icon, int count) =>
        count <= SPECIAL_LINE_UPPER_LIMIT_COUNT ? specialPays[icon][count] : 0;

    /// <param name="pools">Holds the block's extras, and afterwards what is left of them.</param>
    public SpinResult ParseGameData(GameBlock block, int totalBet, Pools pools)
    {
        var first = CreateRoundData(block.Boards[0], totalBet, pools);
        var bonus = ParseBonusData(block.Awards, block.Camp, totalBet, pools);
        RoundData[] rounds = [first, .. block.Boards.Skip(1).Select(board => CreateRoundData(board, totalBet, pools))];
        return new(null, rounds, block.Camp, bonus) { HasBonus = rounds.Length > 1 };
    }

    /// <param name="board">Row by row, as it travels.</param>
    public RoundData CreateRoundData(byte[] board, int totalBet, Pools pools)
    {
        var icons = ParseBoard(board);
        var (suns, moons) = (CellsOf(icons, Icon.CountsForSun), CellsOf(icons, Icon.CountsForMoon));
        var lines = new List<LineData>();
        for (var line = 0; line < m_listLines.Count; line++)
            TryAddNormalLine(lines, line, icons);
        // Integer division drops what is left of a bet that the line count does not divide, and
        // the cast below cuts each line's win to a whole number.
        var singleLineBet = totalBet / m_listLines.Count;
        var score = lines.Sum(line => (long)(line.g_fLineScore * singleLineBet));
        // The special lines join only after the sum above, because their odds multiply the total
        // bet and not the bet of a line.
        AddSpecialLine(BONUS_ICON_LINE_DATA_INDEX, Icon.BONUS_INDEX, CellsOf(icons, icon => icon == Icon.BONUS_INDEX));
        AddSpecialLine(SUN_JP_LINE_DATA_INDEX, Icon.SUN_JP, suns);
        AddSpecialLine(MOON_JP_LINE_DATA_INDEX, Icon.MOON_JP, moons);
        return new(icons, [.. lines], score, ParseJackpotData(suns.Length, moons.Length, totalBet, pools));

        void AddSpecialLine(int index, int icon, int[] cells)
        {
            if (SpecialPay(icon, cells.Length) is not (> 0 and var odds))
                return;
            lines.Add(new(index, icon, odds, cells));
            score += (long)odds * totalBet;
        }
    }

    public static int[] ParseBoard(byte[] board) => Shape.ToColumns(Array.ConvertAll(board, icon => (int)icon));

    public BonusData[] ParseBonusData(byte[] awards, EBonusCamp camp, int totalBet, Pools pools)
    {
        var records = new List<BonusData>();
        for (var i = 0; i < awards.Length; i++)
        {
            var award = awards[i];
            // A small wheel's award uses two bytes for one record: the increment inside the last
            // arm steps over the multiple. Without that byte the index runs past the end and
            // throws.
            records.Add(
                BonusData.TypeOf(award) switch
                {
                    EBonusType.FREE_GAME => new(award),
                    EBonusType.JACKPOT => new(award, Jackpot(award, 1)),
                    _ => new(award, Jackpot(award, MULTIPLE_ON_SMALL_ROULETTE[awards[++i]])),
                }
            );
        }
        return [.. records];

        JackpotData Jackpot(int award, int multiple)
        {
            var (count, isSun) = (BonusData.SymbolsOf(award), camp == EBonusCamp.SUN);
            // From five symbols the award empties a pool of the block's camp, once, whatever the
            // multiple; below that it pays by the special table.
            var score =
                count >= Pools.JP_NEED_COUNT
                    ? pools.Win(Pools.IndexOf(camp, count), totalBet)
                    : (long)SpecialPay(isSun ? Icon.SUN_JP : Icon.MOON_JP, count) * totalBet;
            return new(isSun ? count : 0, isSun ? 0 : count, score, multiple);
        }
    }

    private static List<T[]> Load<T>(string table)
        where T : IParsable<T> => Tables.Parse<T>(Tables.Read($"camp_roulette/tables/{table}.txt"));

    private static int[] CellsOf(int[] icons, Func<int, bool> counts) =>
        [.. Enumerable.Range(0, icons.Length).Where(cell => counts(icons[cell]))];

    private static JackpotData? ParseJackpotData(int suns, int moons, int totalBet, Pools pools)
    {
        // Scored 0 at first, only so that WonPools can name the pools to empty. With 7 suns and 3
        // moons the counts become 7 and 0, and pool 7 - 5 = 2 is won; 11 suns count as 9. Both
        // camps can win on one board.
        var won = new JackpotData(Counted(suns), Counted(moons), 0);
        return won is { g_iSunJPCount: 0, g_iMoonJPCount: 0 }
            ? null
            : won with
            {
                g_lBaseScore = won.WonPools.Sum(pool => pools.Win(pool, totalBet)),
            };

        static int Counted(int count) => count < Pools.JP_NEED_COUNT ? 0 : Math.Min(count, Pools.JP_UPPER_LIMIT_COUNT);
    }

    /// <summary>Unlike in the kit's rules, a run of wilds stays with its first one, and sevens mix.</summary>
    private void TryAddNormalLine(List<LineData> lines, int line, int[] icons)
    {
        var cells = m_listLines[line];
        // Wild, 1, 1, 2, wild, 4 runs so: the first 1 replaces the leading wild as the paid icon,
        // the 2 makes the sevens mixed, the second wild extends the run and the 4 ends it. That is
        // length 5 on row ANY_SEVEN, column 6 - 5 = 1 of the pay table.
        var (paid, length, isMixed) = (icons[cells[0]], 1, false);
        for (; length < cells.Length && !Icon.IsException(paid); length++)
        {
            var next = icons[cells[length]];
            if (Icon.IsWild(next) || next == paid)
                continue;
            if (Icon.IsWild(paid) && !Icon.IsException(next))
                paid = next;
            else if (Icon.IsLuckySeven(paid) && Icon.IsLuckySeven(next))
                isMixed = true;
            else
                break;
        }
        var row = isMixed ? Icon.ANY_SEVEN : paid;
        if (LinePay(row, length) is > 0 and var odds)
            lines.Add(new(line, row, odds, cells[..length]));
    }
}
