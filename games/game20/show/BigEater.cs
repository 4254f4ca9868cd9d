/*
 * Shows a taken cell as two flights that run at the same time: the dish goes to the eater's mouth
 * and sets off his eating, the plate goes to the pile of its colour. Take starts both coroutines
 * for one cell, and those of several cells can overlap. The moving sprites live on the flights
 * layer and are destroyed on arrival, while piled plates hang on this component's own node.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game20;

/// <summary>Eats whatever lay on a line of one colour, and piles up the empty plates beside him.</summary>
public sealed class BigEater : Component
{
    private const string Eat = "eat";
    private const int MostPlates = 16;
    private const int RiceOfDish = 14;
    private const int PlateHeight = 9;
    private const int Size = 248;

    /// <summary>Of his height.</summary>
    private const float MouthAt = 0.46f;

    /// <summary>
    /// Indexed by plate colour, so a further colour needs a further list here.
    /// </summary>
    private readonly List<Node>[] piles =
    [
        [],
        [],
        [],
    ];
    private SlotScene kit = null!;
    private Character eater = null!;
    private Node flights = null!;
    private Particles rice = null!;

    public static BigEater Create(SlotScene kit, float x)
    {
        var eater = kit.AddCharacter("hero", x, Size);
        eater.AddProp("Dish", SymbolNames.Of(1), 0, Size * MouthAt, 64);
        eater.Add(Acts.Eat(Eat, 0.9f, "Dish"));
        return kit.Ground.Add<BigEater>(it =>
        {
            (it.kit, it.eater, it.flights) = (kit, eater, SlotScene.AddLayer(kit.Root, "Flights", 6));
            it.rice = kit.AddBurst(it.flights, "rice");
        });
    }

    public void Take(CFrameSingleUnit frame)
    {
        // Style is the cell byte, so 13 means colour 1 and dish 4; it must still hold the old cell
        // when this is called.
        var (colour, place) = (Board.ColourOf(frame.Style), flights.ToLocal(frame.Node.Position));
        rice.EmitAt(place, RiceOfDish);
        Run(FlyDish(SymbolNames.Of(Board.IconOf(frame.Style)), place));
        Run(FlyPlate(colour, place));
    }

    private IEnumerator FlyDish(string dish, Vector3 from)
    {
        var sprite = flights.AddSprite(dish, from.X, from.Y, 80, 80, kit.Bundle);
        var mouth = flights.ToLocal(eater.Node.Position) + new Vector3(0, MouthAt * Size, 0);
        Tween.Value(1, 0.4f, 0.6f, size => sprite.Node.LocalScale = new(size, size, 1)).Bind(sprite);
        yield return sprite.Node.FlyTo(new(mouth.X, mouth.Y), 0.6f, arc: 90);
        sprite.Node.Destroy();
        // Dishes may arrive close together; eating that is already under way is not started again.
        if (eater.Playing != Eat)
            eater.Play(Eat);
    }

    /// <summary>It flattens on its way, and lies on its pile as it is seen from the side.</summary>
    private IEnumerator FlyPlate(int colour, Vector3 from)
    {
        var pile = piles[colour];
        if (pile.Count == MostPlates)
            Clear(pile);
        // Joins the pile unseen at take-off, so that plates still in the air already count and the
        // next one lies higher: 30, 39, up to 165.
        var lying = Node.AddSprite($"edge_{colour}", PileX(colour), 30 + PlateHeight * pile.Count, 62, 17, kit.Bundle);
        lying.Alpha = 0;
        pile.Add(lying.Node);
        var sprite = flights.AddSprite($"plate_{colour}", from.X, from.Y, 100, 100, kit.Bundle);
        var goal = flights.ToLocal(lying.Node.Position);
        // Ends about 78 wide and 16 high, close to the edge sprite of 62 by 17 that then appears.
        Tween.Value(1, 0.16f, 0.8f, flat => sprite.Node.LocalScale = new(0.74f + 0.26f * flat, flat, 1)).Bind(sprite);
        yield return sprite.Node.FlyTo(new(goal.X, goal.Y), 0.8f, arc: 140);
        sprite.Node.Destroy();
        lying.Alpha = 1;
    }

    private static float PileX(int colour) => -606 + 62 * colour;

    private static void Clear(List<Node> pile)
    {
        foreach (var plate in pile)
            plate.Destroy();
        pile.Clear();
    }
}
