/*
 * Plays the clock prize on a page of its own: two dials come in from the sides and stop on their
 * numbers, a sign turns between them, and the win is counted up. Numbers, sign and rate all come
 * from the MiniGameMission; the page only shows them and doesn't work out the rate. The page is
 * built once and reused, so Play first resets the dials and hides the sign, and at the end
 * switches the page off. Its steps overlap in places, where kit.Panel.Run starts a motion without
 * waiting for it.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>The clock that the crocodile has swallowed: two dials and a sign between them make a prize.</summary>
public sealed class MiniGame
{
    private const string Name = "時鐘羅盤";

    /// <summary>Of a dial from the middle, and before it comes in.</summary>
    private const float Side = 260;
    private const float Outside = 1000;
    private const float Height = 44;
    private const string Snap = "snap";

    /// <summary>A plus that stops on its edge means times.</summary>
    private static readonly PointerSpin Sign = new()
    {
        TopSpeed = 30,
        Frames = 30,
        Turns = 1,
        MoreTurns = 0,
    };

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Wins wins;
    private readonly Sprite page;
    private readonly Title title;
    private readonly Dial[] dials;
    private readonly Character crocodile;
    private readonly Sprite sign;

    public MiniGame(SlotScene kit, SoundHolder sounds, Wins wins)
    {
        (this.kit, this.sounds, this.wins) = (kit, sounds, wins);
        page = SlotScene.AddLayer(kit.Root, "Clocks", 4).AddNode("Page").Add<Sprite>();
        page.Node.AddSprite("scenery_clocks", atlas: kit.Bundle).Node.Add<Backdrop>();
        AddGear(-470, 190, 230, 0, seconds: 9);
        AddGear(-310, 262, 150, 1, seconds: -5.9f);
        AddGear(480, 170, 280, 1, seconds: -11);
        page.Node.AddRays(0, 10, 1300, "#ffd07040");
        page.Node.AddGlints(0, 0, 1200, 560, rate: 12);
        crocodile = AddCrocodile();
        // Index 0 is the left dial and 1 the right one; Place and Play rely on this order.
        dials = [new(kit, sounds, page.Node, 0, -Side), new(kit, sounds, page.Node, 1, Side)];
        sign = page.Node.AddSprite("plus", 0, Height, atlas: kit.Bundle);
        title = new(kit, Name);
        // Hidden until Play switches it on.
        page.Node.Active = false;
    }

    public IEnumerator Play(MiniGameMission clocks)
    {
        (page.Node.Active, page.Alpha, sign.Alpha) = (true, 0, 0);
        foreach (var dial in dials)
            dial.Reset();
        // Both dials are put out of view while the page is still transparent, since the last round
        // may have left them elsewhere.
        Place(Outside);
        sounds.PlaySound("clock_title");
        yield return Motions.Over(0.5f, share => page.Alpha = share);
        title.Open(Name);
        yield return Wait.Seconds(1.3f);
        title.Close();
        sounds.PlaySound("clock_enter");
        // From 1000 to 260: half way the distance is 630. OutBack runs a little past its end, so
        // the dials come slightly too close and then settle.
        yield return Motions.Over(0.6f, share => Place(Outside + (Side - Outside) * share), Ease.OutBack);
        yield return Wait.Seconds(0.4f);

        // The left hand starts 0.3 seconds ahead and runs alongside the right one; the handle is
        // kept to wait for it below.
        var left = kit.Panel.Run(dials[0].Spin(clocks.rateValue1));
        yield return Wait.Seconds(0.3f);
        yield return dials[1].Spin(clocks.rateValue2);
        // The right hand may stop first, because a dial's frames depend on its number: 59 for a
        // left 1, but 50 for a right 10. Without this wait the left hand could be hidden while
        // still turning.
        yield return Wait.While(() => !left.Done);
        kit.Panel.Run(dials[0].ShowResult(clocks.rateValue1));
        yield return dials[1].ShowResult(clocks.rateValue2);

        sounds.PlaySound("sign");
        (sign.Alpha, sign.Node.LocalAngle) = (1, 0);
        // The sign drops from five times its size to normal while it turns.
        kit.Panel.Run(Motions.Over(0.5f, share => sign.Node.LocalScale = new(5 - 4 * share, 5 - 4 * share, 1)));
        // A sign of 0 ends upright as a plus; a sign of 1 ends at 45 degrees, where the plus looks
        // like a times.
        yield return Sign.Run(0, 45 * clocks.sign, angle => sign.Node.LocalAngle = -angle);
        sounds.PlaySound("reveal");
        crocodile.Play(Snap);
        yield return Motions.Over(0.6f, Swell);
        // The walk doesn't show these coins again, as Collect leaves a clock prize wholly to this
        // method. The cast makes the product a long.
        yield return wins.Show((long)clocks.Rate * kit.Panel.TotalBetValue);

        sounds.PlaySound("clock_leave");
        // Place moves only the dials, so the sign would be left alone in the middle.
        sign.Alpha = 0;
        // The way in, reversed: InBack first draws the dials a little closer, then sends them out.
        yield return Motions.Over(0.4f, share => Place(Side + (Outside - Side) * share), Ease.InBack);
        yield return Motions.Over(0.4f, share => page.Alpha = 1 - share);
        page.Node.Active = false;
    }

    /// <summary>
    /// The sign of seconds differs between the gears, so that they don't all turn the same way.
    /// </summary>
    private void AddGear(float x, float y, int size, int kind, float seconds) =>
        page.Node.AddSprite($"gear_{kind}", x, y, size, size, kit.Bundle).Node.Turning(seconds);

    /// <summary>He ticks with the clock in his belly.</summary>
    private Character AddCrocodile() =>
        Character
            .Create(page.Node, kit.Bundle, "crocodile", 160, 0, -236)
            .Add(
                new Clip(Acts.IdleName)
                    .On(Character.Body)
                    .ScaleY((0, 1), (0.1f, 1.05f), (0.25f, 1), (0.5f, 1), (0.6f, 1.05f), (0.75f, 1), (1, 1)),
                new Clip(Snap)
                    .On(Character.Body)
                    .Y(
                        (0, 0),
                        (0.15f, 46, Ease.OutQuad),
                        (0.4f, 0, Ease.InQuad),
                        (0.5f, 0),
                        (0.65f, 30, Ease.OutQuad),
                        (0.9f, 0, Ease.InQuad)
                    )
                    .Angle((0, 0), (0.15f, -8), (0.4f, 6), (0.65f, -6), (0.9f, 0))
            );

    /// <summary>
    /// The dials mirror each other about the middle, so a single distance places both.
    /// </summary>
    private void Place(float side)
    {
        dials[0].Node.LocalPosition = new(-side, Height, 0);
        dials[1].Node.LocalPosition = new(side, Height, 0);
    }

    /// <summary>Both numbers and the sign grow together, and shrink back.</summary>
    private void Swell(float share)
    {
        // Half a sine wave: 1 at the start, 1.25 half way and 1 again at the end, so nothing has
        // to be put back for the next round.
        var size = 1 + 0.25f * MathF.Sin(share * MathF.PI);
        foreach (var node in (Node[])[dials[0].Node, dials[1].Node, sign.Node])
            node.LocalScale = new(size, size, 1);
    }
}
