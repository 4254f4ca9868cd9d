/*
 * Shows which side an award's free games go to; the side is given, and the spin only leads to it.
 * Open wipes the marks of the last time, Choose turns the sword and lights the side, with a notice
 * if it has no bet, and Close shrinks the wheel and hides it. They have to be called in that
 * order.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game29;

/// <summary>The small wheel whose sword points at the side that hosts the free games.</summary>
public sealed class CBonusTurnTable
{
    /// <summary>
    /// Degrees from the top at which the sword may rest. Choose gives them the side's sign: 90 for
    /// the light side ends a quarter turn to the right, for the dark side a quarter to the left.
    /// </summary>
    private static readonly int[] Award = [45, 90, 135];

    private readonly SoundHolder sounds;
    private readonly Node whole;
    private readonly Node pin;
    private readonly Dictionary<Side, Node> lights;
    private readonly Dictionary<Side, Node> m_Nobet;

    public CBonusTurnTable(SlotScene kit, SoundHolder sounds, Node stage)
    {
        this.sounds = sounds;
        whole = stage.AddNode("Choose");
        whole.AddSprite("glow", 0, 0, 780, 780).Color = Color.FromHex("#000000c0");
        whole.AddSprite("dial", atlas: kit.Bundle);
        lights = new() { [Side.Dark] = AddLight("#ff603070", -84), [Side.Light] = AddLight("#90d8ff70", 84) };
        pin = whole.AddSprite("pin", atlas: kit.Bundle).Node;
        m_Nobet = new() { [Side.Dark] = AddNotice("no_bet_dark"), [Side.Light] = AddNotice("no_bet_light") };
        whole.Active = false;

        Node AddLight(string color, float x)
        {
            var light = whole.AddNode("Winner", x, 0);
            light.AddRays(0, 0, 330, color);
            return light;
        }

        Node AddNotice(string sprite) => whole.AddSprite(sprite, 0, -130, atlas: kit.Bundle).Node;
    }

    public IEnumerator Open()
    {
        // The wheel is used again for each award, so the light and the notice of the last one go
        // out first.
        foreach (var mark in lights.Values.Concat(m_Nobet.Values))
            mark.Active = false;
        pin.LocalAngle = 0;
        whole.Active = true;
        sounds.PlaySound("dial_opens");
        return Motions.Over(0.45f, Resize, Ease.OutBack);
    }

    /// <summary>Spins the sword, clockwise to the light side.</summary>
    public IEnumerator Choose(Side side, bool hasBet)
    {
        sounds.PlaySound("dial_turns", loop: true);
        // Starts at 0, which matches the angle Open has set, so the sword doesn't jump.
        yield return new PointerSpin().Run(
            0,
            (side == Side.Light ? 1 : -1) * Maths.RandomOf(Award),
            angle => pin.LocalAngle = -angle,
            arrived: () =>
            {
                // The turning sound loops, so it has to be stopped on arrival.
                sounds.StopSound("dial_turns");
                sounds.PlaySound("dial_stops");
                lights[side].Active = true;
            }
        );
        if (hasBet)
            yield break;
        sounds.PlaySound("no_bet");
        m_Nobet[side].Active = true;
        yield return m_Nobet[side].Rattle(5, 0.4f);
    }

    public IEnumerator Close()
    {
        // Hidden only once it has shrunk, or the closing would not be seen.
        yield return Motions.Over(0.25f, share => Resize(1 - share), Ease.InBack);
        whole.Active = false;
    }

    private void Resize(float size) => whole.LocalScale = new(size, size, 1);
}
