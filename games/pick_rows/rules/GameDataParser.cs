using Games.Kit;

namespace Games.PickRows;

/// <summary>The icons of which two on the first reels make the other reels stop late.</summary>
public enum NearWin
{
    Never,

    /// <summary>Bonus icons, and only on a board that does start the bonus.</summary>
    Bonus,

    /// <summary>These, and on any other board the free-game icons.</summary>
    BonusOrFreeGames,
}

/// <summary>Finds what boards and rows of the bonus bring. The server sends no more than these.</summary>
/// <param name="pays">For each icon what five, four, three, two and one of it pay, in total bets.</param>
public sealed class GameDataParser(List<int[]> lines, List<float[]> pays, BonusRows rows, NearWin nearWin)
{
    /// <summary>By the number of free-game icons.</summary>
    public static readonly IReadOnlyList<int> FreeGames =
    [
        0,
        0,
        0,
        (int)EFreeGameCount.Get_5_Spin,
        (int)EFreeGameCount.Get_10_Spin,
        (int)EFreeGameCount.Get_20_Spin,
    ];

    /// <summary>They pay in total bets.</summary>
    public LineRules LineRules { get; } =
        new(lines, [Board.Wild], (icon, count) => pays[icon][Board.Width - count])
        {
            Scatters = [Board.FreeGame_INDEX, Board.BONUS_INDEX],
        };

    public List<int[]> Lines => lines;

    public BonusRows Rows => rows;

    public static GameDataParser Load(int game, NearWin nearWin) =>
        new(
            Tables.Load<int>(game, "lines.txt"),
            Tables.Load<float>(game, "pays.txt"),
            new(Tables.Load<int>(game, "bonus.txt")),
            nearWin
        );

    /// <param name="bytes">Board after board; behind one that starts the bonus, its rows.</param>
    /// <param name="random">For what the other lanterns hold.</param>
    /// <exception cref="FormatException">They are not that.</exception>
    public AnalyzedGameData Analyze(byte[] bytes, int totalBet, Random random)
    {
        var rounds = new List<RoundData>();
        var at = 0;
        do
        {
            if (at + Board.CellCount > bytes.Length)
                throw new FormatException($"{bytes.Length - at} bytes are no board");
            rounds.Add(CreateRoundData(bytes[at..(at += Board.CellCount)], totalBet));
        } while (at < bytes.Length && !rounds[^1].StartsBonus);
        return new(totalBet, [.. rounds], rows.Read(bytes[at..], rounds[^1].BonusState, random))
        {
            HasFreeGames = rounds.Exists(round => round.g_bIsFG_Round),
            HasBonus = rounds[^1].StartsBonus,
        };
    }

    /// <param name="board">Row by row.</param>
    public RoundData CreateRoundData(byte[] board, int totalBet)
    {
        if (board.Any(icon => icon >= Board.SlotIconTypeCount))
            throw new FormatException($"A board holds the icon {board.Max()}");
        var icons = Array.ConvertAll(Board.Shape.ToColumns(board), icon => (int)icon);
        var won = Array.FindAll(
            LineRules.Find(icons),
            line => !lines[line.g_iLineIndex].Take(2).Any(cell => Board.IsScatter(icons[cell]))
        );
        var bonus = icons.Count(icon => icon == Board.BONUS_INDEX) switch
        {
            < Board.IconsForFeature => EBonusGameState.Non,
            3 => EBonusGameState.BG_GetOddes_3,
            4 => EBonusGameState.BG_GetOddes_4,
            _ => EBonusGameState.BG_GetOddes_5,
        };
        var freeIcons = icons.Count(icon => icon == Board.FreeGame_INDEX);
        return new()
        {
            g_iArrIcons = icons,
            g_listLineData = won,
            g_lScore = won.Sum(line => (long)MathF.Round(line.g_fLineScore * totalBet)),
            g_bArrAnimatingStatus = LineData.CellsOf(won, Board.CellCount),
            g_bArrFreeGameLocations = Array.ConvertAll(icons, icon => icon == Board.FreeGame_INDEX),
            g_iFreeGameCount = FreeGames[Math.Min(freeIcons, FreeGames.Count - 1)],
            BonusState = bonus,
            g_iStartShowFrameReelIndex = (nearWin, bonus) switch
            {
                (not NearWin.Never, not EBonusGameState.Non) => ReelAfterTwo(icons, Board.BONUS_INDEX),
                (NearWin.BonusOrFreeGames, _) => ReelAfterTwo(icons, Board.FreeGame_INDEX),
                _ => RoundData.NoReel,
            },
        };
    }

    /// <summary>The first reel that may bring the third of an icon.</summary>
    private static int ReelAfterTwo(int[] icons, int icon) =>
        Board.Shape.Form.Awaiting(Array.ConvertAll(icons, it => it == icon), Board.IconsForFeature) is [var first, ..]
            ? first
            : RoundData.NoReel;
}
