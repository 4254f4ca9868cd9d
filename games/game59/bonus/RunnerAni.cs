using System.Collections;
using Engine;
using Games.Kit;

namespace Game59;

/// <summary>A runner: he comes up at home plate, runs from base to base, and waits there for the next hit.</summary>
public sealed class RunnerAni(SlotScene kit, Node stage)
{
    private const float SecondsOfBase = 0.42f;

    /// <summary>For which he stands on a base that he passes.</summary>
    private const int PauseFrames = 2;

    private const int AppearFrames = 15;
    private const int StopFrames = 6;

    private readonly Player player = new(kit, stage, "runner", standing: "runner_rest");

    public Node Node => player.Node;

    /// <summary>He steps up to the plate.</summary>
    public IEnumerator Appear()
    {
        player.Place = Ballfield.BagAt(0);
        player.Stand();
        Node.Active = true;
        return Motions.OverFrames(
            AppearFrames,
            t =>
            {
                player.Alpha = 0.5f + t / 2;
                player.Resize(0.8f + 0.2f * t + 0.2f * MathF.Sin(t * MathF.PI));
            }
        );
    }

    /// <param name="stays">He can be seen where he arrives; otherwise he leaves the field there.</param>
    /// <param name="reached">Hears the number of each way that he has run, and whether it was the last.</param>
    public IEnumerator Run(RunnerData way, bool stays, Action<int, bool> reached)
    {
        for (var index = way.m_iStartPosIndex; index < way.m_iEndPosIndex; index++)
        {
            if (index > way.m_iStartPosIndex)
                yield return Wait.Frames(PauseFrames);
            var isLast = index == way.m_iEndPosIndex - 1;
            yield return player.RunTo(
                isLast ? Ballfield.PlaceOn(index + 1) : Ballfield.BagAt(index + 1),
                SecondsOfBase
            );
            reached(index, isLast);
        }
        if (!stays)
        {
            Leave();
            yield break;
        }
        yield return Motions.OverFrames(StopFrames, t => player.Resize(1 + 0.2f * MathF.Sin(t * MathF.PI)));
        player.Cheer();
    }

    /// <summary>He has come home, or the inning is over.</summary>
    public void Leave() => Node.Active = false;
}
