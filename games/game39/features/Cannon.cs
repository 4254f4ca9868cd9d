/*
 * Models one cannon as a set of coroutines that the owner runs in the order Open, Aim, Shoot,
 * Close. Two hatch leaves slide apart, the gun rises between them, its turret turns to the target,
 * and a ball flies from the mouth. The fuse sparks link two steps: Aim lights them and Shoot puts
 * them out. Turret and ball are kept and used again, so Open first puts back the angle and scale
 * that an earlier round left.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>A cannon under its wooden hatch, seen from above: it rises, turns to its target and fires.</summary>
public sealed class Cannon
{
    private const string Rise = "rise";
    private const string Fire = "fire";
    private const string Sink = "sink";
    private const string Shot = "shot";
    private const int Size = 108;

    /// <summary>From the middle of the cannon to its mouth.</summary>
    private const float Barrel = 52;

    private const float HatchSeconds = 0.45f;
    private const int BallFrames = 14;
    /// <summary>
    /// A float, so that frame / TurnFrames keeps its fraction: the first step is 1 / 25 = 0.04 and
    /// the last exactly 1.
    /// </summary>
    private const float TurnFrames = 25;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Node turret;
    private readonly Character gun;
    private readonly Sprite[] leaves;
    private readonly Particles fuse;
    private readonly Node ball;

    /// <param name="rows">How many cells its hatch covers.</param>
    public Cannon(SlotScene kit, SoundHolder sounds, Node parent, Vector2 place, int rows)
    {
        (this.kit, this.sounds, Place) = (kit, sounds, place);
        turret = parent.AddNode("Turret", place.X, place.Y);
        gun = Character.Create(turret, kit.Bundle, "cannon", Size, 0, -Size / 2f);
        // With no rest clip to return to, the gun keeps the pose a clip ends in: full size after
        // Rise, nothing after Sink.
        gun.RestClip = null;
        gun.Add(
            new Clip(Rise).On(Character.Body).Scale((0, 0), (0.4f, 1.15f, Ease.OutQuad), (0.55f, 1)),
            new Clip(Fire)
                .On(Character.Body)
                .Y((0, 0), (0.06f, 6), (0.14f, -20, Ease.OutQuad), (0.5f, 0))
                .Cue(0.06f, Shot),
            new Clip(Sink).On(Character.Body).Scale((0, 1), (0.35f, 0, Ease.InBack))
        );
        // Made with rate 0, so it gives no sparks until Aim raises the rate.
        fuse = turret.AddGlints(0, -40, 16, 16, rate: 0);
        (fuse.Speed, fuse.Life) = ((30, 90), (0.2f, 0.5f));
        leaves = Array.ConvertAll((int[])[-1, 1], AddLeaf);
        ball = parent.AddSprite("ball", 0, 0, 34, 34, kit.Bundle).Node;
        ball.Active = false;
        var smoke = Trail.Create(kit.Front, ball);
        (smoke.Color, smoke.Width) = (Color.FromHex("#ff9040"), 30);

        Sprite AddLeaf(int side)
        {
            // Each leaf is fixed at its outer edge, 52 from the middle, and is 52 wide, so the two
            // meet in the middle and shrink outwards when scaled. A hatch over two rows is 184
            // high.
            var leaf = parent.AddSprite("hatch", place.X + side * 52, place.Y, 52, (int)(rows * 92), kit.Bundle);
            leaf.Pivot = side < 0 ? Pivot.Left : Pivot.Right;
            return leaf;
        }
    }

    public Vector2 Place { get; }

    public IEnumerator Open()
    {
        gun.Reset();
        (turret.LocalAngle, turret.Active) = (0, true);
        // The body is shrunk to nothing before the leaves part, or the gun would be seen whole and
        // then jump back to the start of Rise.
        gun.Node.Find(Character.Body)!.LocalScale = default;
        // The leaves stop at 0.08 of their width, about 4 units, which leaves a rim at either
        // side.
        yield return Slide(1, 0.08f);
        yield return gun.Perform(Rise);
    }

    public IEnumerator Close()
    {
        sounds.PlaySound("hatch");
        yield return gun.Perform(Sink);
        yield return Slide(0.08f, 1);
    }

    /// <summary>Turns while its fuse burns.</summary>
    public IEnumerator Aim(Vector2 target)
    {
        var way = target - Place;
        // Atan2 takes X first here, so the angle is measured from straight up, where the barrel
        // points at angle 0. The sign is turned because angles grow counterclockwise: a target
        // straight to the right gives -90, one to the left 90.
        var (from, to) = (turret.LocalAngle, -MathF.Atan2(way.X, way.Y) * 180 / MathF.PI);
        fuse.Rate = 60;
        // A gun that already points at its target skips the turn and its sounds, but its fuse is
        // lit all the same.
        if (from == to)
            yield break;
        sounds.PlaySound("cannon_turn", loop: true);
        for (var frame = 1; frame <= TurnFrames; frame++)
        {
            turret.LocalAngle = Maths.Lerp(from, to, Ease.InOutSine.At(frame / TurnFrames));
            yield return null;
        }
        sounds.StopSound("cannon_turn");
        sounds.PlaySound("cannon_ready");
    }

    /// <summary>Ends when the ball strikes.</summary>
    public IEnumerator Shoot(Vector2 target)
    {
        gun.Play(Fire);
        // The ball waits for the cue at 0.06 in the clip. The recoil after it plays on while the
        // ball flies.
        yield return gun.UntilCue(Shot);
        fuse.Rate = 0;
        sounds.PlaySound("cannon_fire");
        // The mouth lies 52 from the middle towards the target. From (0, 0) to (300, 400) the
        // direction is (0.6, 0.8), so the ball starts at (31.2, 41.6).
        var mouth = Place + Barrel * Vector2.Normalize(target - Place);
        kit.Front.AddFlare(mouth, 190, "#ffb040");
        (ball.Active, ball.LocalPosition) = (true, new(mouth, 0));
        // The flight is counted in frames: 14 of them at a delta of 1/60 take about 0.23 seconds.
        yield return ball.FlyTo(target, BallFrames * Time.Delta, arc: 26);
        ball.Active = false;
    }

    private IEnumerator Slide(float from, float to) =>
        Motions.Over(
            HatchSeconds,
            share =>
            {
                foreach (var leaf in leaves)
                    leaf.Node.LocalScale = new(Maths.Lerp(from, to, share), 1, 1);
            },
            Ease.InOutSine
        );
}
