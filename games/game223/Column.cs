/*
 * Builds a node of glow, shaft and bolt, and stretches shaft and glow together when the column
 * rises. Build must come first, as it fills the two sprites that Rise resizes.
 */
using Engine;
using Games.CoinBonus;
using Games.Kit;

namespace Game223;

/// <summary>A marble column that rises where wilds stand together, with a bolt at its heart.</summary>
public sealed class Column : TallWild
{
    private const int Width = 124;
    private const float Seconds = 0.3f;

    private Sprite shaft = null!;
    private Sprite glow = null!;

    public static Node Build(SlotScene kit)
    {
        var node = new Node("Column");
        node.Add<Column>(column =>
        {
            column.glow = node.AddLight("glow", 0, 0, 300, "#6aa8ff");
            column.shaft = node.AddSprite("column", atlas: kit.Bundle);
            node.AddSprite("bolt", atlas: kit.Bundle).Node.Beating();
        });
        return node;
    }

    /// <summary>
    /// OutBack carries the share a little past 1 before it settles: at a height of 300 the shaft
    /// starts at 180 and briefly stands above 300.
    /// </summary>
    public override void Rise(float height) =>
        Tween.Value(0.6f, 1, Seconds, share => SetHeight((int)(height * share))).Ease(Ease.OutBack).Bind(this);

    private void SetHeight(int height)
    {
        shaft.SetSize(Width, height);
        glow.SetSize(300, height + 200);
    }
}
