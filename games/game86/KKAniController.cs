/*
 * Moves the ape and his bananas during the free spins. Create builds him hidden, together with his
 * spotlight, a single banana and a splash, and the scene reuses them. The jumps play a clip and
 * switch the spotlight after a delay, while a throw runs as a coroutine that waits for the
 * release, flies the banana and bursts it. Since there is only one banana, a throw must be over
 * before the next lets go.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game86;

/// <summary>The ape of the free spins: he jumps in, bobs to the music, throws bananas at the reels and jumps out.</summary>
public sealed class KKAniController : Component
{
    private const float X = -500;
    private const int Size = 300;
    private const float JumpSeconds = 20 / 30f;

    /// <summary>From the beginning of a throw until the banana leaves his hand.</summary>
    private const int ReleaseFrame = 7;

    private SlotScene kit = null!;
    private Character ape = null!;
    private Node spot = null!;
    private Node banana = null!;
    private Particles splash = null!;

    public static KKAniController Create(SlotScene kit) =>
        kit.Root.Add<KKAniController>(kong =>
        {
            kong.spot = kit.Ground.AddNode("Spot", X, 0);
            kong.spot.AddLight("glow", 0, 150, 0, "#ff40c0").Breathing(0.7f, 0.5f).SetSize(620, 560);
            kong.spot.AddLight("glow", 0, 20, 0, "#b6ff3a").Breathing(0.6f, 0.25f).SetSize(560, 120);
            var ape = kong.ape = Character.Create(kit.Ground, kit.Bundle, "hero", Size, X, -14);
            var shadow = ape.Node.AddSprite("glow", 0, 22, 380, 70);
            (shadow.Color, shadow.Node.SiblingIndex) = (Color.Black, 0);
            // The throw lasts 14/30 of a second, so at 30 frames a second ReleaseFrame is its
            // middle. Change both together, or the banana leaves the hand at the wrong moment.
            ape.Add(
                Acts.Walk(Acts.IdleName, 0.95f),
                Acts.Enter("in", JumpSeconds / 0.7f, from: -560),
                Acts.Leave("out", JumpSeconds, to: -560, leapAt: 0.4f),
                Acts.Attack("throw", 2 * ReleaseFrame / 30f, reach: 40)
            );
            // Only the end of "out" hides him; after the other clips he stays.
            ape.Completed.Add(clip => ape.Node.Active = clip != "out");
            (kong.kit, kong.banana) = (kit, kit.Front.AddSprite("banana", 0, 0, 120, 120, kit.Bundle).Node);
            kong.splash = kit
                .Front.AddNode("Splash")
                .Add<Particles>(splash =>
                {
                    (splash.Atlas, splash.SpriteNames, splash.Gravity, splash.Drag) = (
                        kit.Art,
                        ["splat", "splat", "banana"],
                        900,
                        2
                    );
                    (splash.Life, splash.Speed, splash.Size) = ((0.4f, 0.8f), (300, 900), (0.25f, 0.7f));
                    (splash.Rotation, splash.AlphaOverLife) = ((0, 360), new((0.6f, 1), (1, 0)));
                });
            ape.Node.Active = kong.banana.Active = kong.spot.Active = false;
        });

    public void PlayKKJumpIn()
    {
        ape.Node.Active = true;
        ape.Play("in");
        // The spotlight waits for the jump, so it does not shine on an empty place.
        Later(JumpSeconds, () => spot.Active = true);
    }

    public void PlayKKJumpOut()
    {
        ape.Play("out");
        Later(2 * JumpSeconds, () => spot.Active = false);
    }

    public void Cheer() => ape.Play(Acts.CheerName);

    /// <param name="frames">Until the banana bursts on the reel.</param>
    public void PlayKKThrow(int reel, int frames) => Run(Throw(reel, frames - ReleaseFrame));

    /// <summary>
    /// The release takes 7 of the frames given, so 27 leave 20 for the flight and the burst falls
    /// on the caller's mark. With 7 or fewer the loop is skipped and the splash comes right after
    /// the release.
    /// </summary>
    private IEnumerator Throw(int reel, int flightFrames)
    {
        ape.Play("throw");
        yield return Wait.Frames(ReleaseFrame);
        // The hand is a point in the ape's own space and is converted to Front's, where the banana
        // lives and the reel cells are measured.
        var (hand, target) = (kit.Front.ToLocal(ape.Node.ToWorld(new(120, 240, 0))), kit.Shape.Cells[reel]);
        banana.Active = true;
        // A float counter, since whole numbers would make share 0 throughout. Share stops short of
        // 1, at 0.95 for 20 frames, and the splash takes the place of the last step.
        for (var frame = 0f; frame < flightFrames; frame++)
        {
            var share = frame / flightFrames;
            // A parabola: 0 at the hand, 0.75 after a quarter of the way, 1 halfway and back to 0
            // at the reel. It gives both the height, which peaks at 230, 180 or 130 for reels 0 to
            // 2, and the size, which peaks at 1.5.
            var arc = 4 * share * (1 - share);
            banana.LocalPosition = Vector3.Lerp(hand, target, share) + new Vector3(0, arc * (230 - 50 * reel), 0);
            (banana.LocalAngle, banana.LocalScale) = (-720 * share, new(1 + arc / 2, 1 + arc / 2, 1));
            yield return null;
        }
        (banana.Active, splash.Node.LocalPosition) = (false, target);
        splash.Emit(26);
    }
}
