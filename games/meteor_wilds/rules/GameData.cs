using Engine;
using Games.Kit;

namespace Games.MeteorWilds;

/// <summary>The rules: lines with two wilds, of which the greater counts for free games too. The house counts with them as well.</summary>
public sealed class GameData : SeriesRules<RoundData>
{
    public const int Columns = 5;
    public const int Rows = 3;

    public const int FREE_GAME_INDEX = 11;
    public const int WILD_INDEX = 12;
    public const int SUPER_WILD_INDEX = 13;

    /// <summary>On the wire, a wild that a meteor of this group brings; the next code is its super wild.</summary>
    public const byte FirstGroupCode = 21;
    public const byte SecondGroupCode = 31;

    /// <summary>Free games by the number of free-game cells.</summary>
    public static readonly IReadOnlyList<int> FREE_GAME_COUNT = [0, 0, 0, 8, 12, 20];

    private static readonly int[] WILD_INDEXES = [WILD_INDEX, SUPER_WILD_INDEX];

    private static readonly int[] SCATTER_SCORE = [0, 0, 0, 10, 20, 50];

    public GameData(IReadOnlyList<int[]> lines, IReadOnlyList<int[]> pays)
        : base(new(Columns, Rows, 142, 140), lines, pays) =>
        LineRules = new(lines, WILD_INDEXES, PayOf) { Scatters = [FREE_GAME_INDEX] };

    public LineRules LineRules { get; }

    /// <summary>Chooses the moment of a group that may fall at either. It changes nothing of the win.</summary>
    public Func<EMeteorType> DrawMoment { get; set; } = () => (EMeteorType)Maths.RandomInt(0, 2);

    /// <summary>The game's own pays on the first so many lines of the family.</summary>
    public static GameData Load(int game, int lineCount) =>
        new(
            Tables.Parse<int>(Tables.Read("meteor_wilds/tables/lines.txt"))[..lineCount],
            Tables.Load<int>(game, "pays.txt")
        );

    /// <summary>Times the bet of a line.</summary>
    public static int ScatterPayOf(int count) => SCATTER_SCORE[count];

    public override RoundData createRoundData(byte[] board, int totalBet)
    {
        var codes = Shape.ToColumns(board);
        var icons = Array.ConvertAll(codes, IconOf);
        var free = Array.ConvertAll(icons, icon => icon is FREE_GAME_INDEX or SUPER_WILD_INDEX);
        var scatters = Math.Min(free.Count(isFree => isFree), FREE_GAME_COUNT.Count - 1);
        var lines = LineRules.Find(icons);
        var first = FindGroup(codes, FirstGroupCode, mustWait: false);
        // in single precision, each product cut to whole coins: so the server counts
        var m_fBetRatio = (float)totalBet / m_listLines.Count;
        return new()
        {
            g_iArrIcons = icons,
            g_listLineData = lines,
            g_bArrAnimatingStatus =
            [
                .. LineData
                    .CellsOf(lines, CellCount)
                    .Zip(free, (onLine, isFree) => onLine || (isFree && SCATTER_SCORE[scatters] > 0)),
            ],
            g_bArrFreeGameLocations = free,
            g_iFreeGameCount = FREE_GAME_COUNT[scatters],
            g_lScore =
                lines.Sum(line => (long)(line.g_fLineScore * m_fBetRatio))
                + (long)(SCATTER_SCORE[scatters] * m_fBetRatio),
            FirstMeteors = first,
            SecondMeteors = FindGroup(codes, SecondGroupCode, mustWait: first.Type == EMeteorType.After_Stop),
        };
    }

    private static int IconOf(byte code) =>
        code switch
        {
            FirstGroupCode or SecondGroupCode => WILD_INDEX,
            FirstGroupCode + 1 or SecondGroupCode + 1 => SUPER_WILD_INDEX,
            _ => code,
        };

    /// <summary>A super wild always comes after the stop, where it takes the place of a scatter.</summary>
    private MeteorGroup FindGroup(byte[] codes, byte wild, bool mustWait)
    {
        int[] cells = [.. Enumerable.Range(0, codes.Length).Where(cell => codes[cell] - wild is 0 or 1)];
        if (cells.Length == 0)
            return new(EMeteorType.Close, cells);
        return new(mustWait || codes.Contains((byte)(wild + 1)) ? EMeteorType.After_Stop : DrawMoment(), cells);
    }
}
