/*
 * Moves the wilds of one line from the open rings to fixed seats on the frame, one coroutine a
 * ring, while the energy bar grows. Build must come first; startCollect then starts the flights
 * and keeps time beside them on its own clock. Each flight blanks the gem on its ring and shows a
 * diamond in its stead, which stays seated until removeBonusItem hides it.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game37;

/// <summary>The four wilds that open the bonus game: they fly from their line into the seats on the frame.</summary>
public sealed class Diamonds : Component
{
    private const string Seated = "diamond";
    private const int FlightFrames = 15;
    private const int Size = 66;
    private const int SeatSize = 50;

    /// <summary>
    /// Indexed by ring from the innermost, in degrees clockwise from the top. It also sets how many
    /// diamonds and lights are made, so it needs an entry for each open ring.
    /// </summary>
    private static readonly float[] SeatAngles = [-54, -18, 18, 54];

    private SoundHolder sounds = null!;
    private CGameRoll rings = null!;
    private CEnergyBar energyBar = null!;
    private Sprite[] bonusItem = null!;
    private Sprite[] lights = null!;

    public void Build(SlotScene kit, SoundHolder sounds, CGameRoll rings, CEnergyBar energyBar)
    {
        (this.sounds, this.rings, this.energyBar) = (sounds, rings, energyBar);
        lights = [.. SeatAngles.Select(_ => Node.AddLight("glow", 0, 0, 190, "#a0f0ff"))];
        bonusItem =
        [
            .. SeatAngles.Select(_ => Node.AddSprite(SymbolNames.Of(Dial.Wild), 0, 0, Size, Size, kit.Bundle)),
        ];
        removeBonusItem();
    }

    public IEnumerator startCollect(int line)
    {
        sounds.PlaySound("diamonds_fly");
        energyBar.startGrow(2, 9);
        var clock = new TickClock();
        // The flights are not awaited: the fourth takes 6 + 15 + 15 + 5 = 41 frames.
        for (var ring = 0; ring < Dial.OpenRings; ring++)
            Run(Fly(ring, line));
        yield return clock.Until(30);
        energyBar.endGrow(5);
        yield return clock.Until(73);
    }

    /// <summary>The seats are empty again.</summary>
    public void removeBonusItem()
    {
        foreach (var part in (Sprite[])[.. bonusItem, .. lights])
            part.Node.Active = false;
    }

    /// <summary>Each leaves two frames after the one inside it, swells, and takes its seat upright.</summary>
    private IEnumerator Fly(int ring, int line)
    {
        yield return Wait.Frames(2 * ring);
        var (diamond, light) = (bonusItem[ring], lights[ring]);
        var gem = rings[ring][line];
        var start = Node.ToLocal(gem.Place.Position);
        // Measured from the middle of the rings but used as a local position, so this node has to
        // lie at that middle.
        var seat = new Vector3(CGameRoll.At(SeatAngles[ring], CGameRoll.LampRadius), 0);
        // CRollItem draws nothing for a gap, so the gem seems to leave the ring; it stays gone
        // until the ring writes its gems anew.
        gem.itemIndex = CRollItem.Gap;
        (diamond.Node.Active, light.Node.Active) = (true, true);
        // An earlier flight leaves the seated picture on it.
        diamond.SpriteName = SymbolNames.Of(Dial.Wild);
        for (var frame = 1; frame <= 15; frame++)
        {
            // Grows from 68 to 76 in five frames, then holds for ten.
            Put(start, Size + 2 * Math.Min(frame, 5), 0.2f * Math.Min(frame, 5));
            yield return null;
        }
        for (var frame = 1; frame <= FlightFrames; frame++)
        {
            var share = Ease.InOutCubic.At((float)frame / FlightFrames);
            // it goes out half way, and lights up again
            var alpha = (frame <= 7 ? 7 - frame : frame - 8) / 7f;
            Put(Vector3.Lerp(start, seat, share), Size + 10, alpha, alpha);
            yield return null;
        }
        if (ring == 0)
            sounds.PlaySound("diamond_seated");
        diamond.SpriteName = Seated;
        for (var frame = 1; frame <= 5; frame++)
        {
            // Shrinks from 76 to 50; whole-number division gives 71, 66, 61, 56, 50.
            Put(seat, Size + 10 - (Size + 10 - SeatSize) * frame / 5, 1);
            yield return null;
        }

        void Put(Vector3 place, int size, float glow, float alpha = 1)
        {
            diamond.Node.LocalPosition = light.Node.LocalPosition = place;
            diamond.SetSize(size, size);
            (diamond.Alpha, light.Alpha) = (alpha, glow);
        }
    }
}
