using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace EdgeRuns;

/// <summary>The prize and its factor fly to the hub of the plate and become one number: how many bets the turn has won.</summary>
public sealed class Product
{
    private const float Seconds = 0.35f;

    private readonly Node medal;
    private readonly AbstractSpriteNumber prize;
    private readonly AbstractSpriteNumber factor;
    private readonly AbstractSpriteNumber total;

    public Product(SlotScene kit, Node plate)
    {
        medal = plate.AddNode("Product");
        medal.AddLight("glow", 0, 0, 260, "#ffd060c0");
        medal.AddSprite("rate_lit", 0, 0, 112, 112, kit.Bundle);
        total = kit.AddNumber(medal, 0, 0, 54);
        (prize, factor) = (kit.AddNumber(plate, 0, 0, 46), kit.AddNumber(plate, 0, 0, 46));
        Hide();
    }

    public void Hide() => medal.Active = prize.Node.Active = factor.Node.Active = false;

    /// <param name="prizeAt">From the middle of the plate, like the next.</param>
    public IEnumerator Show(int won, Vector3 prizeAt, int times, Vector3 factorAt)
    {
        prize.SetNumber($"x{won}");
        factor.SetNumber($"x{times}");
        total.SetNumber($"x{won * times}");
        prize.Node.Active = factor.Node.Active = true;
        yield return Motions.Over(
            Seconds,
            share =>
                (prize.Node.LocalPosition, factor.Node.LocalPosition) = (prizeAt * (1 - share), factorAt * (1 - share)),
            Ease.InQuad
        );
        Hide();
        medal.Active = true;
        yield return Motions.Over(0.2f, size => medal.LocalScale = new(size, size, 1), Ease.OutBack);
    }
}
