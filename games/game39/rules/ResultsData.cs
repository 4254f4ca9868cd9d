using Games.Kit;
using static Game39.Island;

namespace Game39;

/// <summary>What changes a board before its lines are read. At most one of them does.</summary>
public enum Feature
{
    None,
    Genius,
    Totem,
    TreeHouse,
}

/// <summary>Three cannons fire at three cells, each of which hides a multiple of the total bet.</summary>
/// <param name="allBoneRate">By cell; 0 on the special ones.</param>
/// <param name="selectboneRateIconIndex">The cells that are hit, in turn.</param>
public sealed record BoneData(int[] allBoneRate, int[] selectboneRateIconIndex)
{
    public int Rate => selectboneRateIconIndex.Sum(cell => allBoneRate[cell]);
}

/// <summary>
/// One spin, of the base game or a free one: its board, the features that change it, and perhaps a respin in which only
/// the settled cells stay.
/// </summary>
public sealed class ResultsData
{
    /// <summary>Below it stand the symbols that a tree house turns wild, the others of them belong to the totem.</summary>
    private const int FirstLesserSymbol = 3;

    /// <param name="board">As it stops.</param>
    /// <param name="geniusColumns">The columns that the genius turns wild.</param>
    /// <param name="totemTarget">What the totem turns the lesser symbols into; none without a totem.</param>
    public ResultsData(int[] board, int[]? geniusColumns = null, int? totemTarget = null, BoneData? bone = null)
    {
        (mainResult, changeSlotRow, targetIconIndex, Bone) = (board, geniusColumns ?? [], totemTarget, bone);
        int[] marked = [.. RegularCells.Where(cell => IsMarked(board[cell]))];
        (Feature, Changed) = (changeSlotRow, totemTarget, marked) switch
        {
            ({ Length: > 0 }, _, _) => (Feature.Genius, [.. changeSlotRow.SelectMany(column => rowData[column])]),
            (_, not null, { Length: > 0 }) => (Feature.Totem, marked),
            _ when board[9] == TreeHouse && board[10] == TreeHouse => (Feature.TreeHouse, marked),
            _ => (Feature.None, Array.Empty<int>()),
        };
        mainResultNew = [.. board];
        foreach (var cell in Changed)
            mainResultNew[cell] = NewIcon;
        reSpinResult = mainResultNew;
        Lines = JudgeLines.Find(reSpinResult);

        bool IsMarked(int icon) =>
            totemTarget == null ? icon < FirstLesserSymbol : icon is >= FirstLesserSymbol and < Wild;
    }

    public int[] mainResult { get; }

    /// <summary>After the feature.</summary>
    public int[] mainResultNew { get; }

    /// <summary>After the respin too: the board whose lines pay.</summary>
    public int[] reSpinResult { get; private set; }

    public Feature Feature { get; }

    public int[] changeSlotRow { get; }

    public int? targetIconIndex { get; }

    /// <summary>The cells that the feature changes, all into the same icon.</summary>
    public int[] Changed { get; }

    public int NewIcon => Feature == Feature.Totem ? targetIconIndex!.Value : Wild;

    public BoneData? Bone { get; }

    /// <summary>The icons that a respin brings, column by column; empty without one.</summary>
    public int[] Respin { get; private set; } = [];

    public LineData[] Lines { get; private set; }

    /// <summary>The cells that a respin leaves as they are: what the feature has changed, and what wins. A bonus icon never does.</summary>
    public bool[] isIconFinish
    {
        get
        {
            int[] judged = [.. mainResultNew.Select((icon, cell) => mainResult[cell] == Bonus ? Bonus : icon)];
            var settled = LineData.CellsOf(JudgeLines.Find(judged), Cells);
            foreach (var cell in Changed)
                settled[cell] |= mainResult[cell] != Bonus;
            return settled;
        }
    }

    public long WinOf(int totalBet) => BoneWinOf(totalBet) + JudgeLines.WinOf(Lines, totalBet);

    public long BoneWinOf(int totalBet) => (long)totalBet * (Bone?.Rate ?? 0);

    /// <param name="icons">One for each regular cell that is not settled.</param>
    public void SetReSpinData(int[] icons)
    {
        var settled = isIconFinish;
        (Respin, reSpinResult) = (icons, [.. mainResultNew]);
        foreach (var (cell, icon) in RegularCells.Where(cell => !settled[cell]).Zip(icons))
            reSpinResult[cell] = icon;
        Lines = JudgeLines.Find(reSpinResult);
    }
}
