using Engine;
using static TwinWindows.TwinBoard;

namespace TwinWindows;

/// <summary>
/// A reel on which the two characters pass as pictures of its whole height. In the right window equal icons come in runs.
/// A stop always brings three reels' length of new cells: fillers, then the targets.
/// </summary>
public sealed class CBarUnit : Public.CBarUnit
{
    private const int RunLength = 3;

    /// <summary>The part that the next cell gets; 0 while no picture is coming in.</summary>
    private int m_iLineIndex;

    /// <summary>The fillers still to come.</summary>
    private int m_iStopFlag;

    /// <summary>The length of the run at the top.</summary>
    private int m_iRandCount;

    /// <summary>What it will show, from the top.</summary>
    private int[] shown = [];

    // set by the scene

    public TwinRules Rules { get; set; } = null!;

    /// <summary>From the left of its window.</summary>
    public int Number { get; set; }

    public bool m_bRight { get; set; }

    /// <summary>Spins with the bonus icon in place of the free icon.</summary>
    public bool m_bNoFree { get; set; }

    /// <summary>Spins with neither of the two.</summary>
    public bool m_bFreeMode { get; set; }

    /// <summary>On the left it will be full of wilds; on the right it spins until the wild column stops it.</summary>
    public bool m_bAllWild { get; set; }

    public Signal Rested { get; } = new();

    public CSlotUnit UnitAt(int row) => (CSlotUnit)m_listSlotUnit[getIndex(row)];

    /// <summary>A character at the bottom is lengthened downwards, so that its whole picture comes down the reel.</summary>
    public void SetTarget(int[] targets)
    {
        var run = CharactersAtBottom(shown = targets);
        m_aryiTarget = run == 0 ? targets : [.. targets, .. Enumerable.Repeat(targets[^1], m_iUnitConut - run)];
    }

    /// <summary>Shows the targets at once.</summary>
    public void AssignTarget()
    {
        (m_aryiTarget, m_iEndCount, m_iLineIndex) = (shown, 0, 0);
        UnitAt(m_iUnitConut).setIcon(FirstPlainIcon);
        var row = m_iUnitConut - 1;
        if (CharactersAtBottom(shown) is > 0 and var run)
        {
            (m_iLineIndex, m_iEndCount) = (m_iUnitConut - run, 1);
            ShowPart(row--, CSlotUnit.FirstPartOf(shown[^1]) + m_iLineIndex);
        }
        for (; row >= 0; row--)
            PlaceTarget(row);
        fixPositioning();
    }

    public override void setRun(int[]? targets)
    {
        (m_iAutoStopTick, m_bAllWild, m_iRandCount) = (-1, false, 0);
        var top = UnitAt(0).getIconIndex();
        while (m_bRight && top < FirstScatter && m_iRandCount < RunLength && IconAt(m_iRandCount) == top)
            m_iRandCount++;
        base.setRun(targets);
    }

    public override void setStop()
    {
        m_iStopFlag = 3 * m_iUnitConut - m_aryiTarget.Length;
        base.setStop();
    }

    public override int getRandomPic()
    {
        if (m_bFreeMode || (m_bRight && m_bAllWild))
            return Maths.RandomInt(0, FirstScatter);
        var icon = Maths.RandomInt(0, m_bNoFree ? IconCount - 1 : IconCount);
        return m_bNoFree && icon == Rules.Free ? Rules.Bonus : icon;
    }

    public override void changeIcon(int position, bool end)
    {
        if (end && m_iStopFlag == 0)
        {
            PlaceTarget(position);
            return;
        }
        if (end)
            PlaceFiller(position);
        else
            PlaceRandom(position);
        if (!m_bRight && !UnitAt(position).IsPart)
            UnitAt(position).Blur();
    }

    public override void fixPositioning()
    {
        base.fixPositioning();
        for (var row = 0; row <= m_iUnitConut; row++)
            UnitAt(row).setEnable(!UnitAt(row).IsPart || row == m_iUnitConut || IconAt(row + 1) != IconAt(row) - 1);
    }

    public override void onFinish()
    {
        if (m_bRight && m_bAllWild)
            AssignTarget();
        Rested.Call();
        base.onFinish();
    }

    private static int CharactersAtBottom(int[] icons) =>
        icons[^1] < FirstPlainIcon ? icons.Length - 1 - icons.AsSpan().LastIndexOfAnyExcept(icons[^1]) : 0;

    private int IconAt(int row) => UnitAt(row).getIconIndex();

    private void PlaceRandom(int row)
    {
        var icon = m_iLineIndex > 0 ? 0 : GetRandomPic(IconAt(row + 1));
        if (m_bRight && icon is >= FirstPlainIcon and < FirstScatter)
            m_iRandCount++;
        Place(row, icon);
    }

    private void PlaceFiller(int row)
    {
        var left = m_iStopFlag--;
        var mayStartPicture = m_bRight
            ? left >= m_iUnitConut + RunLength || left == m_iUnitConut
            : left >= m_iUnitConut;
        if (m_iLineIndex == 0 && m_iRandCount > 0)
        {
            UnitAt(row).setIcon(IconAt(row + 1));
            if (++m_iRandCount >= RunLength && left >= RunLength)
                m_iRandCount = 0;
        }
        else if (m_iLineIndex > 0 || mayStartPicture)
        {
            PlaceRandom(row);
        }
        else
        {
            UnitAt(row).setIcon(GetRandomPicNoPeople());
            m_iRandCount = m_bRight ? 1 : 0;
        }
    }

    private void PlaceTarget(int row) => Place(row, m_aryiTarget[^++m_iEndCount]);

    /// <summary>A picture that has begun goes on, whatever the icon.</summary>
    private void Place(int row, int icon)
    {
        if (m_iLineIndex > 0)
            ShowPart(row, IconAt(row + 1) + 1);
        else if (icon < FirstPlainIcon)
            ShowPart(row, CSlotUnit.FirstPartOf(icon));
        else
            UnitAt(row).setIcon(icon);
    }

    private void ShowPart(int row, int value)
    {
        UnitAt(row).SetLineIcon(value);
        m_iLineIndex = (m_iLineIndex + 1) % m_iUnitConut;
    }

    private int GetRandomPicNoPeople()
    {
        var end = m_bNoFree ? IconCount - 1 : IconCount;
        return Maths.RandomInt(FirstPlainIcon, m_bFreeMode ? FirstScatter : end);
    }

    /// <summary>A run that is long enough ends with a chance of about one half.</summary>
    private int GetRandomPic(int below)
    {
        if (m_iRandCount > 0 && (m_iRandCount < RunLength || Maths.RandomInt(0, 2) == 0))
            return below;
        var icon = getRandomPic();
        if (icon != below)
            m_iRandCount = 0;
        return icon;
    }
}
