/*
 * Keeps a running sum of wins and shows it on a ribbon with a burst of coins. Create builds the
 * ribbon hidden and puts this component on the ribbon's own node, so switching that node off hides
 * digits and ribbon together. Add raises the sum and shows it, OnUpdate fades it in, and Take
 * empties it and returns it.
 */
using Engine;
using Game.Tool;
using Games.Kit;

namespace Game08;

/// <summary>What the rounds have won and the panel does not show yet. It fades in among coins.</summary>
public sealed class WinNumber : Component
{
    private const float FadeStep = 0.05f;

    private Sprite ribbon = null!;
    private AbstractSpriteNumber digits = null!;
    private CoinEffect coins = null!;
    private long m_lNumber;

    public static WinNumber Create(SlotScene kit)
    {
        var ribbon = SlotScene.AddRibbon(kit.Amounts, 0, kit.AmountY, 440);
        var digits = kit.AddNumber(ribbon.Node.AddNode("Amount").Add<NumberFit>(fit => fit.Width = 340).Node, 0, 2, 62);
        var coins = kit.AddCoins();
        coins.init();
        ribbon.Node.Active = false;
        return ribbon.Node.Add<WinNumber>(win => (win.ribbon, win.digits, win.coins) = (ribbon, digits, coins));
    }

    /// <summary>
    /// Wins accumulate until Take: adding 30 and then 50 shows 80. The fade starts over with each
    /// call, and the coins are for the new win, not for the sum.
    /// </summary>
    public void Add(long win)
    {
        (Node.Active, ribbon.Alpha) = (true, 0.01f);
        digits.SetNumber(m_lNumber += win);
        coins.reset();
        coins.playParticle(win);
    }

    /// <summary>Hides the number, and gives it away.</summary>
    public long Take()
    {
        // Read before the reset below, which would otherwise return zero.
        var taken = m_lNumber;
        (m_lNumber, Node.Active) = (0, false);
        if (taken > 0)
            coins.moveToTarget();
        return taken;
    }

    /// <summary>
    /// From 0.01 the ribbon is fully opaque after 20 updates.
    /// </summary>
    protected override void OnUpdate() => ribbon.Alpha = Math.Min(1, ribbon.Alpha + FadeStep);
}
