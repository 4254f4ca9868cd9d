using System.Collections;
using Engine;

namespace Game35;

/// <summary>Two rows of lamps, one on each side, in which a light runs up and down when something is won.</summary>
/// <param name="pairs">From below, the left and the right lamp.</param>
/// <param name="changeFrames">From one pair to the next.</param>
/// <param name="runFrames">How long the light runs.</param>
public sealed class CLightMachina(Component runner, Sprite[][] pairs, int changeFrames, int runFrames)
{
    private const int TouchFrames = 5;

    private Routine? run;

    public void Start()
    {
        run?.Stop();
        run = runner.Run(Tour());
    }

    private IEnumerator Tour()
    {
        var way = 2 * (pairs.Length - 1);
        for (var step = 0; step * changeFrames <= runFrames; step++)
        {
            foreach (var lamp in pairs[Math.Min(step % way, way - step % way)])
                lamp.Run(Touch(lamp));
            yield return Wait.Frames(changeFrames);
        }
    }

    private static IEnumerator Touch(Sprite lamp)
    {
        yield return Motions.OverFrames(TouchFrames, share => lamp.Alpha = share);
        yield return Motions.OverFrames(TouchFrames, share => lamp.Alpha = 1 - share);
    }
}
