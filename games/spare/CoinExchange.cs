/*
 * Turns the diamond count on one label into coins on another, as rate times bonus; init sets one
 * diamond, and later changes need a call to OnUILableDiamondChanged.
 */
using Engine;

namespace Game02;

/// <summary>Shows how many coins the bank gives for the diamonds that a label names.</summary>
public sealed class CoinExchange : Component
{
    private const int EX_RATE = 720;

    public Label m_uiLblDiamond { get; set; } = null!;

    public Label m_uiLblCoin { get; set; } = null!;

    public Node m_objExchange { get; set; } = null!;

    public Node objBonusTip { get; set; } = null!;

    /// <summary>Multiplies the rate.</summary>
    public int iBonus { get; set; } = 1;

    public int iDiamondValue { get; private set; } = 1;

    public int iCoinValue { get; private set; } = EX_RATE;

    public Action<Node>? onBtnExchangeClick
    {
        get;
        set => Touch.On(m_objExchange).Click.Set(field = value);
    }

    public void init()
    {
        m_uiLblDiamond.Text = "1";
        OnUILableDiamondChanged();
    }

    public void OnUILableDiamondChanged()
    {
        // Text that is no whole number, such as an empty label, counts as 1.
        iDiamondValue = int.TryParse(m_uiLblDiamond.Text, out var diamonds) ? diamonds : 1;
        // With iBonus 2 and "3" on the label this gives 2 * 3 * 720 = 4320. A changed iBonus shows
        // only after the next call.
        iCoinValue = iBonus * iDiamondValue * EX_RATE;
        m_uiLblCoin.Text = $"{iCoinValue:N0}";
    }
}
