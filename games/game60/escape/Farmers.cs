using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using static Games.Kit.Character;

namespace Game60;

/// <summary>The farmer and his wife step out of the cells on which they have landed.</summary>
public sealed class Farmers
{
    public const string TakesLock = "lock";
    public const string ThrowsApple = "apple";
    public const string TakesKey = "key";

    private const int Size = 220;

    private readonly Character male;
    private readonly Character female;

    public Farmers(SlotScene kit, Node layer)
    {
        male = Create("farmer", ("padlock", TakesLock));
        female = Create("wife", ("apple", ThrowsApple), ("door_key", TakesKey));
        Hide();

        Character Create(string figure, params (string Sprite, string Act)[] acts)
        {
            var farmer = Character.Create(layer, kit.Bundle, figure, Size);
            foreach (var (sprite, act) in acts)
            {
                farmer.AddProp(act, sprite, 0, Size + 20, 76);
                farmer.Add(Reach(act));
            }
            return farmer;
        }
    }

    /// <summary>Comes forward and acts. Ends at the moment that changes something for the animals.</summary>
    /// <param name="cell">Of the board.</param>
    public IEnumerator Act(string act, int cell)
    {
        var farmer = act == TakesLock ? male : female;
        var middle = SlotMachines.Shape.MiddleOf(Farm.Form.Places[cell]);
        farmer.Node.LocalPosition = middle - new Vector3(0, Size / 2f, 0);
        farmer.Node.Active = true;
        farmer.Play(act);
        return farmer.UntilCue(act);
    }

    /// <summary>The hand that has thrown the apples.</summary>
    public Vector3 Hand => female.Node.ToWorld(new(0, Size, 0));

    public void Hide() => male.Node.Active = female.Node.Active = false;

    /// <summary>Grows out of the cell, and lifts something over the head.</summary>
    private static Clip Reach(string act) =>
        new Clip(act)
            .On(Body)
            .Scale((0, 0.6f), (0.3f, 1.08f, Ease.OutBack), (0.4f, 1))
            .Angle((0.4f, 0), (0.55f, 7), (0.7f, -6), (0.9f, 0))
            .On($"{Body}/{act}")
            .Alpha((0, 0), (0.3f, 0), (0.35f, 1))
            .Scale((0.3f, 0), (0.55f, 1.25f, Ease.OutBack), (0.66f, 1))
            .Cue(0.67f, act)
            .Lasting(1.1f);
}
