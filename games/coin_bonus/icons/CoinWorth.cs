using Engine;

namespace Games.CoinBonus;

/// <summary>Writes on coins what they are worth.</summary>
internal static class CoinWorth
{
    private const int Room = 108;

    public static Label Add(Node coin)
    {
        var label = coin.AddLabel("", 0, -2, 33, TextStyle.Amount, Room);
        label.Depth = 3;
        return label;
    }
}
