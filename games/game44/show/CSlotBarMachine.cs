using System.Collections;
using Engine;
using Games.Kit;
using Public;
using TwinWindows;
using static TwinWindows.TwinBoard;

namespace Game44;

/// <summary>
/// Both windows as one machine. When a left reel lands full of talismans, they light up from below, and the right reel
/// beside it stops and turns into talismans from above.
/// </summary>
public sealed class CSlotBarMachine
{
    /// <summary>Ticks between the stops of neighbouring reels.</summary>
    private const int INT_STOP_SPACE = 5;

    /// <summary>Ticks between the cells of the left sweep.</summary>
    private const int WILD_DELAY_TICK = 3;

    private readonly SlotScene kit;
    private readonly CellEffects effects;
    private readonly SoundHolder sounds;

    /// <summary>Columns of talismans that are still spreading.</summary>
    private int sweeps;

    public CSlotBarMachine(SlotScene kit, TwinReels reels, CellEffects effects, SoundHolder sounds)
    {
        (this.kit, Reels, this.effects, this.sounds) = (kit, reels, effects, sounds);
        SetSpeed(reels.Left, 50);
        SetSpeed(reels.Right, 35);
        reels.Stopping.Add(reel => sounds.PlaySound(reel.m_bRight ? "tall_stop" : "reel_stop"));
        reels.Rested.Add(reel =>
        {
            if (reel.m_bRight || !reel.m_bAllWild)
                return;
            sweeps++;
            kit.Panel.Run(Sweep(reel.Number));
        });
    }

    public TwinReels Reels { get; }

    public void Play()
    {
        sounds.PlaySound("spin");
        sounds.PlaySound("reel", loop: true);
        Reels.Left.play(1, null);
        Reels.Right.play(1, null);
    }

    /// <summary>Ends when both windows rest and no column of talismans is spreading.</summary>
    /// <param name="tick">Frames until the first reels stop.</param>
    public IEnumerator StopOn(int[] icons, int tick)
    {
        Reels.SetTarget(icons);
        for (var i = 0; i < TwinBoard.Reels; i++)
        {
            var (left, right) = (Reels.Reel(false, i), Reels.Reel(true, i));
            left.m_bAllWild = right.m_bAllWild = !icons
                .AsSpan(i * LeftRows, LeftRows)
                .ContainsAnyExcept(GameRules.WildIconIndex);
            left.m_iAutoStopTick = tick + i * INT_STOP_SPACE;
            right.m_iAutoStopTick = right.m_bAllWild ? -1 : left.m_iAutoStopTick;
        }
        yield return Wait.While(() => Reels.All.Any(reel => reel.isRun()) || sweeps > 0);
        sounds.StopSound("reel");
    }

    private static void SetSpeed(CBarManager window, float runSpeed) =>
        window.setGameSpeedAndUseReboundEffect(runSpeed, 3, useRebound: false, 0, 0);

    private IEnumerator Sweep(int number)
    {
        sounds.PlaySound("expand");
        AddFlash(Scene.Windows.Left, number, upwards: true);
        for (var row = LeftRows - 1; row >= 0; row--)
        {
            effects.PlayEffect([Cell(false, number, row)], GameRules.WildIconIndex);
            yield return Wait.Frames(WILD_DELAY_TICK);
        }
        var reel = Reels.Reel(true, number);
        // it rests on what happens to be there, and turns cell by cell
        reel.m_bAllWild = false;
        reel.setStrongStop();
        yield return Wait.While(reel.isRun);
        sounds.PlaySound("wild_down");
        AddFlash(Scene.Windows.Right, number, upwards: false);
        for (var row = 0; row < RightRows; row++)
        {
            reel.UnitAt(row).setIcon(GameRules.WildIconIndex);
            effects.PlayEffect([Cell(true, number, row)], GameRules.WildIconIndex);
            yield return null;
        }
        reel.SetTarget([.. Enumerable.Repeat(GameRules.WildIconIndex, RightRows)]);
        reel.AssignTarget();
        yield return Wait.Frames(20);
        sweeps--;
    }

    /// <summary>A light that races along a reel.</summary>
    private void AddFlash(TwinWindows.Window window, int number, bool upwards)
    {
        var x = Scene.Windows.PlaceOf(Cell(window.IsRight, number, 0)).X;
        var flash = kit.Symbols.AddLight("glow", x, 0, 0, "#ffe070");
        flash.SetSize((int)(window.Units.CellWidth * window.Scale * 1.3f), 260);
        var way = (upwards ? 1 : -1) * window.Size.Y / 2;
        var seconds = window.Size.Y / (upwards ? 70 : 40) * Time.Delta;
        Tween
            .Value(-way, way, seconds, y => flash.Node.LocalPosition = new(x, window.Middle.Y + y, 0))
            .Call(flash.Node.Destroy)
            .Bind(flash);
    }
}
