using System.Collections;
using Engine;

namespace Game22;

/// <summary>An old stone wheel that the water moves on by a step now and then, never at the same pace.</summary>
public sealed class GearAnim : Component
{
    private const float SetValue = 45;
    private const int PauseFrames = 100;

    private static readonly int[] AnimTime = [30, 45, 60, 80, 110];

    protected override void OnCreated() => Run(Turn());

    private IEnumerator Turn()
    {
        while (true)
        {
            var from = Node.LocalAngle % 360;
            yield return Motions.OverFrames(
                AnimTime[Maths.RandomInt(0, AnimTime.Length)],
                share => Node.LocalAngle = from + SetValue * share
            );
            yield return Wait.Frames(PauseFrames);
        }
    }
}
