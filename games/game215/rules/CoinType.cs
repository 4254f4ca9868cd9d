namespace Game215;

/// <summary>The coins of the choose game. Three alike decide what it brings.</summary>
public enum CoinType
{
    GreenCoin,
    BlueCoin,
    RedCoin,
}
