using Games.Kit;
using Public;

namespace TwinWindows;

/// <summary>Lines and celebrating icons of a board. The panel's loop shows those of a plain spin again until the next round.</summary>
public sealed class WinLoop
{
    private readonly LoopIconAndLineEffect loop;
    private readonly CLineMgr lines;
    private readonly CellEffects effects;
    private readonly int wild;

    /// <summary>Of the spin that is shown again.</summary>
    private int[] wilds = [];

    public WinLoop(LoopIconAndLineEffect loop, CLineMgr lines, CellEffects effects, TwinRules rules)
    {
        (this.loop, this.lines, this.effects, wild) = (loop, lines, effects, rules.Wild);
        (loop.g_dPlayLineAni, loop.g_dStopAllAni) = (Play, Clear);
    }

    /// <summary>A single line goes on pulsing while it is repeated; otherwise it stands still.</summary>
    public bool KeepsSingleLine { get; init; }

    /// <summary>Called when wilds are shown again with their sound.</summary>
    public Action? WildsHeard { get; init; }

    public void Arm(LineData[] winning, int[] wildCells, bool isNeeded)
    {
        wilds = wildCells;
        loop.SetNeedRun(isNeeded);
        loop.SetLineData(Array.ConvertAll(winning, line => line.g_iLineIndex), checkLoopStart: true);
    }

    public void Clear()
    {
        lines.Idle();
        effects.Idle();
    }

    private void Play(bool playSound, int[] shown)
    {
        if (!KeepsSingleLine)
            Clear();
        int[] inLines = [.. shown.SelectMany(line => TwinBoard.Lines[line]).Intersect(wilds)];
        effects.PlayEffect(inLines, wild);
        if (playSound && inLines.Length > 0)
            WildsHeard?.Invoke();
        lines.SelectLinePlay(shown, playSound);
    }
}
