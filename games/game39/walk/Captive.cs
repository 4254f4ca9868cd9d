/*
 * Shows the princess being carried to a tower and later freed, as a pair of coroutines that the
 * walk runs. One node holds both her figure and the hook, so moving that node carries the two
 * together, while moving the hook alone leaves her standing. CarryTo switches the node on and Free
 * ends by switching it off through Reset, so a carry has to come before a release for anything to
 * be seen.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>The princess: the captain's hook carries her to one of the two towers, and the runner frees her there.</summary>
public sealed class Captive
{
    /// <summary>Above the window.</summary>
    private const float Sky = 620;

    private const int Size = 150;
    private const string Call = "call";
    private const string Freed = "freed";

    private readonly SoundHolder sounds;
    private readonly Node place;
    private readonly Character princess;
    private readonly Node hook;

    public Captive(SlotScene kit, SoundHolder sounds, Node parent)
    {
        this.sounds = sounds;
        place = parent.AddNode("Captive");
        princess = Character.Create(place, kit.Bundle, "princess", Size);
        princess.Add(
            new Clip(Call)
                .On(Character.Body)
                .Angle((0, 0), (0.2f, 8), (0.4f, -8), (0.6f, 8), (0.8f, 0), (1.6f, 0))
                .Y((0, 0), (0.2f, 12), (0.4f, 0), (0.6f, 12), (0.8f, 0)),
            new Clip(Freed)
                .On(Character.Body)
                .Y((0, 0), (0.3f, 60, Ease.OutQuad), (0.6f, 0, Ease.InQuad), (0.9f, 0), (1.6f, 460, Ease.InQuad))
                .Alpha((1.2f, 1), (1.6f, 0))
        );
        // While she waits she rests in the calling clip; Freed is only performed once, by Free.
        princess.RestClip = Call;
        hook = place.AddNode("Hook", 0, Size + 30);
        hook.AddSprite("rope", 0, 330, 10, 560, kit.Bundle);
        hook.AddSprite("hook", 0, 0, 96, 96, kit.Bundle);
        Reset();
    }

    public void Reset() => place.Active = false;

    /// <summary>The hook swings over the island with her, and lets her down.</summary>
    public IEnumerator CarryTo(int tower)
    {
        // MaryMap.At gives the runner's spot; Beside stretches x by 1.15 and shrinks y to 0.4, so
        // she doesn't stand where he does.
        var goal = Beside(tower);
        (place.Active, hook.Active) = (true, true);
        // She enters on the opposite half: a goal at x = 300 makes her come down at x = -150 and
        // then cross the island.
        place.LocalPosition = new(-goal.X / 2, Sky, 0);
        princess.Reset();
        sounds.PlaySound("hook");
        yield return place.FlyTo(new(-goal.X / 2, 60), 0.8f);
        yield return place.FlyTo(goal, 1.4f, arc: 70);
        princess.Play(Call, loop: true);
        hook.LocalPosition = new(0, Size + 30, 0);
        yield return hook.FlyTo(new(0, Sky), 0.6f);
        hook.Active = false;
        // Back to its offset of 180 above her, or the next carry would begin with the hook far
        // over her head.
        hook.LocalPosition = new(0, Size + 30, 0);
    }

    public IEnumerator Free()
    {
        sounds.PlaySound("princess");
        // The node is hidden only after the clip has ended, since she leaps up and fades during
        // its last 0.4 seconds.
        yield return princess.Perform(Freed);
        Reset();
    }

    /// <summary>Between the tower and the lagoon.</summary>
    private static Vector2 Beside(int tower) => MaryMap.At(tower) * new Vector2(1.15f, 0.4f);
}
