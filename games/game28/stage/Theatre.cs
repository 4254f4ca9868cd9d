/*
 * Builds the scenery and the curtain from the kit's layers. Furnish adds lights, magician, rabbit
 * and doves, and returns only the magician, since the others run by themselves. HangCurtain makes
 * the leaves and the seal, and one clip that moves them all by node name.
 */
using Engine;
using Games.Kit;

namespace Game28;

/// <summary>The magician, his rabbit and the curtain behind which one world becomes another.</summary>
public static class Theatre
{
    public const string Conjure = "conjure";

    /// <returns>The magician.</returns>
    public static Character Furnish(SlotScene kit)
    {
        kit.Home.AddMotes("#ffe0a0");
        foreach (var side in (int[])[-1, 1])
        {
            var beam = kit.Home.Ceiling.AddLight("beam", side * 470, -220, 0, "#ffe6b060");
            beam.SetSize(260, 560);
            // The side shifts the second argument, giving 3 on the left and 5 on the right, so the
            // two beams don't swing alike.
            beam.Node.Swaying(9, 4 + side);
        }
        var magician = kit.AddCharacter("hero", -468, 400);
        magician.AddProp("Wand", "wand", 116, 236, 90);
        magician.Add(Acts.Rock(), Acts.Throw(Conjure, 0.9f, "Wand"));
        AddRabbit(kit);
        foreach (var (size, x, y) in ((int, float, float)[])[(78, 330, 404), (104, 532, 350)])
            Character.Create(kit.Ground, kit.Bundle, "dove", size, x, y).Add(Acts.Hover(), Acts.Rock());
        return magician;
    }

    /// <summary>Two leaves of velvet sweep together, and apart again.</summary>
    public static Curtain HangCurtain(SlotScene kit)
    {
        const int half = 500;
        const int open = 1540;
        var node = Curtain.AddNode(kit);
        var clip = new Clip();
        foreach (var (name, side) in ((string, int)[])[("Left", -1), ("Right", 1)])
        {
            // The negated side mirrors the right leaf. The node's name must match the one given to
            // the clip below.
            var leaf = node.AddSprite("velvet", 0, 0, 1040, 800, kit.Bundle);
            (leaf.Node.Name, leaf.Node.LocalScale) = (name, new(-side, 1, 1));
            // Closed from 0.8 to 1.3: leaves 1040 wide, with their middles at 500 to either side,
            // overlap by 40 and leave no gap.
            clip.On(name)
                .X(
                    (0, side * open),
                    (0.8f, side * half, Ease.InOutSine),
                    (1.3f, side * half),
                    (2.1f, side * open, Ease.InOutSine)
                );
        }
        var seal = node.AddNode("Seal");
        seal.AddRays(0, 0, 900, "#ffd08070");
        seal.AddSprite("top_hat", 0, 40, 240, 240, kit.Bundle);
        seal.AddSprite("wand", 90, -30, 180, 180, kit.Bundle);
        clip.On("Seal").Scale((0.75f, 0), (1, 1, Ease.OutBack), (1.3f, 1), (1.45f, 0, Ease.InBack));
        // The covered moment must lie while the leaves are shut; at 1 the seal has also just
        // reached its full size.
        return Curtain.Create(node, clip, coveredAt: 1);
    }

    /// <summary>He looks out of a hat on the right side of the stage, and ducks now and then.</summary>
    private static void AddRabbit(SlotScene kit)
    {
        var place = kit.Ground.AddNode("Rabbit", 370);
        // Back of the hat, rabbit, front of the hat: added in this order so that he sits inside
        // it.
        place.AddSprite("hat_back", 0, 172, atlas: kit.Bundle);
        var rabbit = Character.Create(place, kit.Bundle, "rabbit", 150, 0, 130);
        rabbit.Add(Acts.Rock());
        kit.Won.Add(win =>
        {
            if (!kit.IsSmall(win))
                rabbit.Play(Acts.CheerName);
        });
        place.AddSprite("hat_front", 0, 88, atlas: kit.Bundle);
    }
}
