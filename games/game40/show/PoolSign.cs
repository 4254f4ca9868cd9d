/*
 * Shows the jackpot pool on a sign that can stand in two places. The window, word, number and bet
 * line all hang on one node, so Stand moves and scales them together. Show only sets the figure,
 * which NormalGame does with each result.
 */
using Engine;
using Games.Kit;

namespace Game40;

/// <summary>The pharaoh's hoard, which every bet makes larger.</summary>
public sealed class PoolSign
{
    private readonly AbstractSpriteNumber m_textJPScore;
    private readonly Node sign;

    public PoolSign(SlotScene kit)
    {
        sign = SlotScene.AddLayer(kit.Root, "Pool", 4).AddNode("Sign");
        Stand(besideBoard: true);
        sign.AddSprite("window", 0, 0, 214, 112, kit.Bundle);
        kit.AddWord(sign, "法老寶藏", 0, 20, 32, 140);
        var number = sign.AddNode("Number", 0, -16);
        m_textJPScore = kit.AddNumber(number, 0, 0, 30);
        number.Add<NumberFit>(fit => fit.Width = 150);
        PoolBet.Create(kit, sign, 0, -68, 18);
    }

    /// <summary>Beside the board, or at the feet of the pharaoh's coffin.</summary>
    public void Stand(bool besideBoard)
    {
        // Derived from the wheel's own layout, so the sign follows if that is moved.
        sign.LocalPosition = besideBoard ? new(528, 222, 0) : new(0, Hoard.Foot + BonusGame.MiddleY, 0);
        sign.LocalScale = new(besideBoard ? 1 : 0.8f);
    }

    public void Show(long pool) => m_textJPScore.SetNumber(pool);
}
