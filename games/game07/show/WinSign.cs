/*
 * Builds the display of a win once and keeps it hidden until Show, which fills in the amount and
 * the factor, fits the layout to them and starts the coins. Hide takes the display away and sends
 * the coins to their target. Each Show can be followed by another without a Hide between.
 */
using Engine;
using Game.Tool;
using Games.Kit;

namespace Game07;

/// <summary>What a sign has won, in the middle of the dial among coins.</summary>
public sealed class WinSign
{
    private readonly SlotScene kit;
    private readonly Node place;
    private readonly Sprite ribbon;
    private readonly AbstractSpriteNumber amount;
    private readonly AbstractSpriteNumber factor;
    private readonly Node SlotBaseParticle;
    private readonly CoinEffect coins;

    public WinSign(SlotScene kit)
    {
        this.kit = kit;
        place = kit.Amounts.AddNode("Win", 0, -84);
        // the signs' numbers behind it would mix with its own
        ribbon = SlotScene.AddRibbon(place, 0, 0, 0);
        var number = place.AddNode("Amount");
        amount = kit.AddNumber(number, 0, 0, 62, figures: "great");
        number.Add<NumberFit>(fit => fit.Width = 300);
        SlotBaseParticle = place.AddNode("Factor", 166, 2);
        SlotBaseParticle.AddRays(0, 0, 240, "#ffd060");
        SlotBaseParticle.AddGlints(0, 0, 160, 90, rate: 20);
        factor = kit.AddNumber(SlotBaseParticle, 0, 0, 70, figures: "great");
        coins = kit.AddCoins();
        coins.init();
        place.Active = false;
    }

    /// <param name="times">Of the goddess's frames; 1 is not shown.</param>
    public void Show(long win, int times)
    {
        kit.Won.Call(win);
        amount.SetNumber(win);
        factor.SetNumber($"x{times}");
        // The factor's text is set even for 1, but its node, with the rays and glints, stays
        // hidden then.
        SlotBaseParticle.Active = times > 1;
        // A visible factor needs room on the right, so the ribbon widens from 400 to 540 and the
        // amount moves 56 to the left.
        ribbon.Width = times > 1 ? 540 : 400;
        amount.Node.LocalPosition = new(times > 1 ? -56 : 0, 0, 0);
        place.Active = true;
        Tween.Value(0.3f, 1, 0.25f, size => place.LocalScale = new(size, size, 1)).Ease(Ease.OutBack);
        coins.reset();
        coins.playParticle(win);
    }

    public void Hide()
    {
        // A Hide before the first Show, or a second one in a row, does nothing, so the coins are
        // not sent off again.
        if (!place.Active)
            return;
        place.Active = false;
        coins.moveToTarget();
    }
}
