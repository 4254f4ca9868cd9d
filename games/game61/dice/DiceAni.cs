using System.Numerics;
using Engine;

namespace Game61;

/// <summary>The rolls of a die into its bowl: any number can come in three ways.</summary>
public static class DiceAni
{
    private static readonly (Vector2 From, float Height)[] Rolls =
    [
        (new(90, 70), 150),
        (new(-120, 40), 110),
        (new(-30, 110), 180),
    ];

    public static void setDicePlay(this Die die, int point, float seconds)
    {
        var (from, height) = Maths.RandomOf(Rolls);
        die.Node.Active = true;
        die.Run(die.Throw(point, from, seconds, height));
    }
}
