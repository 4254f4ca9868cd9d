using System.Collections;
using Engine;

namespace Game22;

/// <summary>
/// The light on a board's cubes. Before a burst all grow dark, and then the winners shine in their frames; with the burst the
/// others get their light back.
/// </summary>
public sealed class MatChange : Component
{
    private const int AnimTime = 6;
    private const float Dark = 0.25f;

    private readonly float[] lights = [0, 1, Dark, 1];
    private Routine? change;

    /// <summary>Of the winners' frames.</summary>
    public float Frame { get; private set; } = 1;

    /// <summary>Of a <see cref="Cube.Material"/>.</summary>
    public float this[int material]
    {
        get => lights[material];
        private set => lights[material] = value;
    }

    public void StartDark_mat1() => Start(Darken(1, thenShine: true));

    public void StartDark_mat2() => Start(Relight());

    /// <summary>The plain cubes stay dark.</summary>
    public void HG_StartDark_Mat1() => Start(Darken(1, thenShine: false));

    public void HG_StartDark_Mat3() => Start(Darken(3, thenShine: true));

    public void HG_SetShine_Mat3() => this[3] = 1;

    public void MatReset()
    {
        change?.Stop();
        (this[1], this[2], this[3], Frame) = (1, Dark, 1, 1);
    }

    private void Start(IEnumerator next)
    {
        change?.Stop();
        change = Run(next);
    }

    private IEnumerator Darken(int material, bool thenShine)
    {
        yield return Motions.OverFrames(AnimTime, share => this[material] = Maths.Lerp(1, Dark, share));
        if (!thenShine)
            yield break;
        yield return Motions.OverFrames(
            AnimTime,
            share => (this[2], Frame) = (Maths.Lerp(Dark, 1, share), MathF.Min(1, 0.5f + 0.75f * share))
        );
    }

    private IEnumerator Relight()
    {
        this[2] = Dark;
        yield return Wait.Frames(AnimTime);
        yield return Motions.OverFrames(AnimTime, share => this[1] = Maths.Lerp(Dark, 1, share));
    }
}
