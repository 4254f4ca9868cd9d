/*
 * Draws the progress line with a sparkle at its tip and a glow for a full hand; SetValue draws a
 * value at once or slides to it, and both ways end in Draw, which keeps the three in step.
 */
using Engine;

namespace Lobby.Scratch;

/// <summary>The line towards the next card. Lucky Irish's takes a value at once; National Day's runs to it.</summary>
public sealed class PowerLineController : Component
{
    private const float runValueTime = 0.5f;
    private const float EmptyTipX = -34;
    private const float FullTipX = 48;

    private ProgressBar line = null!;
    private Node tip = null!;
    private Node lineInMaxStatus = null!;
    private bool runs;

    public static PowerLineController Build(ProgressBar bar, ScratchSkin skin) =>
        bar.Node.Add<PowerLineController>(controller =>
        {
            (controller.line, controller.runs) = (bar, skin.IsNationalDay);
            controller.tip = bar.Node.AddLight("sparkle", 0, 0, 44, "#fff0b0").Node.Turning(2);
            controller.lineInMaxStatus = bar.Node.AddLight("glow", 0, 0, 150, "#ff7040").Breathing(0.3f, 0.5f).Node;
            if (skin.IsNationalDay)
                bar.Node.Add<Button>().Click.Add(CollectorView.OpenPage);
        });

    public void SetValue(float share, bool isHandFull)
    {
        // Stopped before from is read, so a new value goes on from where the line stands.
        StopRoutines();
        var from = line.Value;
        // While running, the glow waits for the last moment and needs a full share too; the other
        // event fills the line whenever the hand is full.
        if (runs)
            Run(Motions.Over(runValueTime, t => Draw(float.Lerp(from, share, t), isHandFull && share >= 1 && t >= 1)));
        else
            Draw(isHandFull ? 1 : share, isHandFull);
    }

    private void Draw(float share, bool looksFull)
    {
        (line.Value, lineInMaxStatus.Active) = (share, looksFull);
        tip.Active = share > 0 && !looksFull;
        // A share of 0.5 puts the tip at x = 7.
        tip.LocalPosition = new(float.Lerp(EmptyTipX, FullTipX, line.Value), 0, 0);
    }
}
