/*
 * Builds a coin meter beside the board and moves it as it fills. Create adds the component to the
 * kit's root and runs Build, which makes the pile, the mouth and the sparks that the two overrides
 * need, so Build must come before either. UpdateMeter slides one ready-made pile behind a clipping
 * panel, and PlayCollectEffect bursts at the mouth.
 */
using Engine;
using Games.CoinMeter;
using Games.Kit;
using Games.WeeklyMeter;

namespace Game225;

/// <summary>The meter beside the board: a pile of coins slides up in a hollow log.</summary>
public sealed class HollowLog : WeeklyCollector
{
    private const float STARTUP_POSITION = -118;
    private const float FINAL_POSITION = 126;

    private Node m_tfMeter = null!;
    private Particles sparks = null!;

    public static HollowLog Create(SlotScene kit) => kit.Root.Add<HollowLog>(log => log.Build(kit));

    protected override void UpdateMeter()
    {
        base.UpdateMeter();
        // An empty meter puts the pile at -118, a half full one at 4 and a full one at 126.
        var y = Maths.Lerp(STARTUP_POSITION, FINAL_POSITION, Fill);
        // Starts from where the pile is now, so an update in mid-slide causes no jump.
        m_tfMeter.Play(new Clip().Y((0, m_tfMeter.LocalPosition.Y), (0.3f, y, Ease.OutBack)));
    }

    protected override void PlayCollectEffect()
    {
        base.PlayCollectEffect();
        sparks.Emit(8);
    }

    private void Build(SlotScene kit)
    {
        Picture = kit.Front.AddNode("Meter", 532, 10);
        var log = Picture.AddSprite("log", atlas: kit.Bundle).Node;
        var hollow = Picture.AddNode("Hollow");
        hollow.Add<Panel>(panel =>
            (panel.Depth, panel.Clipping, panel.BaseClip) = (5, Clipping.Soft, Rect.Around(default, new(66, 250)))
        );
        m_tfMeter = hollow.AddNode("Pile", 0, STARTUP_POSITION);
        // From the lowest coin, at y -264, up to coin 0 at y 0. The sideways offsets repeat as -2,
        // 0, 2, -1, 1.
        for (var coin = 22; coin >= 0; coin--)
            m_tfMeter.AddSprite("piled_coin", coin * 7 % 5 - 2, -coin * 12, 58, 36, kit.Bundle);
        Destination = Picture.AddNode("Mouth", 0, 168);
        Destination.AddSprite(SymbolNames.Of(GameData.COIN_INDEX), 0, 0, 76, 76, kit.Bundle);
        sparks = Destination.AddBurst("#ffc850");
        AddAwardSign(kit, 0, 228, 196);
        AddTimerSign(kit, 0, -160);
        m_hint = Hint.Create(kit.Amounts, 110, "收集金幣裝滿樹洞，\n鹿群就會帶著\n倍數狂奔而來！");
        log.Add<HitArea>();
        Touch.On(log).Click.Add(_ => m_hint.ClickHint());
    }
}
