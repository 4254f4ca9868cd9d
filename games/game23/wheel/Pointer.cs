using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game23;

/// <summary>
/// One of the four pointers round the wheels. The genie sends his smoke and a golden scarab to open it; while its prize is
/// counted, light flows through gem and multiplier to it.
/// </summary>
public sealed class Pointer
{
    private const float Radius = 236;
    private const float HubRadius = 58;
    private const float LightSeconds = 26 / 60f;
    private const float SmokeSeconds = 0.9f;

    private readonly SoundHolder sounds;
    private readonly Node stage;
    private readonly Vector2 way;
    private readonly Sprite arrow;
    private readonly Sprite highlight;
    private readonly Sprite beam;
    private readonly Node bug;
    private readonly Particles smoke;

    /// <param name="angle">Degrees, counted from the right against the clock.</param>
    public Pointer(SlotScene kit, SoundHolder sounds, Node stage, float angle)
    {
        (this.sounds, this.stage) = (sounds, stage);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        way = new(cos, sin);
        var place = stage.AddNode($"Pointer{angle:0}");
        place.LocalAngle = angle - 90;
        beam = place.AddLight("beam", 0, HubRadius, 0, "#ffe28a");
        beam.Pivot = Pivot.Bottom;
        highlight = place.AddLight("glow", 0, Radius - 18, 150, "#ffd060");
        arrow = place.AddSprite("pointer", 0, Radius, 46, 70, kit.Bundle);
        smoke = stage
            .AddNode("Smoke")
            .Add<Particles>(puffs =>
            {
                (puffs.Atlas, puffs.SpriteNames, puffs.Material) = (Atlas.Find("ui"), ["glow"], Material.Additive);
                (puffs.Life, puffs.Speed, puffs.Direction) = ((0.7f, 1), (240, 340), (angle - 9, angle + 9));
                (puffs.Size, puffs.Tints, puffs.Drag) = ((0.25f, 0.7f), [Color.FromHex("#50e0d8a0")], 0.6f);
                (puffs.SizeOverLife, puffs.AlphaOverLife) = (new((0, 0.3f), (1, 1.4f)), new((0, 0), (0.2f, 1), (1, 0)));
            });
        bug = stage.AddNode("Scarab");
        bug.AddSprite("scarab", 0, 0, 84, 56, kit.Bundle);
        bug.LocalAngle = angle;
        var trail = Trail.Create(stage, bug);
        trail.Width = 26;
        Reset(isOpen: false);
    }

    public void Reset(bool isOpen)
    {
        smoke.Stop();
        smoke.Clear();
        bug.Active = beam.Node.Active = false;
        arrow.Alpha = isOpen ? 1 : 0;
        Highlight(isOpen);
    }

    public void Highlight(bool isOn) => TweenAlpha.Begin(highlight.Node, 0.17f, isOn ? 0.8f : 0);

    /// <summary>Smoke drifts out of the lamp; then the scarab flies through it, and lands as a pointer.</summary>
    public IEnumerator Open()
    {
        sounds.PlaySound("smoke");
        smoke.Rate = 60;
        smoke.Play();
        yield return Wait.Seconds(SmokeSeconds);
        sounds.PlaySound("pointer_opens");
        bug.Active = true;
        yield return Motions.Over(0.6f, share => Fly(share * share), Ease.Linear);
        smoke.Stop();
        bug.Active = false;
        Highlight(true);
        stage.Add<Firework>().Burst(way * Radius, Color.FromHex("#ffd060"), 260, 16);
        yield return Motions.Over(
            0.45f,
            size => (arrow.Alpha, arrow.Node.LocalScale) = (Math.Min(1, size), new(2 - size, 2 - size, 1)),
            Ease.OutBack
        );
    }

    /// <summary>The pointer becomes a scarab again, which flies home.</summary>
    public IEnumerator Close()
    {
        sounds.PlaySound("pointer_goes");
        Highlight(false);
        (arrow.Alpha, bug.Active, bug.LocalAngle) = (0, true, bug.LocalAngle + 180);
        yield return Motions.Over(0.7f, share => Fly(1 - share), Ease.InQuad);
        (bug.Active, bug.LocalAngle) = (false, bug.LocalAngle - 180);
    }

    /// <summary>Light flows from the lamp through the prize to the pointer, and stays.</summary>
    public IEnumerator FlowIn()
    {
        beam.Node.Active = true;
        beam.Alpha = 1;
        Tween
            .Value(1, 1.35f, 0.25f, size => arrow.Node.LocalScale = new(size, size, 1))
            .Then(1.35f, 1, 0.25f, size => arrow.Node.LocalScale = new(size, size, 1))
            .Bind(arrow);
        return Motions.Over(LightSeconds, share => beam.SetSize(120, (int)((Radius - HubRadius) * share)));
    }

    public void StopLight() => TweenAlpha.Begin(beam.Node, 0.17f, 0);

    private void Fly(float share)
    {
        var place = way * float.Lerp(HubRadius, Radius, share);
        // it sways about its way
        var side = new Vector2(-way.Y, way.X) * MathF.Sin(share * MathF.Tau) * 24;
        bug.LocalPosition = new(place + side, 0);
    }
}
