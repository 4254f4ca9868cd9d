using Engine;

namespace Games.Kit;

/// <summary>
/// Tells beside a growing pool which bet wins all of it: the player's highest, with which the pool is shown. A lower one
/// wins its share.
/// </summary>
public sealed class PoolBet : Component
{
    private SlotScene kit = null!;
    private Sprite plate = null!;
    private Label label = null!;
    private int shown;

    public static PoolBet Create(SlotScene kit, Node parent, float x, float y, int size = 18, int width = 0) =>
        parent
            .AddNode("PoolBet", x, y)
            .Add<PoolBet>(bet =>
            {
                (bet.kit, bet.plate) = (kit, bet.Node.AddSprite("field", 0, 0, 0, size + 14, kit.Bundle));
                bet.label = bet.Node.AddLabel("", 0, 0, size, TextStyle.Outlined, width);
            });

    /// <summary>The highest bet rises with the player's level.</summary>
    protected override void OnUpdate()
    {
        if (kit.Panel.m_BetAdjustment?.GetMaxBetValueByLevel is not { } highest || highest == shown)
            return;
        shown = highest;
        label.Text = $"押注 {highest:N0} 得全額";
        plate.Width = (int)label.PrintedSize.X + 28;
    }
}
