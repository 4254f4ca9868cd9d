using System.Collections;
using Engine;
using Games.Kit;

namespace Game59;

/// <summary>The frame of light round the board of the free games: it springs up as they begin, and bursts as they end.</summary>
public sealed class FrameAni
{
    private const int StartFrames = 8;
    private const int EndFrames = 14;

    private static readonly Curve Start = new((0, 1), (0.5f, 1.1f), (1, 1));
    private static readonly Curve End = new((0, 1), (0.3f, 0.9f), (1, 1.2f));

    private readonly Sprite frame;

    public FrameAni(SlotScene kit)
    {
        var (width, height) = ((int)kit.Shape.Size.X, (int)kit.Shape.Size.Y);
        frame = kit.Front.AddSprite("win_frame", 0, 0, width + 20, height + 20, kit.Bundle);
        frame.Alpha = 0;
    }

    public IEnumerator Open() => Pulse(Start, StartFrames, t => t);

    public IEnumerator Close() => Pulse(End, EndFrames, t => 1 - t);

    private IEnumerator Pulse(Curve size, int frames, Func<float, float> alpha) =>
        Motions.OverFrames(
            frames,
            t => (frame.Alpha, frame.Node.LocalScale) = (alpha(t), new(size.At(t), size.At(t), 1))
        );
}
