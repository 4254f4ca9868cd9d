/*
 * Draws the hunter and moves his rifle, whose node sits at the shoulder so that turning it swings
 * the barrel. Callers set Aim, and OnUpdate lets the hidden aim follow it while recoil and flash
 * fade. Shoot skips that easing, turns the rifle to the goal at once and sends a dart there.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game21;

/// <summary>The hunter on one knee. His rifle turns about the shoulder, and shoots darts.</summary>
public sealed class Hunter : Component
{
    /// <summary>From the middle of his picture.</summary>
    private static readonly Vector2 Shoulder = new(0, 45);

    /// <summary>From the shoulder, while the rifle is level.</summary>
    private static readonly Vector2 Muzzle = new(281, 29);

    private SlotScene kit = null!;
    private Node rifle = null!;
    private Sprite flash = null!;
    /// <summary>
    /// The angle the rifle has now, while Aim is the one it is turning to.
    /// </summary>
    private float aim = 14;
    private float kick;

    /// <summary>Degrees above the ground.</summary>
    public float Aim { get; set; } = 14;

    public static Hunter Create(SlotScene kit, Node parent, float x, float y, float size = 1)
    {
        var node = parent.AddNode("Hunter", x, y);
        node.LocalScale = new(size, size, 1);
        return node.Add<Hunter>(hunter =>
        {
            hunter.kit = kit;
            var shadow = node.AddSprite("glow", -20, -196, 430, 60);
            shadow.Color = Color.Black.WithAlpha(0.7f);
            node.AddSprite("hunter", atlas: kit.Bundle).Lit();
            hunter.rifle = node.AddNode("Rifle", Shoulder.X, Shoulder.Y);
            hunter.rifle.AddSprite("rifle", 60, 23, atlas: kit.Bundle).Lit();
            hunter.flash = hunter.rifle.AddLight("flare", Muzzle.X, Muzzle.Y, 230, "#fff0b0");
            hunter.flash.Alpha = 0;
        });
    }

    /// <summary>Comes up out of the ferns.</summary>
    public IEnumerator Rise()
    {
        var place = Node.LocalPosition;
        Node.Active = true;
        return Motions.OverFrames(16, share => Node.LocalPosition = place - new Vector3(0, 400 * (1 - share), 0));
    }

    /// <summary>Shoots into the air for joy.</summary>
    public void Salute() => (kick, flash.Alpha) = (1, 1);

    /// <summary>The dart flies until it is there.</summary>
    public IEnumerator Shoot(Node stage, Vector3 goal)
    {
        // Measured in world space from the shoulder, since the hunter is scaled and the goal
        // belongs to another node. A goal up and right at 45 degrees gives an aim of 41.
        var way = goal - rifle.Position;
        aim = Aim = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI - 4;
        // The muzzle is read from the rifle's node just below, so the node has to be turned now
        // and not in the next OnUpdate. Salute comes after it, so that the new recoil does not
        // shift the dart's start.
        Place();
        Salute();
        var muzzle = stage.ToLocal(rifle.ToWorld(new(Muzzle, 0)));
        var dart = stage.AddSprite("dart", muzzle.X, muzzle.Y, 74, 27, kit.Bundle);
        dart.Node.LocalAngle = Aim;
        var trail = Trail.Create(stage, dart.Node, glows: false);
        (trail.Color, trail.Width, trail.Seconds) = (Color.FromHex("#ff7a30"), 18, 0.2f);
        var end = stage.ToLocal(goal);
        yield return dart.Node.FlyTo(new(end.X, end.Y), 0.2f);
        dart.Node.Destroy();
        // The trail is a node of its own and outlasts the dart by its 0.2 seconds, so that its
        // tail can run out. The caller goes on 0.4 seconds after the shot.
        yield return Wait.Seconds(trail.Seconds);
        trail.Node.Destroy();
    }

    protected override void OnUpdate()
    {
        // Covers a share of the remaining way, at most all of it, so that a long frame can't swing
        // past Aim. Recoil is gone after 0.25 seconds, the flash after about 0.14.
        aim += (Aim - aim) * MathF.Min(1, Time.Delta * 8);
        kick = MathF.Max(0, kick - Time.Delta * 4);
        flash.Alpha = MathF.Max(0, flash.Alpha - Time.Delta * 7);
        Place();
    }

    private void Place()
    {
        // Full recoil lifts the barrel by 9 degrees and pushes the rifle back by 26. Both are
        // worked out from the resting pose, so they do not add up over the frames.
        rifle.LocalAngle = aim + 9 * kick;
        var back = 26 * kick;
        rifle.LocalPosition = new(Shoulder.X - back, Shoulder.Y, 0);
    }
}
