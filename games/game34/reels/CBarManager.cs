using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Jux;

namespace Game34;

/// <summary>The six reels: from short to long, or mirrored for the bonus rounds.</summary>
public sealed class CBarManager : Public.CBarManager
{
    private GameSpeed_G34 speed = null!;
    private BoardShape shape = null!;
    private int[] shown = new int[Board.Cells];

    public CBarUnit[] Reels { get; private set; } = [];

    public bool IsRun => Array.Exists(Reels, reel => reel.isRun());

    public static CBarManager Create(SlotScene kit, GameSpeed_G34 speed, SoundHolder sounds) =>
        kit.Board.Add<CBarManager>(manager =>
        {
            (manager.speed, manager.shape, manager.m_atlas) = (speed, kit.Shape, kit.Art);
            manager.Reels = [.. Enumerable.Range(0, Board.Reels).Select(number => CBarUnit.Create(kit, number))];
            manager.m_listBarUnit = [.. manager.Reels];
            foreach (var reel in manager.Reels)
                reel.m_funOnStop.Add(() => sounds.PlaySound("reel_stop"));
            manager.Mirror(0);
        });

    /// <param name="share">0 is the base layout and 1 that of the bonus; in between the lanterns change sides.</param>
    public void Mirror(float share)
    {
        foreach (var (number, reel) in Reels.Index())
        {
            reel.Lantern.LocalPosition = new(
                (number - (Board.Reels - 1) / 2f) * shape.CellWidth * (1 - 2 * share),
                0,
                0
            );
            reel.IsBonus = share == 1;
        }
    }

    /// <summary>The middle of a cell, as the board is laid out now.</summary>
    public Vector3 PlaceOf(int cell)
    {
        var reel = Reels[Board.ReelOf(cell)];
        return reel.Lantern.LocalPosition with
        {
            Y = ((reel.m_iUnitConut - 1) / 2f - Board.RowOf(cell)) * shape.CellHeight,
        };
    }

    public void ResetAssign(int[] icons)
    {
        shown = icons;
        foreach (var (cell, icon) in icons.Index())
            UnitAt(cell).setIcon(icon);
    }

    /// <summary>Candles burn in the empty lanterns, or there are symbols in them again.</summary>
    public void LightCandles(bool areLit) => Array.ForEach(Reels, reel => reel.IsLit = areLit);

    public void SetSlotEnabled(int cell, bool isShown) => UnitAt(cell).setEnable(isShown);

    /// <summary>Starts the reels that rest; they run until they get their targets.</summary>
    public void Play()
    {
        foreach (var reel in Reels)
        {
            reel.setGameSpeed(speed.g_fCBarMachine_BarMgrL_RunSpeed, speed.g_fCBarMachine_BarMgrL_SpeedUp);
            reel.m_iAutoStopTick = -1;
        }
        play(type: 1, null);
    }

    /// <summary>The reels stop from left to right, in either layout.</summary>
    public void SetResult(int[] icons)
    {
        Play();
        play(type: 1, shown = icons);
        foreach (var (number, reel) in Reels.Index())
            reel.m_iAutoStopTick =
                (reel.IsBonus ? 150 - 15 * number : 75 + 10 * number) / speed.g_iCBarManagerSpeedRatio;
    }

    public void EnableStopButtons() => Array.ForEach(Reels, reel => reel.EnableStopButton());

    /// <summary>Stops all reels, unless they have yet to get their targets.</summary>
    public void StopIfKnown()
    {
        if (m_bTargetFlag)
            allStop();
    }

    public IEnumerator StopAsBefore()
    {
        SetResult(shown);
        allStop();
        return Wait.While(() => IsRun);
    }

    private SlotUnit UnitAt(int cell) => Reels[Board.ReelOf(cell)].UnitAt(Board.RowOf(cell));
}
