/*
 * Builds the scenery of the home world and the bonus world, and animates the flask that pours into
 * the reels. The constructor sets up everything, including one hidden flask and one particle
 * source. Pour reuses these two for each call and replaces the movement that is still running, so
 * calls may follow closely on one another.
 */
using Engine;
using Games.Kit;

namespace Game245;

/// <summary>The professor stands before his bench, a great flask boils, and a small one pours new reagents into the reels.</summary>
public sealed class Laboratory
{
    private readonly Sprite flask;
    private readonly Particles drops;
    /// <summary>
    /// The flask's current movement, or null before the first Pour.
    /// </summary>
    private Tween? way;

    public Laboratory(SlotScene kit, string bonus)
    {
        kit.Home.AddMotes("#e6ff9a");
        kit.Home.Hang("atom", 540, 110, sway: 8);
        // The name comes from the view, which later shows this world under it.
        var cellar = kit.AddWorld(bonus);
        cellar.AddMotes("#8aff5a", rise: 50);
        cellar.AddMist("#50ff6060");
        // Both worlds get the same pair of microscopes, so they stay in place when the world
        // changes.
        foreach (var world in (World[])[kit.Home, cellar])
        {
            world.Stand("microscope", -790, 200, sway: 0);
            world.Stand("microscope", 760, 200, sway: 0);
        }

        kit.Ground.AddSprite("bench", -580, 60, atlas: kit.Bundle);
        kit.AddCharacter("hero", -532, 316).Add(Acts.Rock());
        kit.Scenery.AddSprite("still", 556, -88, 170, 340, kit.Bundle);
        var bubbles = kit.AddBurst(kit.Scenery.AddNode("Bubbles", 556, 40), "bubble");
        (bubbles.Rate, bubbles.Direction, bubbles.Speed, bubbles.Gravity) = (5, (70, 110), (40, 90), -40);
        (bubbles.Life, bubbles.Size, bubbles.Drag) = ((1.6f, 2.4f), (0.15f, 0.5f), 0.4f);

        // behind the logo
        flask = SlotScene
            .AddLayer(kit.Board, "Pouring", 2)
            .AddNode("Pourer", 330, 232)
            .Add<Sprite>(whole => whole.Alpha = 0);
        // The picture hangs in an outer node and is tilted there, so Pour can move the flask
        // without touching the tilt.
        flask.Node.AddSprite("pourer", 30, 16, atlas: kit.Bundle).Node.LocalAngle = 115;
        drops = kit.AddBurst(kit.Front, "drop");
        (drops.Direction, drops.Speed, drops.Rotation, drops.Spin) = ((255, 285), (100, 380), 0, 0);
        (drops.Life, drops.Tints) = (0.6f, [.. ((string[])["#ff6ad0", "#7aff5a", "#5ad8ff"]).Select(Color.FromHex)]);
    }

    /// <summary>A small flask appears over a reel, pours, and goes out of sight at the board's end.</summary>
    public void Pour(float x)
    {
        // The flask may still be on its way from an earlier call, so its resting x is set to 330
        // and not read from the node.
        var home = flask.Node.LocalPosition with { X = 330 };
        // Two movements at once would both set the flask's place, so the old one is ended first.
        way?.Kill();
        drops.EmitAt(home with { X = x }, 4);
        way = Tween.Sequence().Wait(0.4f).Then(x, home.X, 0.4f, Place).Ease(Ease.InOutSine).Bind(drops);
        // The movement begins with a wait of 0.4 seconds; this call puts the flask over the reel
        // at once.
        Place(x);

        // The flask is opaque until 40 before its resting place and then fades: at 290 alpha is 1,
        // at 310 it is 0.5 and at 330 it is 0.
        void Place(float at) =>
            (flask.Node.LocalPosition, flask.Alpha) = (home with { X = at }, Math.Min(1, (home.X - at) / 40));
    }
}
