using Games.Kit;

namespace Game50;

/// <summary>
/// A spin of the respin game. A warrior fills the first reel. Each of his icons that wins on a line is locked, and the other
/// cells spin again as long as new ones are locked; then the next warrior comes.
/// </summary>
public sealed class BonusData
{
    private static readonly int[] FirstReel = PayLines.BonusForm.Reels[0];
    private static readonly int CellCount = PayLines.BonusForm.Count;

    private BonusData(int[] icons, BonusData? before, long unit)
    {
        m_Icons = icons;
        m_LineDataList = Array.FindAll(
            PayLines.BonusLines.Find(icons),
            line => icons[line.g_iListLinePosition[1]] == m_iLockIcon
        );
        m_iScore = PayLines.ScoreOf(m_LineDataList, unit);
        var won = LineData.CellsOf(m_LineDataList, CellCount);
        m_bIsLock = [.. icons.Select((icon, cell) => cell < FirstReel.Length || (won[cell] && icon == m_iLockIcon))];
        m_iLockCount = m_bIsLock.Count(isLocked => isLocked) - FirstReel.Length;
        m_iNewLockCount = m_iLockCount - (before?.m_iLockCount ?? 0);
    }

    public int[] m_Icons { get; }

    /// <summary>The warrior of this round.</summary>
    public int m_iLockIcon => m_Icons[0];

    public LineData[] m_LineDataList { get; }

    public long m_iScore { get; }

    /// <summary>The first reel always is.</summary>
    public bool[] m_bIsLock { get; }

    /// <summary>Without the first reel.</summary>
    public int m_iLockCount { get; }

    /// <summary>Those that this spin has locked, less those that it has lost: a wild may spin away again.</summary>
    public int m_iNewLockCount { get; }

    /// <summary>The next spin, if there is one, belongs to another warrior.</summary>
    public bool EndsRound => m_iNewLockCount <= 0 || m_iLockCount == CellCount - FirstReel.Length;

    /// <summary>Plays round after round until a warrior's first spin wins nothing.</summary>
    /// <param name="icons">For each round its warrior, asked for as cell 0; then the cells that spin.</param>
    /// <param name="unit">A hundredth of the total bet.</param>
    /// <exception cref="FormatException">The icons end within a spin, or name somebody who is no warrior.</exception>
    public static BonusData[] Play(Supply<int> icons, long unit)
    {
        List<BonusData> spins = [];
        while (spins is not [.., { m_LineDataList: [] }])
        {
            var before = spins is [.., { EndsRound: false } last] ? last : null;
            var warrior = before?.m_iLockIcon ?? 0;
            if (before == null && !icons.TryNext(out warrior))
                break;
            var board = Enumerable.Repeat(warrior, CellCount).ToArray();
            int[] open =
            [
                .. Enumerable.Range(0, CellCount).Skip(FirstReel.Length).Where(cell => before?.m_bIsLock[cell] != true),
            ];
            // the half byte that fills up a message is no spin
            if (!icons.TryNext(out board[open[0]], open[0]))
                break;
            if (warrior > GameData.NINICON)
                throw new FormatException($"Icon {warrior} is no warrior");
            foreach (var cell in open.Skip(1))
                board[cell] = icons.Next(cell);
            spins.Add(new(board, before, unit));
        }
        return [.. spins];
    }
}
