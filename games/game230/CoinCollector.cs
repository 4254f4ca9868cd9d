/*
 * Builds the meter's picture and passes each change of the collected amount on to an EnergyMgr,
 * which widens the bar and moves the marker with its end. Build has to run before UpdateMeter or
 * EnergyToDefual, as it creates that EnergyMgr.
 */
using Engine;
using Games.CoinMeter;
using Games.Kit;
using Games.WeeklyMeter;

namespace Game230;

/// <summary>The meter under the board: a fire gauge along which a little locomotive rides.</summary>
public sealed class CoinCollector : WeeklyCollector
{
    private const float Left = -200;
    private const int Length = 410;

    private EnergyMgr m_tfMeter = null!;

    public static CoinCollector Create(SlotScene kit) => kit.Root.Add<CoinCollector>(meter => meter.Build(kit));

    /// <summary>
    /// Empties the bar at once and leaves the meter's amount as it is.
    /// </summary>
    public void EnergyToDefual() => m_tfMeter.ToDefual();

    protected override void UpdateMeter()
    {
        base.UpdateMeter();
        m_tfMeter.SetEnergy(Meter.Amount, Meter.Maximum);
    }

    /// <summary>The coin's own flash is all there is.</summary>
    protected override void PlayCollectEffect() { }

    private void Build(SlotScene kit)
    {
        Picture = kit.Front.AddNode("Meter", 0, -238);
        Picture.AddSprite("sign", Left + Length / 2f, 0, Length + 30, 52, kit.Bundle).Kind = SpriteKind.Sliced;
        var bar = Picture.AddSprite("energy", 0, 0, 18, 26, kit.Bundle);
        (bar.Kind, bar.Pivot) = (SpriteKind.Sliced, Pivot.Left);
        bar.Node.LocalPosition = new(Left, 0, 0);
        AddAwardSign(kit, -306, 0, 196);
        AddTimerSign(kit, 296, 0);
        // The marker starts at the right end of the empty bar, which is 18 wide.
        Destination = Picture.AddNode("Marker", Left + 18, 12);
        Destination.AddSprite("marker", 0, 0, 70, 70, kit.Bundle).Node.Bobbing(1.5f, 0.3f);
        Train.AddSteam(kit, Destination.AddNode("Funnel", 16, 26), 0.2f).Rate = 2.5f;
        m_hint = Hint.Create(kit.Amounts, 148, "收集金幣讓小火車\n開到終點，雲海特快\n就會載著倍數進站！");
        // EnergyMgr takes the bar's present width and the marker's place as its empty state. Half
        // an amount then gives 18 + 0.5 × (410 - 18) = 214, reached at 2 units a frame.
        m_tfMeter = Picture.Add<EnergyMgr>(energy =>
            (energy.colorBar, energy.image, energy.spriteTargetWidth, energy.speed) = (bar, Destination, Length, 2)
        );
    }
}
