using System.Collections;
using Engine;
using MultiplyingWilds;

namespace Game248;

/// <summary>A drum that is there at once; its number comes with a beat.</summary>
public sealed class DrumCounter : NewFreeSpinMgr
{
    private const int NumberFrame = 17;

    protected override IEnumerator Appear()
    {
        yield return Wait.Frames(NumberFrame);
        Number.Alpha = 1;
        Tween.Value(1.5f, 1, 0.2f, size => Number.Node.LocalScale = new(size, size, 1)).Bind(this);
    }
}
