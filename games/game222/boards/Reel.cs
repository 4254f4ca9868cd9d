using Engine;

namespace Game222;

/// <summary>A reel that gathers speed along a curve. One that will stop on nothing but wilds runs with nothing else.</summary>
public sealed class Reel : Games.Kit.Reel
{
    /// <summary>Shares of the top speed over seconds; it goes beyond 1, where the reel is held at its top speed.</summary>
    private static readonly Curve speedCurve = new((0, 0.12f), (0.12f, 0.4f), (0.4f, 1.1f));

    public Reel() => m_reelSetting = new() { m_fMaximumSpeed = 3000f / Time.Rate, m_fElasticEffectDuration = 0.3f };

    public bool needLockWild { get; set; }

    protected override int DrawFiller() => needLockWild ? GameData.Wild_Index : base.DrawFiller();

    protected override float NextSpeed(float speed, float seconds) =>
        speedCurve.At(seconds) * m_reelSetting.m_fMaximumSpeed;

    protected override bool Greets(int icon, int row) => icon is GameData.FreeGame_INDEX or GameData.BONUS_INDEX;
}
