namespace Game215;

/// <summary>What a cell shows. The bet decides which of the first four stand in for their plain ones.</summary>
public enum Icon
{
    GoldenTree,
    GoldenShip,
    GoldenToad,
    GoldenIngot,
    GoldenCoin,
    Tree,
    Ship,
    Toad,
    Ingot,
    A,
    K,
    Q,
    J,
    Number9,
    Number10,
    Wild,
    FreeGame,
}
