using System.Collections;
using Engine;

namespace Game248;

/// <summary>Times an intro of the free spins, for a scene that has one. The stampede goes by the speed table instead.</summary>
public sealed class GameBonusAnim : Component
{
    private const int FramesAfterEnd = 6;

    private Routine? show;

    public Signal onAnimEnd { get; } = new();

    public bool IsIdle => show is not { Done: false };

    /// <param name="isFreeGameAgain">Spins that are won in free spins have a shorter intro.</param>
    public void StartRunShow(bool isFreeGameAgain)
    {
        show?.Stop();
        show = Run(Count(isFreeGameAgain ? 10 : 25));
    }

    private IEnumerator Count(int frames)
    {
        yield return Wait.Frames(frames);
        onAnimEnd.Call();
        yield return Wait.Frames(FramesAfterEnd);
    }
}
