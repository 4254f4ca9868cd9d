using Engine;
using static Game61.Rules;

namespace Game61;

/// <summary>One spin of the three boards.</summary>
/// <param name="Icons">What the reels stop on.</param>
/// <param name="ListLines">The paid lines of each board.</param>
public record NormalGameData(int[] Icons, List<SLineData>[] ListLines, long IWinMoney)
{
    private readonly List<int> covered = [];

    /// <summary>The cells of the paid lines, but for those under a tall or a great wild.</summary>
    public int[] PlayIcons =>
        [
            .. ListLines
                .SelectMany(
                    (lines, board) =>
                        lines
                            .SelectMany(line => m_LineMap[line.LineIndex].Take(line.LineCount))
                            .Select(cell => board * BoardCells + cell)
                )
                .Except(covered),
        ];

    public void TestLineLog()
    {
        Log.Info($"================WinMoney = {IWinMoney}");
        foreach (var (board, lines) in ListLines.Index())
        foreach (var line in lines)
            Log.Info($"==盤{board} 線{line.LineIndex + 1} {line.LineCount}連  Icon:{line.IconIndex}");
        Log.Info("=========================================");
    }

    /// <summary>The reel shows a plain symbol here, so that the wild which comes over it is a surprise.</summary>
    protected void Fill(int cell)
    {
        Icons[cell] = OnBoard(Maths.RandomInt(2, Slot_Count), cell / BoardCells);
        covered.Add(cell);
    }
}

/// <summary>A free spin: each run of wilds on a reel grows into one tall wild.</summary>
public sealed record FreeGameData : NormalGameData
{
    public FreeGameData(NormalGameData counted)
        : base(counted)
    {
        var earlyBoard = Maths.RandomInt(0, Boards);
        for (var reel = 0; reel < Boards * Reels; reel++)
        {
            var cells = Icons[(reel * Rows)..((reel + 1) * Rows)];
            var run = new SFreeIcon(
                cells.SkipWhile(icon => icon != WILD_ICON).TakeWhile(icon => icon == WILD_ICON).Count(),
                Array.IndexOf(cells, WILD_ICON)
            );
            if (run.Height < 2)
                continue;
            int? kept = reel / Reels == earlyBoard || run.Height < Rows ? Maths.RandomInt(0, run.Height) : null;
            foreach (var place in Enumerable.Range(0, run.Height).Where(place => place != kept))
                Fill(reel * Rows + run.Pos + place);
            (kept == null ? m_Free1x4s : m_FreeIcons)[reel] = run;
        }
    }

    /// <summary>By reel, 0 to 14: those that grow out of one wild as their reel stops.</summary>
    public Dictionary<int, SFreeIcon> m_FreeIcons { get; } = [];

    /// <summary>By reel: whole reels that turn wild out of nothing, after all have stopped.</summary>
    public Dictionary<int, SFreeIcon> m_Free1x4s { get; } = [];

    /// <param name="Pos">The row of its top cell.</param>
    public readonly record struct SFreeIcon(int Height, int Pos);
}

/// <summary>A super-wild spin: the square of wilds on a board is thrown there as one great peach.</summary>
public sealed record SuperWildData : NormalGameData
{
    private const int LastFirstCell = 14;

    public SuperWildData(NormalGameData counted)
        : base(counted)
    {
        for (var board = 0; board < Boards; board++)
        {
            var cells = Icons[(board * BoardCells)..((board + 1) * BoardCells)];
            var first = Array.IndexOf(cells, WILD_ICON);
            if (first < 0)
                continue;
            var size = 1;
            while (cells.ElementAtOrDefault(first + size * Rows) == WILD_ICON)
                size++;
            if (first > LastFirstCell || first % Rows + size > Rows)
            {
                Log.Warn($"SuperWild 位置異常:{first}");
                continue;
            }
            m_listSWs.Add(new(board, size, first));
            foreach (var cell in m_listSWs[^1].Cells)
                Fill(cell);
        }
    }

    public List<SSuperWild> m_listSWs { get; } = [];

    /// <param name="God">Its board.</param>
    /// <param name="Index">Its top left cell on that board.</param>
    public sealed record SSuperWild(int God, int Size, int Index)
    {
        public IEnumerable<int> Cells =>
            Enumerable.Range(0, Size * Size).Select(i => God * BoardCells + Index + i / Size * Rows + i % Size);
    }
}
