/*
 * Keeps three animals in a patch of grass and lets one at a time rise and sink. OnUpdate turns
 * isUp over whenever wait runs out and eases height after it; Startle, called at the start of a
 * spin, sends the animal down and begins a new wait.
 */
using Engine;
using Games.Kit;

namespace Game21;

/// <summary>The grass at the idol's side. An animal peeps out of it now and then, and ducks when the frames turn.</summary>
public sealed class Thicket : Component
{
    private static readonly string[] Figures = ["monkey", "boar", "elephant"];

    private GrassPatch grass = null!;
    private Character[] guests = [];
    private int guest;
    private float wait = 2;
    private float height;
    private bool isUp;

    public static Thicket Create(SlotScene kit, float x, float y) =>
        kit.Home.Ground.Add<Thicket>(thicket =>
        {
            thicket.grass = GrassPatch.Create(kit.Home.Ground, kit, new(x, y), seed: 3, size: 0.62f);
            thicket.guests =
            [
                .. Figures.Select(figure => Character.Create(thicket.grass.Den, kit.Bundle, figure, 190)),
            ];
            foreach (var guest in thicket.guests)
                guest.Node.Active = false;
        });

    public void Startle()
    {
        grass.Rustle();
        (isUp, wait) = (false, Maths.RandomFloat(3, 6));
    }

    protected override void OnUpdate()
    {
        wait -= Time.Delta;
        if (wait <= 0)
        {
            (isUp, wait) = (!isUp, Maths.RandomFloat(3, 6));
            grass.Rustle(0.6f);
            // The guest changes only while the last one is practically hidden, or one animal would
            // turn into another in full view.
            if (isUp && height < 0.05f)
                guest = Maths.RandomInt(0, guests.Length);
        }
        // Ducking is three times as fast as rising: in 0.05 seconds height goes from 0 to 0.2, but
        // from 1 to 0.4. The cap of 1 stops a long frame from overshooting.
        height += ((isUp ? 1 : 0) - height) * MathF.Min(1, Time.Delta * (isUp ? 4 : 12));
        foreach (var (number, figure) in guests.Index())
        {
            figure.Node.Active = number == guest && height > 0.03f;
            figure.Node.LocalPosition = new(0, -110 + 118 * height, 0);
        }
    }
}
