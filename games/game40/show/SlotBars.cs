/*
 * Wraps the reel manager so that the rest of the game can address symbols by cell, counted row by
 * row. Start locks the burning reels and rolls the others towards their targets, and Stop halts
 * them from left to right and waits until they rest. Each reel reports its stop to Land, which
 * ends the rolling sound after the last one. The win display and the wheel hold the same object,
 * so an icon that one of them changes is changed for all.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game40;

/// <summary>The five reels. They start when their targets are known; those that are full of fire stand still.</summary>
public sealed class SlotBars
{
    /// <summary>Frames between the stops of two neighbouring reels.</summary>
    private const int m_iInterval = 5;

    private const string SpinSound = "reel";

    private readonly SoundHolder sounds;
    private readonly CBarManager reels;
    /// <summary>
    /// Reels that have yet to land in this spin; Start sets it and Land counts it down.
    /// </summary>
    private int running;

    public SlotBars(SlotScene kit, GameSpeed_G40 speed, SoundHolder sounds)
    {
        this.sounds = sounds;
        // The names are listed from icon 0 to the wild, so that an icon's number is its index.
        reels = kit
            .Reels.AddNode("Bars")
            .Add<CBarManager>(it =>
                (it.m_atlas, it.m_arySName, it.m_listBarUnit) = (
                    kit.Art,
                    [.. Enumerable.Range(0, GameData.Wild + 1).Select(SymbolNames.Of)],
                    [.. Enumerable.Range(0, GameData.Reels).Select(reel => AddReel(it.Node, kit.Shape, reel))]
                )
            );
        reels.setGameSpeedAndUseReboundEffect(
            speed.g_fSlotBar_RollMaxSpeed,
            speed.g_fSlotBar_RollAddSpeed,
            speed.g_bSlotBar_IsReboundEffect,
            0,
            0
        );
    }

    public Sprite this[int cell] => UnitAt(cell).Node.Need<Sprite>();

    public void Show(int[] icons)
    {
        foreach (var (cell, icon) in icons.Index())
            SetIcon(cell, icon);
    }

    public void SetIcon(int cell, int icon) => UnitAt(cell).setIcon(icon);

    public int IconAt(int cell) => UnitAt(cell).getIconIndex();

    /// <summary>Any symbol that pays.</summary>
    public void SetRandom(int cell) => SetIcon(cell, Maths.RandomInt(0, GameData.BonusIcon));

    public void SetAlpha(float alpha)
    {
        // Goes by cell, so it reaches only the 15 symbols on the board.
        for (var cell = 0; cell < GameData.Cells; cell++)
            this[cell].Alpha = alpha;
    }

    public void Start(int[] icons, bool[] lit)
    {
        // The locks must be set before play, which starts the reels.
        foreach (var (reel, bar) in reels.m_listBarUnit.Index())
            bar.IsLocked = lit[reel];
        running = lit.Count(isLit => !isLit);
        // With all five reels on fire none would land to end the loop, so it isn't started.
        if (running > 0)
            sounds.PlaySound(SpinSound, loop: true);
        // The manager takes the targets reel by reel, while the board counts row by row, so they
        // are sent as cells 0, 5, 10, then 1, 6, 11 and so on.
        reels.play(
            1,
            [
                .. from reel in Enumerable.Range(0, GameData.Reels)
                from row in Enumerable.Range(0, GameData.Rows)
                select icons[row * GameData.Reels + reel],
            ]
        );
    }

    /// <summary>Ends when all reels rest, and after so many frames at least.</summary>
    public IEnumerator Stop(int least)
    {
        for (var frame = 1; frame <= least || reels.m_listBarUnit.Exists(reel => reel.isRun()); frame++)
        {
            // Reel 0 is told to stop at frame 5 and reel 4 at frame 25. A smaller minimum doesn't
            // cut this short, since a reel that still runs keeps the loop going.
            if (frame % m_iInterval == 0 && frame / m_iInterval <= GameData.Reels)
                reels.stopLine(frame / m_iInterval - 1);
            yield return null;
        }
    }

    /// <summary>Only the last reel is heard.</summary>
    private void Land()
    {
        if (--running > 0)
            return;
        sounds.StopSound(SpinSound);
        sounds.PlaySound("reel_stop");
    }

    private CSlotUnit UnitAt(int cell)
    {
        // Cell 7 is row 1 of reel 2. The row goes through getIndex, because the place of a unit in
        // the list need not be its row on the board.
        var reel = reels.m_listBarUnit[cell % GameData.Reels];
        return reel.m_listSlotUnit[reel.getIndex(cell / GameData.Reels)];
    }

    private CBarUnit AddReel(Node parent, BoardShape shape, int reel) =>
        parent
            .AddNode("Reel", shape.Cells[reel].X, shape.Cells[reel].Y)
            .Add<CBarUnit>(bar =>
            {
                (bar.m_iUnitConut, bar.m_iWidth, bar.m_iHeight) = (GameData.Rows, 132, (int)shape.CellHeight);
                (bar.m_fSlowDown, bar.m_fPowerDown, bar.m_rollStopSetting) = (0.7f, 0.8f, RollStopSetting.Heavy);
                // The sprite and the slot unit share one node, on which the indexer relies when it
                // looks for the sprite.
                bar.m_prefabsSlotUnit = new(() => new Node("Cell").Add<Sprite>().Node.Add<CSlotUnit>().Node);
                bar.m_funOnStop.Add(Land);
            });
}
