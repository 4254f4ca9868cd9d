/*
 * Shows the coin meter as a bar, an award and a basket. Build makes the pictures and remembers
 * their coloured names; OpenCollector and CloseCollector go through Dress to switch between colour
 * and grey. UpdateMeter writes the award, while OnUpdate moves the bar towards Fill a little at a
 * time, with the glitter on its end.
 */
using Engine;
using Games.CoinMeter;
using Games.Kit;

namespace Game228;

/// <summary>The meter under the board: a basket and a bar with a glitter on its end. It is grey in the free games.</summary>
public sealed class CoinCollector : MeterCollector
{
    /// <summary>
    /// Left end of the bar. Bar, frame and basket are all placed from it, so they move together.
    /// </summary>
    private const float Left = -290;
    private const float Length = 480;

    /// <summary>They have a second picture, whose name ends in "_grey".</summary>
    private (Sprite Sprite, string Name)[] parts = [];
    /// <summary>
    /// Its FillAmount is what is shown at the moment and may lag behind Fill.
    /// </summary>
    private Sprite coinBar = null!;
    private Node blingEffect = null!;
    private Particles sparks = null!;
    private AbstractSpriteNumber m_coinAward = null!;
    private HitArea hintButton = null!;

    protected override float g_iAnimationStartTick => 0.067f;

    protected override float g_iCollectCompletedDelay => 0.67f;

    public static CoinCollector Create(SlotScene kit) => kit.Root.Add<CoinCollector>(meter => meter.Build(kit));

    public void OpenCollector() => Dress(isOpen: true);

    /// <summary>
    /// Also closes a hint that is still open, since its button stops working here.
    /// </summary>
    public void CloseCollector()
    {
        Dress(isOpen: false);
        m_hint.Close();
    }

    protected override void UpdateMeter() => m_coinAward.SetNumber(Games.CoinMeter.Reel.TextOfCoin(Meter.Award));

    protected override void PlayCollectEffect()
    {
        base.PlayCollectEffect();
        sparks.Emit(8);
    }

    /// <summary>The bar rises by its whole length in a second, and falls at once.</summary>
    protected override void OnUpdate()
    {
        // With Fill at 0.5 and the bar at 0.2, a step of 0.1 seconds gives 0.3, and from 0.45 it
        // stops at 0.5. When Fill drops to 0, Math.Min takes 0 in the same step.
        coinBar.FillAmount = Math.Min(Fill, coinBar.FillAmount + Time.Delta);
        // A half full bar puts the glitter at -290 + 240 = -50.
        blingEffect.LocalPosition = new(Left + Length * coinBar.FillAmount, 0, 0);
    }

    private void Dress(bool isOpen)
    {
        // Starts from the remembered name and not from the current one, so closing twice doesn't
        // add "_grey" twice.
        foreach (var (sprite, name) in parts)
            sprite.SpriteName = isOpen ? name : name + "_grey";
        m_coinAward.SetColor(isOpen ? Color.White : Color.Gray);
        // While closed, the frame takes no clicks and so opens no hint.
        blingEffect.Active = hintButton.Enabled = isOpen;
    }

    private void Build(SlotScene kit)
    {
        var meter = kit.Front.AddNode("Meter", 0, -238);
        var frame = meter.AddSprite("sign", Left + Length / 2 - 20, 0, (int)Length + 70, 52, kit.Bundle);
        var sign = meter.AddSprite("sign", 290, 0, 180, 56, kit.Bundle);
        frame.Kind = sign.Kind = SpriteKind.Sliced;
        // Placed by its centre, at -50, so that its left end falls on Left.
        coinBar = meter.AddSprite("energy", Left + Length / 2, 0, atlas: kit.Bundle);
        (coinBar.Kind, coinBar.Fill, coinBar.FillAmount) = (SpriteKind.Filled, FillKind.Horizontal, 0);
        blingEffect = meter.AddLight("flare", 0, 0, 90, "#fff0c0").Node.Turning(3);
        m_coinAward = kit.AddNumber(sign.Node.AddNode("Award").Add<NumberFit>(fit => fit.Width = 136).Node, 0, 1, 38);
        var basket = meter.AddSprite("basket", Left - 44, 12, 88, 88, kit.Bundle);
        // The basket is where collected coins go, and the sparks sit on it to burst there.
        Destination = basket.Node;
        sparks = Destination.AddBurst("#ffc850");
        // Comes after all four pictures are made and before any Dress, while the names are still
        // the coloured ones.
        parts = [.. new[] { frame, sign, coinBar, basket }.Select(sprite => (sprite, sprite.SpriteName))];
        m_hint = Hint.Create(kit.Amounts, 172, "收集爪印金幣\n裝滿籃子，就能到\n玫瑰花園摘花！");
        m_hint.m_lb.Text = "每朵花都會增加倍數";
        hintButton = frame.Node.Add<HitArea>();
        Touch.On(frame.Node).Click.Add(_ => m_hint.ClickHint());
    }
}
