/*
 * Offers three buttons that throw gold coins, throw silver coins, or show the double-up's line
 * message with made-up amounts. Scene adds them only in offline mode.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game73;

/// <summary>While the scene runs by itself: buttons for the effects that no round shows.</summary>
public static class TestMenu
{
    public static void Add(SlotScene kit)
    {
        var coins = new CoinParticleControl(kit.Front);
        var message = new MsgDoubleGameLineBK(kit);
        Gui.On(
            kit.Root,
            gui =>
            {
                if (gui.Button(PlaceOf(0), "金幣"))
                    coins.updateParticle(Throw);
                // The format is looked up only once the button is pressed, and nothing is thrown
                // if there is none.
                if (
                    gui.Button(PlaceOf(1), "銀幣")
                    && coins.tryGetParticleFormat(CoinParticleControl.CoinType.SILVER, out var silver)
                )
                    Throw(silver!);
                if (gui.Button(PlaceOf(2), "連線與撲滿"))
                    kit.Panel.Run(Show(message, kit.Panel.TotalBetValue));
            }
        );
    }

    private static void Throw(Particles coins)
    {
        CoinBurst.Of(20_000).Throw(coins, gravity: 0.8f);
        // The burst is stopped a second after it was thrown.
        coins.Later(1, coins.Stop);
    }

    private static IEnumerator Show(MsgDoubleGameLineBK message, long bet)
    {
        // Sample amounts taken from the bet: a bet of 100 shows 1000 and 50.
        yield return message.SetMsgLineScore(10 * bet, bet / 2);
        yield return Wait.Seconds(1);
        message.MsgFadeOut();
    }

    /// <summary>
    /// Rows lie 50 apart and are 40 high, so row 2 starts at 190 and a gap of 10 stays between
    /// buttons.
    /// </summary>
    private static Rect PlaceOf(int row) => new(1110, 90 + 50 * row, 160, 40);
}
