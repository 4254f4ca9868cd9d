using Games.Kit;

namespace Game222;

/// <summary>One board and what it wins.</summary>
/// <param name="g_iArrIcons">Row by row.</param>
/// <param name="g_lScore">Of its lines.</param>
/// <param name="g_lFGGetScore">For winning the free games.</param>
public sealed record BoardData(int[] g_iArrIcons, LineData[] g_listLineData, long g_lScore, long g_lFGGetScore)
{
    public bool[] g_bArrAnimatingStatus => LineData.CellsOf(g_listLineData, g_iArrIcons.Length);

    public bool[] g_bFreeGameIconLocations => Array.ConvertAll(g_iArrIcons, icon => icon == GameData.FreeGame_INDEX);

    public bool[] g_bBonusIconLocations => Array.ConvertAll(g_iArrIcons, icon => icon == GameData.BONUS_INDEX);

    public int g_iBonusIconCount => g_iArrIcons.AsSpan().Count(GameData.BONUS_INDEX);

    public int[] LineIndexes => Array.ConvertAll(g_listLineData, line => line.g_iLineIndex);

    public bool HasWild(LineData line) =>
        line.g_iListLinePosition.Any(cell => g_iArrIcons[cell] == GameData.Wild_Index);

    public int[] Column(int reel) => [.. g_iArrIcons.Where((_, cell) => cell % GameData.Width == reel)];
}

/// <summary>The boards of one turn of the reels: one in the paid spin, two to four in a free game.</summary>
public sealed record RoundData(BoardData[] g_listBoardDatas)
{
    public long TotalScore => g_listBoardDatas.Sum(board => board.g_lScore);

    public long FGScore => g_listBoardDatas.Sum(board => board.g_lFGGetScore);

    public int GetBonusIconCount => g_listBoardDatas.Sum(board => board.g_iBonusIconCount);

    public bool HasWildIcon => g_listBoardDatas.Any(board => board.g_listLineData.Any(board.HasWild));

    public bool HasFreeGameIcon(int reel) =>
        g_listBoardDatas.Any(board => board.Column(reel).Contains(GameData.FreeGame_INDEX));
}

/// <summary>All that a bet brings.</summary>
/// <param name="g_listRoundData">The paid spin, then the free games.</param>
/// <param name="g_listBonusData">The coins of each reward, up to the highest one that the server has named.</param>
public sealed record Gamedata(
    long? Win,
    RoundData[] g_listRoundData,
    int[] g_listBonusData,
    int g_iBounsIconCount,
    long g_lBonusTotalScore
) : RoundResult(Win)
{
    /// <summary>After the round. None in a resumed round, until the server tells it.</summary>
    public long? playerMoney { get; init; }

    /// <summary>Where a resumed round goes on.</summary>
    public InitialStartGameType startType { get; init; }

    /// <summary>Of a resumed round: it stands in the panel from the start.</summary>
    public long g_lFirstRoundScore { get; init; }

    public BoardData FirstBoard => g_listRoundData[0].g_listBoardDatas[0];

    public bool g_hasFreeGame => GameData.WinsFreeGames(FirstBoard.g_iArrIcons);

    public long g_lFreeGameTotalScore => g_listRoundData.Skip(1).Sum(round => round.TotalScore);

    /// <summary>The first reel that could bring the third free-game icon; -1 if none could.</summary>
    public int startShowReadyBoxIndex
    {
        get
        {
            for (
                int reel = 0, icons = 0;
                reel < GameData.Width;
                icons += FirstBoard.Column(reel++).AsSpan().Count(GameData.FreeGame_INDEX)
            )
                if (icons >= GameData.FreeGameInCount - 1)
                    return reel;
            return -1;
        }
    }
}

public enum InitialStartGameType
{
    Normal,
    FG,
    BG,
    Both,
}
