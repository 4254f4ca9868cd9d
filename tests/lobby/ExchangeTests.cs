/*
 * Tests the bank's exchange without a house or guest: the constructor begins a stage with a manual
 * clock, so time passes only when Stage.Step is called.
 */
using Engine;
using Game02;

namespace Tests.Features;

public sealed class ExchangeTests
{
    private readonly Node bank;

    public ExchangeTests()
    {
        Stage.Begin(new ManualClock());
        bank = Scenes.Current.AddNode("Bank");
    }

    [Theory]
    [InlineData("5", 5, "7,200")]
    [InlineData("five", 1, "1,440")]
    public void Diamonds_buy_coins_by_the_rate_and_the_bonus(string typed, int diamonds, string coins)
    {
        var exchange = bank.Add<CoinExchange>();
        (exchange.m_uiLblDiamond, exchange.m_uiLblCoin, exchange.iBonus) = (bank.AddLabel(typed), bank.AddLabel(""), 2);
        // With a bonus of 2 a diamond brings 1,440 coins, so 5 bring 7,200. Text that is no number
        // counts as one diamond.
        exchange.OnUILableDiamondChanged();
        Assert.Equal((diamonds, coins), (exchange.iDiamondValue, exchange.m_uiLblCoin.Text));
    }

    [Fact]
    public void A_held_button_repeats_ever_faster_until_it_is_switched_off()
    {
        var count = 0;
        var buttons = bank.Add<ExchangeButtonControl>();
        (buttons.m_btnIncrease, buttons.m_btnDecrease, buttons.m_btnExchange) = (Button(), Button(), Button());
        buttons.Init(() => count++, () => count--, () => { });
        Touch.On(buttons.m_btnIncrease.Node).Press.Call((buttons.m_btnIncrease.Node, true));
        Assert.Equal(1, count);
        // The press itself counts once; then nothing may repeat for 0.4 seconds. After that come
        // about 8 to 10 repeats a second, and at least 15 in the last second.
        Assert.Equal(0, RepeatsWithin(0.4f));
        Assert.InRange(RepeatsWithin(1.6f), 13, 16);
        Assert.InRange(RepeatsWithin(1), 15, 20);
        // The button is still held here, so switching it off must itself end the repeats.
        buttons.SetIncreaseButtonEnable(false);
        Assert.Equal(0, RepeatsWithin(1));

        Button Button() => bank.AddSprite("").Node.Add<Button>();

        int RepeatsWithin(float seconds)
        {
            count = 0;
            for (var frame = 0; frame < seconds * Time.Rate; frame++)
                Stage.Step();
            return count;
        }
    }
}
