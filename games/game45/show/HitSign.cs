/*
 * Counts the strikes of a round on a sign in the home world. GameView calls Clear before the round
 * and Add at each strike, so the count runs on from board to board.
 */
using Engine;
using Games.Kit;

namespace Game45;

/// <summary>A sign in the trees that counts the arrows of a round as they strike.</summary>
public sealed class HitSign
{
    private readonly Node sign;
    private readonly AbstractSpriteNumber number;
    private int hits;

    public HitSign(SlotScene kit)
    {
        sign = kit.Home.Ceiling.AddNode("Sign", 500, -104);
        foreach (var side in (int[])[-1, 1])
            sign.AddSprite("rope", side * 90, 88, atlas: kit.Bundle);
        sign.AddSprite("sign", atlas: kit.Bundle);
        sign.AddLabel("本局射中", 0, 34, 28, TextStyle.Gold);
        number = kit.AddNumber(sign, 0, -18, 66);
    }

    public void Clear() => number.SetNumber(hits = 0);

    public void Add()
    {
        number.SetNumber(++hits);
        // The number jumps to 1.35 times its size and settles back.
        Tween.Value(1.35f, 1, 0.2f, size => number.Node.LocalScale = new(size, size, 1)).Bind(number);
    }
}
