using System.Collections;
using Engine;
using Games.Kit;
using MultiplyingWilds;

namespace Game248;

/// <summary>A drum that is there at once with its number, which a beat shakes: its glow flies off.</summary>
public sealed class DrumCounter : NewFreeSpinMgr
{
    private const int BeatFrame = 17;

    private static readonly Clip Beat = new Clip()
        .On("Number")
        .Scale((0, 1.5f), (0.2f, 1))
        .On("Glow")
        .Scale((0, 1), (0.5f, 2.2f, Ease.OutQuad))
        .Alpha((0, 0.8f), (0.5f, 0));

    private ClipPlayer beat = null!;

    protected override void AddDigits(SlotScene kit, Widget number)
    {
        base.AddDigits(kit, number);
        var glow = Node.AddNode("Glow").Add<Sprite>();
        glow.Alpha = 0;
        base.AddDigits(kit, glow);
        beat = Node.Add<ClipPlayer>();
    }

    protected override IEnumerator Appear()
    {
        Number.Alpha = 1;
        yield return Wait.Frames(BeatFrame);
        beat.Play(Beat);
    }
}
