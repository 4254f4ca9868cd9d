using Games.Kit;

namespace Game44;

/// <summary>All that one bet has brought.</summary>
/// <param name="m_lServerPlayerMoney">After the round.</param>
/// <param name="m_MainGameDataList">The base spin, then the free spins.</param>
public sealed record GameData(long ServerWin, long m_lServerPlayerMoney, MainGameData[] m_MainGameDataList)
    : RoundResult(ServerWin);

/// <summary>One spin of both windows.</summary>
/// <param name="GameMoney">Before a free spin doubles it.</param>
public sealed record MainGameData(
    int[] IconsData,
    bool IsFreeGame,
    LineData[] m_LineData,
    FullBoard m_iFullType,
    int FreeGameNum,
    long GameMoney
)
{
    /// <summary>The spins of the hunt that this one opens.</summary>
    public BonusGameData[] m_BonusGameList { get; init; } = [];

    /// <summary>What the duel at the end of the hunt wins; 0 if it is lost.</summary>
    public long BonusOverWinMoney { get; init; }

    public long WinMoney => IsFreeGame ? 2 * GameMoney : GameMoney;

    /// <summary>All that the hunt has brought, with its duel.</summary>
    public long HuntMoney(int totalBet) => m_BonusGameList.Sum(spin => (long)spin.Times * totalBet) + BonusOverWinMoney;

    /// <summary>The wilds on the paying parts of the lines.</summary>
    public int[] Wilds =>
        [
            .. m_LineData
                .SelectMany(line => line.g_iListLinePosition)
                .Where(cell => IconsData[cell] == GameRules.WildIconIndex)
                .Distinct(),
        ];
}

/// <summary>A board of nothing but heroes, or nothing but the four relics, wins a prize of its own and no lines.</summary>
public enum FullBoard
{
    None,
    Heroes,
    Relics,
}

/// <summary>One spin of the hunt.</summary>
/// <param name="IconsData">Reel by reel; the outer reels hold nothing but talismans.</param>
/// <param name="m_aryLevelNum">For each of the eight jars, how often the number on it is doubled.</param>
public sealed record BonusGameData(int[] IconsData, int[] m_aryLevelNum)
{
    public BonusLine[] m_LineDataList { get; } = GameRules.FindBonusLines(IconsData);

    /// <summary>The demon kings that show up: two of them end the hunt.</summary>
    public int[] Kings =>
        [.. Enumerable.Range(0, IconsData.Length).Where(cell => IconsData[cell] == GameRules.BonusGameOverIndex)];

    /// <summary>Times the total bet: each jar pays its number for every line of its spirit.</summary>
    public int Times => m_LineDataList.Sum(line => GameRules.NumberOf(m_aryLevelNum[line.iLineIcon]));
}

/// <param name="iLineIcon">The spirit that is caught, and so its jar.</param>
public sealed record BonusLine(int LineIndex, int iLineIcon, int[] LineIconsIndexArray);
