namespace Game215;

/// <summary>The symbols that a bet can gild, the dearest first.</summary>
public enum GoldSymbol
{
    GoldenTree,
    GoldenShip,
    GoldenToad,
    GoldenIngot,
    GoldenCoin,
}
