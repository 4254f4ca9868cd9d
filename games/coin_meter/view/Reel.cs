using Engine;
using Utility;

namespace Games.CoinMeter;

/// <summary>A reel whose coins bear their value, and whose wilds and free-game icons lie on top.</summary>
public sealed class Reel : Kit.Reel
{
    public int m_iSlotIconTypeCount { get; set; } = GameData.COIN_INDEX;

    public int m_iCoinText { get; set; }

    /// <summary>The label of a coin, below the sprite of its cell.</summary>
    public static Label AddCoinLabel(Node coin) => coin.AddLabel("", 0, -32, 27, TextStyle.Amount, 104);

    public static string TextOfCoin(long value) => "$" + ZibUtility.ConvertNumberToShortString(value, true);

    /// <param name="isTarget">The reel will stop on it; otherwise it is shown at once.</param>
    public void Put(int row, int icon, bool isTarget)
    {
        if (isTarget)
            setTargets(row, icon, TextOfFiller(icon));
        else
            SetIcons(row, icon, TextOfFiller(icon));
    }

    protected override int DrawFiller() => Maths.RandomInt(0, m_iSlotIconTypeCount);

    protected override string TextOfFiller(int icon) => icon == GameData.COIN_INDEX ? TextOfCoin(m_iCoinText) : "";

    protected override int DepthAtRest(int icon, int row) => DepthOfTarget(icon, row);

    protected override int DepthOfTarget(int icon, int row) =>
        icon == GameData.WILD_INDEX || GameData.IsFreeGameIcon(icon) ? 3 + row : 0;
}
