/*
 * Adds dinosaurs, a comet and a shaking board to the shared meteor showers. Build makes the
 * figures once; EffectIn starts the reaction to a shower and EffectOut ends it. They share
 * IsShocking with the Shock coroutine, which shakes the board until EffectOut clears the flag.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Games.MeteorWilds;

namespace Game227;

/// <summary>The dinosaurs look up at the first shower. With the second a great comet crosses the sky, the ground shakes, and they duck.</summary>
public sealed class Shower(SlotScene kit) : MeteorMgr(kit)
{
    /// <summary>How far the ground goes up and down.</summary>
    private const int Shake = 7;

    /// <summary>
    /// Down within 0.2 seconds, then held until 4, so that the pose lasts until EffectOut plays the
    /// idle clip over it.
    /// </summary>
    private static readonly Clip Ducking = new Clip("duck")
        .On(Character.Body)
        .ScaleY((0, 1), (0.2f, 0.68f, Ease.OutBack), (4, 0.68f));

    /// <summary>
    /// From the upper right to the lower left in 0.9 seconds, growing from half size to three times
    /// the size as if it came nearer. The three tracks must end together.
    /// </summary>
    private static readonly Clip Crossing = new Clip()
        .X((0, 1000), (0.9f, -1100, Ease.InSine))
        .Y((0, 700), (0.9f, -700, Ease.InSine))
        .Scale((0, 0.5f), (0.9f, 3, Ease.InQuad));

    private Character[] dinosaurs = [];
    private ClipPlayer comet = null!;
    /// <summary>
    /// Set by Shock when it starts and cleared by EffectOut.
    /// </summary>
    private bool IsShocking;

    protected override MeteorStyle Style { get; } = new("#ff9030", "#300810") { FallFrames = 9 };

    protected override bool HidesReelIcons => true;

    protected override void Build()
    {
        // the neck reaches in from behind the panel
        dinosaurs = [Kit.AddCharacter("hero", -542, 268), Kit.AddCharacter("sauropod", 548, 480, y: -64)];
        // The looking clip is made for each dinosaur, because they lean at different angles and to
        // opposite sides; the ducking clip is shared.
        dinosaurs[0].Add(LookUp(14), Ducking);
        dinosaurs[1].Add(LookUp(-5), Ducking);
        foreach (var (x, size) in ((float, int)[])[(-640, 150), (470, 170), (600, 210), (690, 230)])
        {
            var fern = Kit.Ground.AddSprite("fern", x, -24, size, size, Kit.Bundle);
            fern.Pivot = Pivot.Bottom;
            fern.Lit().Node.Swaying(2, 3);
        }
        var rock = Kit.Front.AddSprite("meteor", atlas: Kit.Bundle).Node;
        (rock.Active, rock.LocalAngle) = (false, -56);
        // The rock is hidden until EffectIn shows it, and hides itself again when its flight ends.
        comet = rock.Add<ClipPlayer>(player => player.Finished.Add(() => rock.Active = false));
    }

    protected override void EffectIn(int number)
    {
        Log.Info($"index:{number} ");
        // Both clips were added under these names in Build; a new name has to be added there as
        // well.
        Array.ForEach(dinosaurs, dinosaur => dinosaur.Play(number == 1 ? "look" : Ducking.Name));
        if (number == 1)
            return;
        // Finished has hidden the rock after any earlier flight, so it must be shown before it
        // plays.
        comet.Node.Active = true;
        comet.Play(Crossing);
        Kit.Worlds.Run(Shock());
    }

    protected override void EffectOut(int number)
    {
        IsShocking = false;
        Array.ForEach(dinosaurs, dinosaur => dinosaur.Play(Acts.IdleName, loop: true));
    }

    /// <summary>Throws its head back and roars.</summary>
    private static Clip LookUp(float angle) =>
        new Clip("look")
            .Value<Character>(static (dinosaur, effort) => dinosaur.Effort = effort, (0, 0), (0.25f, 1), (4, 1))
            .On(Character.Body)
            .Angle((0, 0), (0.25f, angle, Ease.OutBack), (4, angle));

    /// <summary>
    /// The board must be at rest when this starts, because its position at that moment counts as
    /// home.
    /// </summary>
    private IEnumerator Shock()
    {
        var home = Kit.Board.LocalPosition;
        for (IsShocking = true; IsShocking; )
        {
            // Measured from home and not from the last position, so the shaking can't add up and
            // carry the board away.
            Kit.Board.LocalPosition = home with { Y = home.Y + Maths.RandomInt(-Shake, Shake) };
            yield return null;
        }
        // Puts the board back exactly, whatever the last random offset was.
        Kit.Board.LocalPosition = home;
    }
}
