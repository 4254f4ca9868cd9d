using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game03;

/// <summary>The nine cells. In a common spin they land one after the other, in a run of sevens or BARs by columns.</summary>
public sealed class FruitMachine
{
    /// <summary>What passes by: all but the blank, which a common spin still may land on.</summary>
    private static readonly int[] Common = [.. Enumerable.Range(Icon.Cherry, Icon.Flag)];
    private static readonly int[] Sevens = [Icon.FirstSeven, Icon.FirstSeven + 1, Icon.Blank];
    private static readonly int[] Bars = [Icon.FirstBar, Icon.FirstBar + 1, Icon.FirstBar + 2, Icon.Blank];

    private readonly SoundHolder sounds;
    private readonly GameSpeed_G03 speed;
    private readonly FruitUnit[] m_FruitUnits;
    private readonly int columns;
    private readonly float iconHeight;
    private int m_nReadyStopItem;

    public FruitMachine(SlotScene kit, SoundHolder sounds, GameSpeed_G03 speed)
    {
        (this.sounds, this.speed) = (sounds, speed);
        (columns, iconHeight) = (kit.Shape.Columns, kit.Shape.CellHeight);
        var rows = kit.AddRows();
        m_FruitUnits = [.. kit.Shape.Cells.Select((cell, number) => AddCell(kit, rows[number / columns], cell.X))];
    }

    public bool IsAtRest => Array.TrueForAll(m_FruitUnits, cell => cell.IsAtRest);

    public void ForceArrange(int[] icons)
    {
        foreach (var (cell, icon) in m_FruitUnits.Zip(icons))
            cell.Show(icon);
    }

    /// <summary>The cells run until they get their board.</summary>
    public void SetBarCommonStart() => Start(Common);

    /// <returns>The frames until the last cell lands, more or less.</returns>
    public int SetBarCommonResult(int[] icons, bool isTurbo)
    {
        var count = RunCounts(isTurbo);
        foreach (var (number, cell) in m_FruitUnits.Index())
            cell.SetResult(icons[number], count + speed.g_iFruitMachine_StopGap * number);
        return FramesOf(count + speed.g_iFruitMachine_StopGap * (m_FruitUnits.Length - 1));
    }

    /// <summary>Only sevens or only BARs pass by. Each column is heard once, if it has not only blanks.</summary>
    /// <returns>As <see cref="SetBarCommonResult"/>.</returns>
    public int StartRun(RunType run, int[] icons, bool isTurbo)
    {
        Start(run == RunType.Sevens ? Sevens : Bars);
        var (count, heard) = (RunCounts(isTurbo), new bool[columns]);
        foreach (var (number, cell) in m_FruitUnits.Index())
        {
            var column = number % columns;
            var isHeard = icons[number] != Icon.Blank && !heard[column];
            heard[column] |= isHeard;
            cell.SetResult(icons[number], count + speed.g_iFruitMachine_StopGap * (column + 1), isHeard);
        }
        return FramesOf(count + speed.g_iFruitMachine_StopGap * columns);
    }

    public void StopAll()
    {
        sounds.PlaySound("ngAutoStop");
        foreach (var cell in m_FruitUnits)
            cell.Stop();
    }

    /// <summary>Nothing has come to land on: the cells stop where they last stood.</summary>
    public IEnumerator StopWithoutResult()
    {
        foreach (var cell in m_FruitUnits)
            cell.SetResult(cell.Icon, 1);
        return UntilAtRest();
    }

    public IEnumerator UntilAtRest() => Wait.While(() => !IsAtRest);

    public void HideBigXLogoIcon()
    {
        foreach (var cell in MissionObj.BigX)
            m_FruitUnits[cell].IsShown = false;
    }

    public void ShowIcons()
    {
        foreach (var cell in m_FruitUnits)
            cell.IsShown = true;
    }

    private void Start(int[] strip)
    {
        m_nReadyStopItem = 0;
        sounds.PlaySound("ngRolling", loop: true);
        foreach (var cell in m_FruitUnits)
            cell.StartRun(strip);
    }

    private int RunCounts(bool isTurbo) =>
        isTurbo ? speed.g_iFruitMachine_TurboRunCounts : speed.g_iFruitMachine_BasicRunCounts;

    /// <summary>In a pass both icons run through.</summary>
    private int FramesOf(int passes) =>
        (int)(passes * 2 * iconHeight / (speed.g_fFruitUnit_MaxSpeed * speed.g_fFruitUnit_MoveDistance));

    private FruitUnit AddCell(SlotScene kit, Node row, float x)
    {
        var node = row.AddNode("Cell", x);
        var (next, current) = (kit.BuildCell(), kit.BuildCell());
        (next.Parent, current.Parent) = (node, node);
        return node.Add<FruitUnit>(cell =>
        {
            (cell.m_Current, cell.m_Next) = (current.Need<Sprite>(), next.Need<Sprite>());
            (cell.m_fIconHeight, cell.Speed) = (iconHeight, speed);
            cell.Landing.Add(onBarReadyStop);
        });
    }

    private void onBarReadyStop(bool isHeard)
    {
        if (isHeard)
            sounds.PlaySound("ngAutoStop");
        if (++m_nReadyStopItem == m_FruitUnits.Length)
            sounds.StopSound("ngRolling");
    }
}
