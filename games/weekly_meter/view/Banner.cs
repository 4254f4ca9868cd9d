/*
 * Builds a band that unfolds over the scene and folds away again, either with a dashing hero and
 * words or with a number of free games. The two factory methods fill the band through the private
 * constructor, which leaves it inactive. Show activates and unfolds it, and Close folds it and
 * then deactivates it, so one banner can be shown again and again.
 */
using Engine;
using Games.CoinMeter;
using Games.Kit;

namespace Games.WeeklyMeter;

/// <summary>A band across the window, which leaves the board in view above and below.</summary>
public sealed class Banner
{
    private readonly Node node;
    private readonly Node band;
    /// <summary>
    /// Null in a banner with a hero, whose Show then ignores the number.
    /// </summary>
    private AbstractSpriteNumber? count;

    private Banner(SlotScene kit, string light, int height)
    {
        node = kit.Notices.AddNode(nameof(Banner));
        node.Add<Lobby.TakenCorner>();
        node.Active = false;
        band = node.AddSprite("window", 0, 0, 1900, height, kit.Bundle).Node;
        band.AddLight("glow", 0, 0, 0, light).SetSize(1300, height * 2);
        band.AddGlints(0, 0, 1200, height, rate: 16);
    }

    /// <summary>The hero dashes through it and leaves some words behind.</summary>
    public static Banner WithHero(SlotScene kit, string words, string light)
    {
        var banner = new Banner(kit, light, 250);
        // The name is what the clip below looks up to scale the words.
        kit.AddWord(banner.band, words, 0, 0, 170, 700).Name = "Words";
        var hero = Character.Create(banner.band, kit.Bundle, "hero", 320, 0, -130);
        hero.Add(Acts.Walk(Acts.IdleName));
        // The hero runs in from 1050 to -430 by 1.1 s, drifts to -470 and is gone at 3.1 s. The
        // words stay at scale 0 until he has nearly passed, at 0.55 s.
        var dash = new Clip()
            .On("hero")
            .X((0, 1050), (1.1f, -430, Ease.OutQuad), (2.5f, -470), (3.1f, -1100, Ease.InQuad))
            .On("Words")
            .Scale((0.55f, 0), (1, 1, Ease.OutBack), (3.1f, 1.1f));
        // The band lies under an inactive node, so the dash waits for Show to activate it.
        banner.band.Add<ClipPlayer>(player => (player.Clip, player.PlayWhenEnabled) = (dash, true));
        return banner;
    }

    public static Banner WithCount(SlotScene kit, string light)
    {
        var banner = new Banner(kit, light, 170);
        kit.AddWord(banner.band, "共", -330, 0, 104, 120);
        banner.count = kit.AddNumber(banner.band.AddNode("Count", -170, 0).Beating(), 0, 0, 150);
        kit.AddWord(banner.band, "次", -10, 0, 104, 120);
        kit.AddWord(banner.band, "免費遊戲", 220, 0, 104, 360);
        return banner;
    }

    public void Show(int number = 0)
    {
        node.Active = true;
        count?.SetNumber(number);
        node.Play(new Clip().ScaleY((0, 0), (0.3f, 1, Ease.OutBack)));
    }

    /// <summary>
    /// Deactivation comes at 0.25 s, just when the height reaches 0; earlier it would cut the
    /// folding short.
    /// </summary>
    public void Close() =>
        node.Play(new Clip().ScaleY((0, 1), (0.25f, 0, Ease.InBack)).At<ClipPlayer>(0.25f, _ => node.Active = false));
}
