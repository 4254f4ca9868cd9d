/*
 * Builds the wheel from its sails and spins it to a given one. Each sail is mounted at the
 * opposite of its target angle, so turning the wheel to that target brings it upright under the
 * pointer. Play works with a falling angle of its own through a fast stretch, a slow one and a
 * swing, and leaves the wheel at the plain target, from which the next spin can start.
 */
using System.Collections;
using Engine;
using Games.Kit;
using static Game68.Sounds;

namespace Game68;

/// <summary>The wheel: a giant pinwheel of twelve sails under a pointer.</summary>
public sealed class Roulette
{
    public const int Radius = 236;

    private const int Sails = 12;
    private const int SailAngle = 360 / Sails;
    private const int FullTurns = 6;
    private const float m_fSlowSpeed = 5;

    private readonly SoundHolder sounds;
    private readonly Sprite m_spriteSpinBG;
    private readonly Sprite[] sails;
    private readonly Sprite hub;
    private readonly Node crown;
    private readonly Node pointer;

    public Roulette(SlotScene kit, Node parent, SoundHolder sounds)
    {
        this.sounds = sounds;
        Wheel = parent.AddNode(nameof(Roulette));
        sails =
        [
            .. Enumerable
                .Range(0, Sails)
                .Select(index =>
                {
                    var spoke = Wheel.AddNode("Sail");
                    // Sail 3 has the target -180 + 90 = -90 and is mounted at 90, so the two
                    // cancel out when the wheel stands at -90.
                    spoke.LocalAngle = -getTableTarGet(index);
                    return spoke.AddSprite("sail_1_0", 0, Radius / 2f, 130, Radius + 4, kit.Bundle);
                }),
        ];
        hub = Wheel.AddSprite("pinwheel_0", 0, 0, 150, 150, kit.Bundle);
        m_spriteSpinBG = parent.AddSprite("spinbg_1", 0, 0, 548, 548, kit.Bundle);
        Lamps = LedStrip.Create(kit, parent, Enumerable.Range(0, 2 * Sails).Select(LampPlace));
        crown = parent.AddSprite("crown", 0, 6, 84, 84, kit.Bundle).Node;
        pointer = parent.AddNode("Pointer", 0, Radius + 14);
        pointer.AddSprite("pointer", 0, -18, 62, 62, kit.Bundle).Node.LocalAngle = -90;
        Character.Create(pointer, kit.Bundle, "hero", 70, 0, -14);
    }

    public Node Wheel { get; }

    public LedStrip Lamps { get; }

    /// <summary>The wheel's angle when this sail is under the pointer.</summary>
    public static int getTableTarGet(int index) => -180 + SailAngle * index;

    /// <param name="hasRespin">Only a first turn has the sails that bring another.</param>
    public void ChangeSprite(bool isSuper, bool hasRespin)
    {
        var kind = isSuper ? 2 : 1;
        // Awards repeat round the wheel, as the remainder of the index names the sprite. Award 0
        // has a second face for turns that can bring another.
        foreach (var (index, sail) in sails.Index())
            sail.SpriteName =
                index % GameData.BONUS_INDEX_MAX is var award && award == 0 && hasRespin
                    ? $"sail_{kind}_respin"
                    : $"sail_{kind}_{award}";
        (m_spriteSpinBG.SpriteName, hub.SpriteName, crown.Active) = (
            $"spinbg_{kind}",
            isSuper ? "pinwheel_3" : "pinwheel_0",
            isSuper
        );
    }

    public void SetRouletteRandomRotate() => Wheel.LocalAngle = Maths.RandomInt(0, Sails) * SailAngle;

    /// <summary>Gathers speed, slows down over its last turn, and swings out on the sail.</summary>
    public IEnumerator Play(int index)
    {
        sounds.PlaySound(Index_BGWheel);
        // Six whole turns below the target: sail 0 ends at -180 - 2160 = -2340.
        var final = getTableTarGet(index) - 360 * FullTurns;
        // The remainder keeps its minus sign, so the start is never above 0: 330 becomes -30, and
        // -180 stays. The wheel thus always turns downwards to the end.
        var (angle, speed) = ((Wheel.LocalAngle - 360) % 360, 1f);
        yield return null;
        while (Turn(speed < 23 ? speed * 1.33f : 30, until: final + 300))
            yield return null;
        // Waits first, since the check that ended the loop above didn't move the wheel. Speed then
        // drops by 9% a frame, but never below 5, so the end is always reached.
        do yield return null;
        while (Turn(Math.Max(m_fSlowSpeed, speed * 0.91f), until: final + m_fSlowSpeed));

        sounds.PlaySound(Index_BGWheelStop);
        pointer.LocalAngle = 0;
        // The swing starts from the last speed and keeps 70% each frame while the cosine changes
        // its side. From 5 it falls below 0.1 after 11 frames.
        for (var (swing, phase) = (speed, 0); swing >= 0.1f; phase++)
        {
            yield return null;
            swing *= 0.7f;
            Wheel.LocalAngle = final - swing * MathF.Cos(phase);
        }
        // The same pose without the six extra turns, so angles don't pile up from spin to spin.
        Wheel.LocalAngle = getTableTarGet(index);

        bool Turn(float newSpeed, float until)
        {
            // Stored even when the limit is already reached and the wheel stays put; the next
            // phase takes over this speed.
            speed = newSpeed;
            if (angle <= until)
                return false;
            Wheel.LocalAngle = angle -= speed;
            // Rises from 0 towards 15 degrees as a sail goes by and falls back at each multiple of
            // 30, like a flap that the sails push.
            pointer.LocalAngle = Math.Abs(angle % SailAngle) / 2;
            return true;
        }
    }

    private static (float, float) LampPlace(int lamp)
    {
        // Half a step off the top, so the 24 lamps sit at 7.5, 22.5 degrees and so on; the
        // negative sine runs them round to the left.
        var (sin, cos) = MathF.SinCos((lamp + 0.5f) * MathF.PI / Sails);
        return (-sin * (Radius + 7), cos * (Radius + 7));
    }
}
