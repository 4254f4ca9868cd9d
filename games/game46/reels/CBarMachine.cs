/*
 * Spins the reels of both windows together and decides when each one stops and when the looping
 * reel sound ends. Play starts a spin, StopOn then gives it icons and stop times, and Stop or
 * SetStop can change when the reels halt. Stopping reels of both windows are counted in
 * m_iSlotStopCount. A left column full of wilds is announced through WildColumnLanded, and StopOn
 * goes on waiting until the right reel has been stopped too.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using TwinWindows;
using static Game46.CDataMgr;
using static TwinWindows.TwinBoard;

namespace Game46;

/// <summary>Both windows as one machine.</summary>
public sealed class CBarMachine
{
    private const string SpinSound = "reel";
    private const int SpinSoundLingers = 5;

    private readonly SoundHolder sounds;
    private readonly GameSpeed_G46 m_juxGameSpeed;
    private int m_iSlotStopCount;
    private bool m_bStopSound;

    public CBarMachine(SlotScene kit, SoundHolder sounds, GameSpeed_G46 speed)
    {
        (this.sounds, m_juxGameSpeed) = (sounds, speed);
        Reels = new(kit, CDataMgr.Rules, Scene.Windows);
        SetSpeed(Reels.Left, speed.g_fCBarMachine_BarMgrL_RunSpeed);
        SetSpeed(Reels.Right, speed.g_fCBarMachine_BarMgrR_RunSpeed);
        Reels.Stopping.Add(_ =>
        {
            sounds.PlaySound("reel_stop");
            CheckSlotMusicStop();
        });
        Reels.Rested.Add(reel =>
        {
            // StopOn marks both reels of a wild column, so the right one is left out here;
            // otherwise one column would be announced twice.
            if (reel.m_bRight || !reel.m_bAllWild)
                return;
            sounds.PlaySound("expand");
            WildColumnLanded.Call(reel.Number);
        });

        void SetSpeed(Public.CBarManager window, float runSpeed) =>
            window.setGameSpeedAndUseReboundEffect(
                runSpeed,
                speed.g_fCBarMachine_SpeedUp,
                speed.g_bCBarMachine_UseReboundEffect,
                0,
                0
            );
    }

    public TwinReels Reels { get; }

    /// <summary>A left reel has come to rest full of wilds; the right one of its number spins until it is stopped hard.</summary>
    public Signal<int> WildColumnLanded { get; } = new();

    public void Play()
    {
        (m_iSlotStopCount, m_bStopSound) = (0, true);
        // Drops a sound stop still pending from the last spin, which would cut off the loop
        // started below.
        Reels.Right.CancelLater();
        sounds.StopSound("expand");
        sounds.StopSound(SpinSound);
        sounds.PlaySound(SpinSound, loop: true);
        Reels.Left.play(1, null);
        Reels.Right.play(1, null);
    }

    /// <summary>Ends when both windows rest.</summary>
    public IEnumerator StopOn(int[] icons)
    {
        Reels.SetTarget(icons);
        for (var i = 0; i < TwinBoard.Reels; i++)
        {
            var (left, right) = (Reels.Reel(false, i), Reels.Reel(true, i));
            // Icons lie column by column, the left window first: with four rows, reel 2 reads
            // icons 8 to 11, and all must be wild.
            left.m_bAllWild = right.m_bAllWild = !icons.AsSpan(i * LeftRows, LeftRows).ContainsAnyExcept(INT_WILD_ICON);
            left.m_iAutoStopTick =
                m_juxGameSpeed.g_iGame46Main_StopSlotBarTick + i * m_juxGameSpeed.g_iCBarMachine_BarIntervalBarStopTick;
            // The right reel of a wild column gets no stop time, so it is counted now; the sound
            // can then end while it still spins.
            if (right.m_bAllWild)
                CheckSlotMusicStop();
            else
                right.m_iAutoStopTick = left.m_iAutoStopTick + m_juxGameSpeed.g_iCBarMachine_BarMgrR_DelayStopTick;
        }
        // This is no iterator: targets and times are set at the call itself, and only the waiting
        // is left to the caller.
        return Wait.While(() => Reels.All.Any(reel => reel.isRun()));
    }

    /// <summary>Every reel begins to stop now.</summary>
    public void Stop()
    {
        Reels.Left.allStop();
        Reels.Right.allStop();
    }

    /// <summary>Each window stops as a whole, the right one first.</summary>
    public void SetStop(int tick)
    {
        foreach (var reel in Reels.All)
            reel.m_iAutoStopTick = reel.m_bRight ? tick : tick + 15;
    }

    /// <summary>Sounds only at the first call of a spin.</summary>
    public void PlayStopSoundByOnce()
    {
        if (m_bStopSound)
            sounds.PlaySound("reel_stop");
        m_bStopSound = false;
    }

    private void CheckSlotMusicStop()
    {
        // With five reels in each window, the tenth count starts the delay.
        if (++m_iSlotStopCount < 2 * TwinBoard.Reels)
            return;
        Reels.Right.CancelLater();
        Reels.Right.Later(SpinSoundLingers * Time.Delta, () => sounds.StopSound(SpinSound));
    }
}
