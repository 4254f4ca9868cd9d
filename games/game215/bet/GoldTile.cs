/*
 * Draws one symbol with the lowest bet that gilds it, for both the shelf and the choice of bets.
 * The constructor fixes place, size and bet; SetIsGolden then sets the picture, frame and light,
 * and has to be called before the tile shows its own symbol.
 */
using Engine;
using Games.Kit;
using Utility;

namespace Game215;

/// <summary>A niche with one of the symbols that a bet can gild: painted in cobalt until the bet is high enough.</summary>
public sealed class GoldTile
{
    /// <summary>
    /// How far a plain icon lies behind its golden twin. One distance serves all symbols, so both
    /// groups must keep the same order in Icon.
    /// </summary>
    private const int PlainAfterGolden = Icon.Tree - Icon.GoldenTree;

    private readonly GoldSymbol symbol;
    private readonly Sprite niche;
    private readonly Sprite image;
    private readonly Sprite light;
    private readonly Label bet;

    public GoldTile(SlotScene kit, Node parent, GoldSymbol symbol, Rect area)
    {
        this.symbol = symbol;
        // Inner sizes follow the height alone: 140 gives a picture of 84, a light of 168 and
        // letters of 23.
        var (width, height) = ((int)area.Width, (int)area.Height);
        niche = parent.AddSprite("niche", area.CenterX, area.CenterY, width, height, kit.Bundle);
        light = niche.Node.AddLight("glow", 0, 8, height * 6 / 5, "#ffd060a0");
        image = niche.Node.AddSprite("symbol_00", 0, height * 0.14f, height * 3 / 5, height * 3 / 5, kit.Bundle);
        bet = niche.Node.AddLabel(
            ZibUtility.GetNumberWithComma(Paytable.GetMinBetValueOfSymbol(symbol)),
            0,
            -height * 0.33f,
            height / 6,
            TextStyle.Gold,
            width - 14
        );
    }

    public Node Node => niche.Node;

    public void SetIsGolden(bool isGolden)
    {
        niche.SpriteName = isGolden ? "niche_gold" : "niche";
        image.SpriteName = SymbolNames.Of((int)symbol + (isGolden ? 0 : PlainAfterGolden));
        light.Node.Active = isGolden;
        bet.Style = isGolden ? TextStyle.Gold : TextStyle.Outlined;
    }
}
