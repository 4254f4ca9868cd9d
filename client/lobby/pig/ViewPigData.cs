namespace Lobby.PiggyBank;

public enum PigState
{
    Normal,

    /// <summary>The player may change to a cheaper pig.</summary>
    Change,
}

/// <param name="price">Without a currency sign.</param>
public readonly record struct PigProductData(string id, string price);

/// <summary>All that the panel shows.</summary>
/// <param name="inChange">This is the answer to a change of pigs.</param>
/// <param name="productDatas">The cheapest first.</param>
public readonly record struct ViewPigData(
    PigState state,
    bool isFull,
    bool inChange,
    long canGetPigMoney,
    int nowSelectPigIndex,
    IReadOnlyList<PigProductData> productDatas
);
