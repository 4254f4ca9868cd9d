using System.Collections;

namespace Games.Kit;

public static class Cues
{
    /// <summary>For a routine: until the clip that plays comes to this cue, or is over.</summary>
    public static IEnumerator UntilCue(this Character actor, string name)
    {
        var (clip, isCued) = (actor.Playing, false);
        actor.Cued.Add(Hear);
        while (!isCued && actor.Playing == clip)
            yield return null;
        actor.Cued.Remove(Hear);

        void Hear(Character.Cue cue) => isCued |= cue.Name == name;
    }
}
