using Engine;
using Games.Kit;

namespace Game20;

/// <summary>
/// The sign over the board that tells how often plates have been eaten in a row, and by what that multiplies the next
/// lines of dishes and stars. Plates of one colour always pay the same.
/// </summary>
public sealed class CContinueKotoba
{
    private readonly Sprite sign;
    private readonly AbstractSpriteNumber round;
    private readonly AbstractSpriteNumber rate;

    public CContinueKotoba(SlotScene kit)
    {
        var place = SlotScene.AddLayer(kit.Board, "ContinueKotoba", 5);
        sign = place.AddSprite("board_sign", atlas: kit.Bundle);
        kit.AddWord(sign.Node, Scene.InARow, -74, 44, 84, 220);
        round = kit.AddNumber(sign.Node, 96, 44, 100);
        sign.Node.AddLabel("菜色與星星", -46, -52, 30, TextStyle.Outlined);
        rate = kit.AddNumber(sign.Node, 92, -52, 52);
        Alpha = 0;
    }

    public float Alpha
    {
        get => sign.Alpha;
        set
        {
            sign.Alpha = MathF.Max(0, value);
            sign.Node.Active = value > 0;
        }
    }

    /// <summary>A change that the server does not count is not announced.</summary>
    public void setRound(int number)
    {
        if (number == 0)
            return;
        round.SetNumber(number);
        rate.SetNumber($"x{Board.RateOf(number)}");
        Alpha = 1;
        Tween.Value(0.4f, 1, 0.25f, size => sign.Node.LocalScale = new(size, size, 1)).Ease(Ease.OutBack).Bind(sign);
    }
}
