using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game60;

/// <summary>A crate that the truck drops beside a row of the board, with the animal that will break out of it.</summary>
public sealed class FGBoxAnimal
{
    /// <summary>From the middle of the board.</summary>
    public const float X = 430;

    private const float DropSeconds = 0.55f;

    private readonly SlotScene kit;
    private readonly Node place;
    private readonly Character inmate;
    private readonly Node bars;
    private readonly Node apple;
    private readonly Particles straw;

    public FGBoxAnimal(SlotScene kit, Node layer, int row)
    {
        this.kit = kit;
        place = layer.AddNode("Box", X, FGIconAnimal.PlaceOf(0, row).Y);
        place.AddSprite("crate", atlas: kit.Bundle);
        inmate = Character.Create(place, kit.Bundle, "symbol_30", 96, 0, -46);
        foreach (var animal in Enum.GetValues<AnimalType>())
            inmate.AddSkin($"{animal}", (Character.Figure, SymbolNames.Of(FGIconAnimal.SymbolOf(animal))));
        inmate.Add(Acts.Walk(Acts.IdleName, 0.5f));
        bars = place.AddSprite("bars", atlas: kit.Bundle).Node;
        apple = place.AddSprite("apple", 0, -20, 56, 56, kit.Bundle).Node;
        straw = kit.AddBurst(layer, "straw", "crumb");
        Hide();
    }

    /// <summary>Flies off the truck and lands with a thud that shakes the barn.</summary>
    public IEnumerator Drop(EscapeAnimalObj animal, Vector3 truck)
    {
        var goal = place.LocalPosition;
        inmate.SetSkin($"{animal.Type}");
        (place.Active, apple.Active) = (true, false);
        Close(true);
        place.LocalPosition = place.Parent!.ToLocal(truck);
        yield return place.FlyTo(new(goal.X, goal.Y), DropSeconds, arc: 120);
        straw.EmitAt(goal, 10);
        var board = kit.Board.LocalPosition;
        yield return Motions.Over(
            0.25f,
            t => kit.Board.LocalPosition = board + new Vector3(0, 7 * (1 - t) * MathF.Sin(t * 25), 0)
        );
        kit.Board.LocalPosition = board;
    }

    /// <summary>Splinters fly, and the crate is empty.</summary>
    public void BreakOut()
    {
        straw.EmitAt(place.LocalPosition, 18);
        Close(false);
    }

    /// <summary>The runaway is back.</summary>
    public void TakeBack()
    {
        apple.Active = false;
        Close(true);
    }

    /// <summary>Flies in from the farmer's wife.</summary>
    public IEnumerator GetApple(Vector3 from)
    {
        apple.Active = true;
        apple.LocalPosition = place.ToLocal(from);
        return apple.FlyTo(new(0, -20), 0.5f, arc: 110);
    }

    public void Hide() => place.Active = false;

    private void Close(bool isClosed) => bars.Active = inmate.Node.Active = isClosed;
}
