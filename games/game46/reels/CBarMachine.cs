using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using Public;
using static Game46.CDataMgr;

namespace Game46;

/// <summary>Both windows as one machine.</summary>
public sealed class CBarMachine
{
    private const string SpinSound = "reel";
    private const int SpinSoundLingers = 5;

    private readonly SoundHolder sounds;
    private readonly GameSpeed_G46 m_juxGameSpeed;
    private readonly CBarManager m_BarMgrL;
    private readonly CBarManager m_BarMgrR;
    private int m_iSlotStopCount;
    private bool m_bStopSound;

    public CBarMachine(SlotScene kit, SoundHolder sounds, GameSpeed_G46 speed)
    {
        (this.sounds, m_juxGameSpeed) = (sounds, speed);
        m_BarMgrL = AddWindow(kit, Window.Left, speed.g_fCBarMachine_BarMgrL_RunSpeed);
        m_BarMgrR = AddWindow(kit, Window.Right, speed.g_fCBarMachine_BarMgrR_RunSpeed);
    }

    /// <summary>A left reel has come to rest full of wilds; the right one of its number spins until it is stopped hard.</summary>
    public Signal<int> WildColumnLanded { get; } = new();

    /// <summary>The reels spin without free and bonus icons. The game leaves it off, also in its free games.</summary>
    public bool m_bFreeMode
    {
        get => All.First().m_bFreeMode;
        set
        {
            foreach (var reel in All)
                reel.m_bFreeMode = value;
        }
    }

    private IEnumerable<CBarUnit> All => m_BarMgrL.m_listBarUnit.Concat(m_BarMgrR.m_listBarUnit).Cast<CBarUnit>();

    public CBarUnit Reel(Window window, int reel) =>
        (CBarUnit)(window.IsRight ? m_BarMgrR : m_BarMgrL).m_listBarUnit[reel];

    public CSlotUnit GetSlotUnit(int cell)
    {
        var (window, reel, row) = Window.Find(cell);
        return Reel(window, reel).UnitAt(row);
    }

    public void Play()
    {
        (m_iSlotStopCount, m_bStopSound) = (0, true);
        m_BarMgrR.CancelLater();
        sounds.StopSound("expand");
        sounds.StopSound(SpinSound);
        sounds.PlaySound(SpinSound, loop: true);
        m_BarMgrL.play(1, null);
        m_BarMgrR.play(1, null);
    }

    /// <summary>Shows a board without spinning.</summary>
    public void AssignTarget(int[] icons)
    {
        SetTarget(icons);
        foreach (var reel in All)
            reel.AssignTarget();
    }

    /// <summary>Ends when both windows rest.</summary>
    public IEnumerator StopOn(int[] icons)
    {
        SetTarget(icons);
        for (var i = 0; i < Reels; i++)
        {
            var (left, right) = (Reel(Window.Left, i), Reel(Window.Right, i));
            left.m_bAllWild = right.m_bAllWild = !icons.AsSpan(i * LeftRows, LeftRows).ContainsAnyExcept(INT_WILD_ICON);
            left.m_iAutoStopTick =
                m_juxGameSpeed.g_iGame46Main_StopSlotBarTick + i * m_juxGameSpeed.g_iCBarMachine_BarIntervalBarStopTick;
            if (right.m_bAllWild)
                CheckSlotMusicStop();
            else
                right.m_iAutoStopTick = left.m_iAutoStopTick + m_juxGameSpeed.g_iCBarMachine_BarMgrR_DelayStopTick;
        }
        return Wait.While(() => All.Any(reel => reel.isRun()));
    }

    /// <summary>Every reel begins to stop now.</summary>
    public void Stop()
    {
        m_BarMgrL.allStop();
        m_BarMgrR.allStop();
    }

    /// <summary>Each window stops as a whole, the right one first.</summary>
    public void SetStop(int tick)
    {
        foreach (var reel in All)
            reel.m_iAutoStopTick = reel.m_bRight ? tick : tick + 15;
    }

    /// <summary>Sounds only at the first call of a spin.</summary>
    public void PlayStopSoundByOnce()
    {
        if (m_bStopSound)
            sounds.PlaySound("reel_stop");
        m_bStopSound = false;
    }

    private void SetTarget(int[] icons)
    {
        var from = 0;
        foreach (var reel in All)
            reel.SetTarget(icons[from..(from += reel.m_iUnitConut)]);
    }

    private void CheckSlotMusicStop()
    {
        if (++m_iSlotStopCount < 2 * Reels)
            return;
        m_BarMgrR.CancelLater();
        m_BarMgrR.Later(SpinSoundLingers * Time.Delta, () => sounds.StopSound(SpinSound));
    }

    private CBarManager AddWindow(SlotScene kit, Window window, float runSpeed)
    {
        var layer = new Node("Window") { LocalPosition = new(window.Middle, 0) };
        layer.Add<Panel>(clip =>
            (clip.Depth, clip.Clipping, clip.BaseClip) = (2, Clipping.Soft, Rect.Around(default, window.Size))
        );
        var scaled = layer.AddNode("Reels");
        scaled.LocalScale = new(window.Scale, window.Scale, 1);
        var reels = scaled.Add<CBarManager>(it =>
            (it.m_atlas, it.m_listBarUnit) = (
                kit.Art,
                [.. Enumerable.Range(0, Reels).Select(reel => AddReel(scaled, window, reel))]
            )
        );
        var speedUp = m_juxGameSpeed.g_fCBarMachine_SpeedUp;
        reels.setGameSpeedAndUseReboundEffect(runSpeed, speedUp, m_juxGameSpeed.g_bCBarMachine_UseReboundEffect, 0, 0);
        layer.Parent = kit.Board;
        return reels;
    }

    private CBarUnit AddReel(Node parent, Window window, int number)
    {
        var top = window.UnitsOf(number, 0);
        var node = parent.AddNode("Reel", top.X, top.Y);
        // the wild column fades the whole reel by it
        node.Add<Sprite>();
        return node.Add<CBarUnit>(reel =>
        {
            (reel.m_iUnitConut, reel.m_iHeight) = (window.Units.Rows, (int)window.Units.CellHeight);
            (reel.m_bRight, reel.m_bNoFree) = (window.IsRight, number % 2 == 1);
            reel.m_rollStopSetting = RollStopSetting.Heavy;
            reel.m_prefabsSlotUnit = new(() => new Node("Slot").Add<CSlotUnit>(cell => cell.Window = window).Node);
            reel.m_funOnStop.Add(() =>
            {
                sounds.PlaySound("reel_stop");
                CheckSlotMusicStop();
            });
            reel.Rested.Add(() =>
            {
                if (window.IsRight || !reel.m_bAllWild)
                    return;
                sounds.PlaySound("expand");
                WildColumnLanded.Call(number);
            });
        });
    }
}
