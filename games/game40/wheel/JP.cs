/*
 * Stages the jackpot as one routine: the banner fades in, coins start, the amount is shown, and
 * the banner fades out. The parts are built once and stay hidden, so SetJP can run again. It ends
 * only after the banner is gone and the coins are reset.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game40;

/// <summary>The hoard is won: a banner in a burst of gold, over which the jackpot counts up.</summary>
public sealed class JP
{
    private readonly NumberShow score;
    private readonly SoundHolder sounds;
    private readonly Sprite JP_B;
    private readonly CParticleEffect coins;

    public JP(SlotScene kit, NumberShow score, SoundHolder sounds)
    {
        (this.score, this.sounds) = (score, sounds);
        coins = CParticleEffect.CreateRinging(kit, sounds, new("coin", "coins", "coins_end"));
        JP_B = kit.Notices.AddNode("Jackpot", 0, 0).Add<Sprite>();
        var node = JP_B.Node;
        node.AddCover("Veil", "#140800c0");
        node.AddRays(0, 60, 1100);
        node.AddSprite("plaque", 0, 50, 640, 320, kit.Bundle);
        Character.Create(node, kit.Bundle, "hero", 190, 0, 100);
        kit.AddWord(node, "法老寶藏", 0, 40, 150, 540);
        node.Active = false;
    }

    public IEnumerator SetJP(long amount)
    {
        sounds.PlaySound("hoard_opens");
        JP_B.Node.Active = true;
        CWidgetTween.PlayAlpha(JP_B, 0, 1, 10);
        yield return Wait.Frames(10);
        sounds.PlaySound("jackpot");
        coins.PlayParticle(amount);
        // The coins have the banner to themselves for 60 frames before the amount appears.
        yield return Wait.Frames(60);
        yield return score.Show(amount, y: -150);
        CWidgetTween.PlayAlpha(JP_B, 1, 0, 10, node => node.Active = false);
        // Waits out the fade, so that the coins are reset only once the banner has gone.
        yield return Wait.Frames(10);
        coins.Reset();
    }
}
