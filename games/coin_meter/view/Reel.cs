using Engine;
using Utility;

namespace Games.CoinMeter;

/// <summary>A reel whose coins bear their value, and whose wilds and free-game icons lie on top.</summary>
public sealed class Reel : Kit.Reel
{
    public Reel() =>
        m_reelSetting = new()
        {
            m_fStartLift = 86,
            m_fMaximumSpeed = 58,
            m_fDeceleration = 4,
            m_fElasticEffectDuration = 0.3f,
        };

    public int m_iCoinText { get; set; }

    /// <summary>The label of a coin, below the sprite of its cell.</summary>
    public static Label AddCoinLabel(Node coin) => coin.AddLabel("", 0, -32, 27, TextStyle.Amount, 104);

    public static string TextOfCoin(long value) => "$" + ZibUtility.ConvertNumberToShortString(value, true);

    /// <summary>Only a coin bears its value.</summary>
    public static string TextOf(int icon, long value) => icon == MeterRules.COIN_INDEX ? TextOfCoin(value) : "";

    protected override string TextOfFiller(int icon) => TextOf(icon, m_iCoinText);

    protected override int DepthAtRest(int icon, int row) => DepthOfTarget(icon, row);

    protected override int DepthOfTarget(int icon, int row) =>
        icon == MeterRules.WILD_INDEX || MeterRules.IsFreeGameIcon(icon) ? 3 + row : 0;
}
