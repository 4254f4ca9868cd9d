/*
 * Builds the truck once, hidden, and moves it through two clips that each raise a cue. The
 * arriving clip slides the body in from Road units to the right, and the leaving clip takes it
 * back the same way. DriveIn ends with the truck still shown; DriveOff hides it, so that it can
 * come again.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using static Games.Kit.Character;

namespace Game60;

/// <summary>The truck with the animals. It drives in with its horn blaring, and off again at the end.</summary>
public sealed class Truck
{
    private const string Arrive = "Shaking_In";
    private const string Leave = "Shaking_In1";
    private const string Stopped = "stopped";
    private const string Gone = "gone";
    private const float Road = 900;

    private readonly SoundHolder sounds;
    private readonly Character car;

    public Truck(SlotScene kit, SoundHolder sounds, Node ground)
    {
        this.sounds = sounds;
        car = Create(ground, kit.Bundle, "truck", 260, 462, 56);
        car.RestClip = Acts.IdleName;
        car.AddProp("Notes", "honk", -70, 220, 90);
        car.Add(
            new Clip(Acts.IdleName).On(Body).Y((0, 0), (0.07f, 2), (0.14f, 0)),
            new Clip(Arrive)
                .On(Body)
                .X((0, Road), (1.1f, 0, Ease.OutQuad))
                .Angle((0, 0), (0.9f, 0), (1.1f, -5, Ease.OutQuad), (1.3f, 2), (1.45f, 0))
                .On($"{Body}/Notes")
                .Alpha((0, 1), (1.3f, 1), (1.6f, 0))
                .Scale((0, 0.7f), (0.2f, 1.2f), (0.4f, 0.7f), (0.6f, 1.2f), (0.8f, 0.7f), (1, 1.2f), (1.4f, 0.8f))
                .Cue(1.1f, Stopped),
            new Clip(Leave)
                .On(Body)
                .Angle((0, 0), (0.25f, 5, Ease.OutQuad), (0.6f, 0))
                .X((0.2f, 0), (1.3f, Road, Ease.InQuad))
                .Cue(1.3f, Gone)
        );
        car.Node.Active = false;
    }

    /// <summary>From where the crates fly, in the world.</summary>
    public Vector3 Bed => car.Node.ToWorld(new(60, 190, 0));

    /// <summary>
    /// Shows the truck and starts sound and clip at the call itself; only the wait is left to the
    /// caller. That ends at 1.1 seconds, while the notes fade until 1.6.
    /// </summary>
    public IEnumerator DriveIn()
    {
        car.Node.Active = true;
        sounds.PlaySound("truck");
        car.Play(Arrive);
        return car.UntilCue(Stopped);
    }

    /// <summary>
    /// Nothing starts until the caller steps this iterator. Hiding waits for the cue at 1.3
    /// seconds, or the truck would vanish on the road.
    /// </summary>
    public IEnumerator DriveOff()
    {
        sounds.PlaySound("truck_leave");
        car.Play(Leave);
        yield return car.UntilCue(Gone);
        car.Node.Active = false;
    }
}
