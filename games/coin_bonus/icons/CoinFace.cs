using Engine;

namespace Games.CoinBonus;

/// <summary>What a coin is worth can be seen at a glance: the richer ones are symbols of their own, 13 to 15.</summary>
public static class CoinFace
{
    private const int Room = 100;

    /// <summary>From the poorest to the richest.</summary>
    public static readonly int[] Looks = [GameData.Coin, 13, 14, 15];

    /// <summary>The worth in total bets from which each of the richer looks is taken.</summary>
    private static readonly int[] Steps = [2, 5, 10];

    /// <summary>The symbol that shows a coin with this text, by what it is worth at the present bet.</summary>
    public static int LookOfCoin(this GameData data, string text)
    {
        var times = ShortAmount.Read(text) / Math.Max(1, data.m_iTotalBetValue);
        return Looks[Steps.Count(step => times >= step)];
    }

    public static Label AddWorth(Node coin) =>
        coin.AddLabel("", 0, 0, 35, TextStyle.Amount with { Outline = 0.12f, OutlineColor = Color.Black }, Room);
}
