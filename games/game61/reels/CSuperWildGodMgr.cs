/*
 * Plays the scene in which one god drifts in on a cloud and throws his peaches. The constructor
 * builds the cloud once and leaves it hidden; Play shows it, starts Throw on the god's own
 * character and hides it again after a fixed time. Play does not wait for Throw to end, so the two
 * timings must be kept in step by hand.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using static Game61.SuperWildData;

namespace Game61;

/// <summary>The god of long life leaves his roof on a cloud, and throws a peach for each great wild, in any order.</summary>
public sealed class CSuperWildGodMgr
{
    private const int ShowFrames = 150;

    private static readonly Vector2 Place = new(310, 168);

    private readonly SoundHolder sounds;
    private readonly Gods gods;
    private readonly Node cloud;
    private readonly Character m_AniGod;

    public CSuperWildGodMgr(SlotScene kit, SoundHolder sounds, Gods gods)
    {
        (this.sounds, this.gods) = (sounds, gods);
        // between the roofs and the houses' names
        cloud = kit.Frame.Node.Parent!.AddNode("SuperWildGod");
        cloud.SiblingIndex = gods.OnRoofs.Max(god => god.Node.Parent!.SiblingIndex) + 1;
        cloud.Active = false;
        cloud.AddRays(0, 100, 420);
        m_AniGod = gods.Add(cloud, Gods.LongLife, 0, 0, 170);
    }

    /// <param name="onThrow">The peach of this wild has left his hand.</param>
    public IEnumerator Play(List<SSuperWild> squares, Action<SSuperWild> onThrow)
    {
        Show(true);
        Tween
            .Value(2 * CBarManager.Distance, Place.X, 0.3f, x => cloud.LocalPosition = new(x, Place.Y, 0))
            .Ease(Ease.OutBack)
            .Bind(m_AniGod);
        sounds.PlaySound("clouds");
        gods.Say(Gods.LongLife, "cheer", Maths.RandomInt(0, 2));
        // Throw takes squares out of its list, so it gets a copy and the caller's list stays
        // whole.
        m_AniGod.Run(Throw([.. squares], onThrow));
        yield return Wait.Frames(ShowFrames);
        Show(false);
    }

    private void Show(bool isShown) => (cloud.Active, gods.OnRoofs[Gods.LongLife].Alpha) = (isShown, isShown ? 0 : 1);

    private IEnumerator Throw(List<SSuperWild> left, Action<SSuperWild> onThrow)
    {
        // Fewer throws start later: 37 frames for one square, 22 for two, 7 for three. A fourth
        // would make the wait negative.
        yield return Wait.Frames(52 - 15 * left.Count);
        while (left.Count > 0)
        {
            var square = Maths.RandomOf(left);
            var target = WildBand.MiddleOf(square);
            left.Remove(square);
            m_AniGod.Mirrored = target.X < Place.X;
            m_AniGod.Play("throw");
            yield return Wait.Seconds(0.166f);
            sounds.PlaySound($"throw_{Gods.LongLife}");
            yield return Wait.Seconds(0.4f);
            m_AniGod.Run(gods.FlyPeach(Place + new Vector2(0, 90), target, 7));
            // Called as the flight begins, not when the peach lands, because
            // WildBand.Play_SuperWild counts its frames from the throw.
            onThrow(square);
            yield return Wait.Seconds(0.433f);
        }
    }
}
