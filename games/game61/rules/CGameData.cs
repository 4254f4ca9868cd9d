using Engine;
using Games.Kit;
using static Game61.Rules;

namespace Game61;

/// <summary>As the dice and the blocks of a result are numbered.</summary>
public enum Feature
{
    Bonus,
    Free,
    SuperWild,
}

public enum enuGameType
{
    Normal,
    Free,
    SuperWild,
}

public readonly record struct SDiceData(Feature GameType, int DiceNumber);

/// <summary>All that one bet has brought. Its win is the client's own count: the server's is not read.</summary>
/// <param name="m_NormalData">Counted with the thrown wilds, but showing the symbols under them.</param>
/// <param name="m_listWildIndex">The cells on which the gods throw wilds, in ascending order.</param>
public sealed record CGameData(long m_lWinMoney, NormalGameData m_NormalData, int[] m_listWildIndex)
    : RoundResult(m_lWinMoney)
{
    /// <summary>None in a round without the dice show.</summary>
    public SDiceData[] m_listDiceData { get; init; } = [];

    public CBonusData? m_BonusData { get; init; }

    public IReadOnlyList<FreeGameData> m_listFreeGames { get; init; } = [];

    public IReadOnlyList<SuperWildData> m_listSWGames { get; init; } = [];

    public bool m_bDice => m_listDiceData.Length > 0;

    /// <summary>The cell of each board's first die, or -1.</summary>
    public int[] m_listDiceIndex => DiceCells(m_NormalData.Icons);

    /// <summary>Logs what the 40 lines of one board of 20 symbols pay in a normal spin, times the base bet.</summary>
    public static void Test(int[] board)
    {
        int[] icons = [.. board, .. Enumerable.Repeat(DICE_ICON, Cells - BoardCells)];
        Log.Info($"The first board pays {Count(enuGameType.Normal, icons, baseBet: 1).IWinMoney}");
    }

    /// <summary>The faces from left to right; 1 for a feature without a die.</summary>
    public int[] GetDiceArray() =>
        Array.ConvertAll(
            [Feature.SuperWild, Feature.Bonus, Feature.Free],
            feature => m_listDiceData.LastOrDefault(die => die.GameType == feature, new(feature, 1)).DiceNumber
        );

    /// <summary>A god's symbols on his own board throw the wilds of the next board, in order. One without a symbol has -1.</summary>
    public (int From, int To)[] ThrowsOf(int god)
    {
        var throwers = CellsOf(god).Where(cell => m_NormalData.Icons[cell] == god).ToArray();
        var targets = m_listWildIndex.Where(cell => cell / BoardCells == (god + 1) % Boards);
        return [.. targets.Select((cell, k) => (k < throwers.Length ? throwers[k] : -1, cell))];
    }
}
