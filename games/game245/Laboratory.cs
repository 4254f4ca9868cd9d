using Engine;
using Games.Kit;

namespace Game245;

/// <summary>The professor stands behind his bench, a great flask boils, and a small one pours new reagents into the reels.</summary>
public sealed class Laboratory
{
    private readonly Node flask;
    private readonly Particles drops;
    private Tween? way;

    public Laboratory(SlotScene kit, string bonus)
    {
        kit.Home.AddMotes("#e6ff9a");
        kit.Home.Hang("atom", 540, 110, sway: 8);
        var cellar = kit.AddWorld(bonus);
        cellar.AddMotes("#8aff5a", rise: 50);
        cellar.AddMist("#50ff6060");
        foreach (var world in (World[])[kit.Home, cellar])
        {
            world.Stand("microscope", -790, 200, sway: 0);
            world.Stand("microscope", 760, 200, sway: 0);
        }

        kit.AddCharacter("hero", -525, 230, y: 72).Add(Acts.Rock());
        kit.Ground.AddSprite("bench", -560, 44, atlas: kit.Bundle);
        kit.Scenery.AddSprite("still", 532, -70, atlas: kit.Bundle);
        var bubbles = kit.AddBurst(kit.Scenery.AddNode("Bubbles", 532, 80), "bubble");
        (bubbles.Rate, bubbles.Direction, bubbles.Speed, bubbles.Gravity) = (5, (70, 110), (40, 90), -40);
        (bubbles.Life, bubbles.Size, bubbles.Drag) = ((1.6f, 2.4f), (0.15f, 0.5f), 0.4f);

        flask = kit.Front.AddNode("Pourer", 330, 232);
        flask.AddSprite("pourer", 30, 16, atlas: kit.Bundle).Node.LocalAngle = 115;
        drops = kit.AddBurst(kit.Front, "drop");
        (drops.Direction, drops.Speed, drops.Rotation, drops.Spin) = ((255, 285), (100, 380), 0, 0);
        (drops.Life, drops.Tints) = (0.6f, [.. ((string[])["#ff6ad0", "#7aff5a", "#5ad8ff"]).Select(Color.FromHex)]);
    }

    /// <summary>The small flask hurries over a reel, pours, and goes back.</summary>
    public void Pour(float x)
    {
        var home = flask.LocalPosition with { X = 330 };
        way?.Kill();
        drops.EmitAt(home with { X = x }, 4);
        way = Tween.Sequence().Wait(0.4f).Then(x, home.X, 0.4f, Place).Ease(Ease.InOutSine).Bind(drops);
        Place(x);

        void Place(float at) => flask.LocalPosition = home with { X = at };
    }
}
