using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using static Games.Kit.Character;

namespace Game60;

/// <summary>
/// A runaway on the board. It stands on a plate as a wild with its factor, and leaves that behind to run; a lock puts a
/// fence before it.
/// </summary>
public sealed class FGIconAnimal
{
    private const string Gallop = "Run";
    private const string Shock = "Shock";
    private const string Lock = "Lock";
    private const string Locked = "Locked";
    private const string Unlock = "Unlock";
    private const string Fence = $"{Body}/Fence";
    private const string Padlock = $"{Body}/Padlock";
    private const int Size = 118;

    /// <summary>From one column to the next.</summary>
    private const float StepSeconds = 0.36f;

    /// <summary>On the way home it is in a hurry.</summary>
    private const float HurrySeconds = 0.14f;

    private readonly Node place;
    private readonly Sprite plate;
    private readonly Character figure;
    private readonly Sprite factor;
    private readonly Sprite dust;
    private readonly Particles straw;

    /// <param name="layer">Over the reels and the icons that celebrate on them.</param>
    public FGIconAnimal(SlotScene kit, Node layer)
    {
        place = layer.AddNode("Runaway");
        plate = place.AddSprite("runaway", atlas: kit.Bundle);
        dust = place.AddSprite("dust", 76, -30, 84, 84, kit.Bundle);
        figure = Character.Create(place, kit.Bundle, "symbol_30", Size, 0, -Size / 2f);
        foreach (var animal in Enum.GetValues<AnimalType>())
            figure.AddSkin($"{animal}", (Figure, SymbolNames.Of(SymbolOf(animal))));
        figure.AddProp("Fence", "pen", 0, 44, 116);
        figure.AddProp("Padlock", "padlock", 0, 44, 54);
        figure.Add(
            Acts.Walk(Gallop, 0.22f),
            new Clip(Shock)
                .On(Body)
                .Y((0, 0), (0.12f, 46, Ease.OutQuad), (0.26f, 0, Ease.InQuad), (0.34f, 0))
                .ScaleY((0, 1), (0.12f, 1.12f), (0.28f, 0.84f), (0.4f, 1)),
            new Clip(Lock)
                .On(Fence)
                .Alpha((0, 1))
                .Y((0, 260), (0.28f, 44, Ease.InQuad), (0.36f, 56), (0.44f, 44))
                .On(Padlock)
                .Alpha((0, 0), (0.44f, 0), (0.45f, 1))
                .Scale((0, 2.4f), (0.45f, 2.4f), (0.62f, 1, Ease.InQuad))
                .On(Body)
                .ScaleY((0.26f, 1), (0.34f, 0.8f), (0.46f, 1))
                .Lasting(0.75f),
            Acts.Idle(Locked, 0.8f).On(Fence).Alpha((0, 1)).On(Padlock).Alpha((0, 1)),
            new Clip(Unlock)
                .On(Padlock)
                .Alpha((0, 1), (0.2f, 1), (0.35f, 0))
                .Angle((0, 0), (0.2f, -40), (0.35f, -70))
                .On(Fence)
                .Alpha((0, 1), (0.6f, 1), (0.75f, 0))
                .Y((0, 44), (0.3f, 44), (0.75f, 230, Ease.InQuad))
        );
        factor = place.AddSprite("factor_cow", 14, -42, atlas: kit.Bundle);
        straw = kit.AddBurst(layer, "straw");
        Hide();
    }

    public static int SymbolOf(AnimalType animal) => FreeBoard.FirstRunaway + (int)animal;

    /// <summary>The middle of a cell, of the box beside the board, or of freedom.</summary>
    public static Vector2 PlaceOf(int reel, int row)
    {
        var shape = SlotMachines.Shape;
        var first = shape.MiddleOf(new(0, row));
        return new(reel == EscapeAnimalObj.Box ? FGBoxAnimal.X : first.X + reel * shape.CellWidth, first.Y);
    }

    /// <summary>Bursts out of its box, or goes on from where it stands.</summary>
    public IEnumerator MoveForward(Run run)
    {
        var (animal, from, to) = run;
        if (from == EscapeAnimalObj.Box)
            Show(animal);
        yield return RunTo(PlaceOf(to, animal.Row), StepSeconds);
        if (to == EscapeAnimalObj.Away)
        {
            straw.EmitAt(place.LocalPosition, 14);
            Hide();
        }
    }

    /// <summary>Sees the apple, and is back in its box in no time.</summary>
    public IEnumerator MoveBack(Run run)
    {
        yield return figure.Perform(Shock);
        figure.Mirrored = true;
        yield return RunTo(PlaceOf(run.To, run.Animal.Row), HurrySeconds * (run.To - run.From));
        Hide();
    }

    public IEnumerator LockIn()
    {
        figure.RestClip = Locked;
        return figure.Perform(Lock);
    }

    public IEnumerator SetFree()
    {
        figure.RestClip = Acts.IdleName;
        return figure.Perform(Unlock);
    }

    /// <summary>Celebrates as a part of a line.</summary>
    public void Prize()
    {
        if (figure.RestClip == Acts.IdleName)
            figure.Play(Acts.CheerName);
        straw.EmitAt(place.LocalPosition, 6);
    }

    /// <summary>Others are the heroes of the moment.</summary>
    public void SetMask(bool isShown) => figure.Tint = plate.Color = factor.Color = isShown ? Color.Gray : Color.White;

    public void Hide() => place.Active = false;

    private void Show(EscapeAnimalObj animal)
    {
        figure.SetSkin($"{animal.Type}");
        factor.SpriteName = $"factor_{animal.Type}".ToLowerInvariant();
        var box = PlaceOf(EscapeAnimalObj.Box, animal.Row);
        (place.LocalPosition, place.Active) = (new(box, 0), true);
        (figure.RestClip, figure.Mirrored) = (Acts.IdleName, false);
        SetMask(false);
    }

    private IEnumerator RunTo(Vector2 goal, float seconds)
    {
        (plate.Enabled, dust.Enabled) = (false, true);
        dust.Node.LocalPosition = new(figure.Mirrored ? -76 : 76, -30, 0);
        dust.Flip = figure.Mirrored ? Flip.Horizontal : Flip.None;
        figure.Play(Gallop, loop: true);
        straw.EmitAt(place.LocalPosition - new Vector3(0, 40, 0), 5);
        yield return place.FlyTo(goal, seconds);
        (plate.Enabled, dust.Enabled) = (true, false);
        figure.Play(figure.RestClip!, loop: true);
    }
}
