/*
 * Dresses the stage for the bonus game and clears it again. startSwitchBonusFrame changes the
 * world and then sets m_bGoldRoll, the flag that keeps the lamps flickering. downArm has to follow
 * the switch to the bonus, or its lamp loop would end at once; the switch back lets the lamps fade
 * out, and UpArm folds the mirrors away.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game37;

/// <summary>The stage of the bonus game: another glass behind the rings, two mirrors that fold in, and lamps that flicker.</summary>
public sealed class CBonusAnimation : Component
{
    private const int FadeFrames = 20;
    private const int ArmStep = 6;

    /// <summary>Of the lamps, as they take turns.</summary>
    private static readonly float[] Flicker = [1, 0.6f, 0.8f];

    private SlotScene kit = null!;
    private SoundHolder sounds = null!;
    private Node[] aryArm = null!;
    private Sprite[] aryLightingAnimation = null!;

    private bool m_bGoldRoll;

    /// <summary>Its node is the middle of the rings, over the frame.</summary>
    public void Build(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        // Left first, then right: Turn relies on this order.
        aryArm = [.. ((int[])[-1, 1]).Select(AddArm)];
        aryLightingAnimation =
        [
            .. Enumerable
                .Range(0, Dial.Lines)
                .Select(line =>
                {
                    var place = CGameRoll.At(CGameRoll.AngleOf(line), CGameRoll.LampRadius);
                    Node.AddSprite($"lamp_{line}", place.X, place.Y, 62, 62, kit.Bundle);
                    var light = Node.AddLight("glow", place.X, place.Y, 170);
                    light.Node.AddLight("flare", 0, 0, 100, "#ffffff60");
                    light.Color = CGameRoll.LightOf(line);
                    light.Node.Active = false;
                    return light;
                }),
        ];
    }

    /// <summary>The glass behind the rings changes its colours.</summary>
    public IEnumerator startSwitchBonusFrame(bool isBonus)
    {
        kit.Worlds.Show(isBonus ? "bonus" : "", FadeFrames / 60f);
        yield return Wait.Frames(FadeFrames);
        // Set after the fade, so on the way out the lamps keep flickering until the glass has
        // changed.
        m_bGoldRoll = isBonus;
    }

    /// <summary>The mirrors fold in, and the lamps begin to flicker.</summary>
    public IEnumerator downArm()
    {
        foreach (var arm in aryArm)
            arm.Active = true;
        // From -90 to 0 in steps of 6 makes 16 turns, one per frame.
        for (var angle = -90; angle <= 0; angle += ArmStep)
            yield return Turn(angle);
        yield return Wait.Seconds(0.5f);
        // Doesn't return until the flag has fallen and the lamps are dark, so a caller that waits
        // for downArm waits for the whole bonus game.
        yield return startLightShinLoop();
    }

    public IEnumerator UpArm()
    {
        for (var angle = 0; angle >= -90; angle -= ArmStep)
            yield return Turn(angle);
        foreach (var arm in aryArm)
            arm.Active = false;
    }

    /// <summary>
    /// The null is for the callers' yield return: the mirrors turn, and the routine rests until the
    /// next frame. The right mirror takes the opposite angle.
    /// </summary>
    private object? Turn(int angle)
    {
        (aryArm[0].LocalAngle, aryArm[1].LocalAngle) = (angle, -angle);
        return null;
    }

    private Node AddArm(int side)
    {
        // while it hangs there, it takes the corner of the collectors
        var arm = kit.Scenery.AddEdge("Arm", top: 60).AddNode("Mirror", side * 586);
        arm.AddLight("beam", -side * 150, -150, 420, "#fff0b050").Node.LocalAngle = side * 52;
        arm.AddSprite("mirror", 0, -72, atlas: kit.Bundle);
        arm.AddLight("flare", 0, -130, 150, "#ffffffa0").Breathing(0.4f, 0.8f);
        arm.Add<Lobby.TakenCorner>();
        // Hidden until downArm, and hidden again after UpArm.
        arm.Active = false;
        return arm;
    }

    private IEnumerator startLightShinLoop()
    {
        sounds.PlaySound("lamps", loop: true);
        foreach (var light in aryLightingAnimation)
            light.Node.Active = true;
        var (alpha, turn) = (0f, 0);
        // Outlives the flag until alpha is back at 0. At 0.05 a frame, the lamps take about 20
        // frames to come up and as many to fade.
        for (var timer = 0; m_bGoldRoll || alpha > 0; timer++)
        {
            alpha = Maths.Clamp01(alpha + (m_bGoldRoll ? 0.05f : -0.05f));
            // The pattern moves on every 3 frames, and every 5 while the lamps fade.
            if (timer % (m_bGoldRoll ? 3 : 5) == 0)
                turn++;
            // Each lamp is one step ahead of the one before: at turn 1, lamps 0, 1 and 2 get 0.6,
            // 0.8 and 1 times alpha.
            foreach (var (lamp, light) in aryLightingAnimation.Index())
                light.Alpha = alpha * Flicker[(turn + lamp) % Flicker.Length];
            yield return null;
        }
        sounds.StopSound("lamps");
        foreach (var light in aryLightingAnimation)
            light.Node.Active = false;
    }
}
