/*
 * Closes the game with two titles, one after the other: that the game is over, then the total
 * rate, during which the win is counted. Fireworks run beside them as a routine of their own on
 * the panel. That routine loops without end, so Play keeps hold of it and stops it before the last
 * title fades.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game59;

/// <summary>The end of the baseball game: the total rate among fireworks, and what it is worth.</summary>
public sealed class EndScene
{
    private const int GameOverFrames = 55;
    private const int RateFrames = 45;

    /// <summary>In which the panel counts the win.</summary>
    private const int CreditFrames = 30;

    private static readonly string[] Colors = ["#ffd040", "#ff5070", "#50c0ff", "#70f090"];

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly TextAni m_gameOverTxt;
    private readonly TextAni m_rataTxt;
    private readonly AbstractSpriteNumber m_totalRataNumPicMgr;
    private readonly Firework m_firework;

    public EndScene(SlotScene kit, SoundHolder sounds, Node page)
    {
        (this.kit, this.sounds) = (kit, sounds);
        // Added before the game-over title, so that it bursts behind the words.
        m_firework = page.AddNode("Fireworks").Add<Firework>();
        m_gameOverTxt = new(kit, page, 0, 70, 160, "比賽結束") { HasRays = true };
        // over the coins, which would hide it
        m_rataTxt = new(kit, kit.Notices, 0, 90, 130, "總倍率") { HasRays = true };
        // A child of the title's node, so it pops in and goes with the words.
        m_totalRataNumPicMgr = kit.AddNumber(m_rataTxt.Node, 0, -140, 160, figures: "gold");
    }

    /// <param name="showWin">Counts the win, and adds it to the panel's score.</param>
    public IEnumerator Play(string rate, long win, Func<long, IEnumerator> showWin)
    {
        sounds.PlaySound("game_over");
        var fireworks = kit.Panel.Run(ShowFireworks());
        yield return m_gameOverTxt.FadeInPlay("比賽結束");
        yield return Wait.Frames(GameOverFrames);
        yield return m_gameOverTxt.FadeOutPlay();
        // Set while its title is still hidden, so that no earlier figure pops in.
        m_totalRataNumPicMgr.SetNumber(rate);
        yield return m_rataTxt.FadeInPlay("總倍率");
        yield return Wait.Frames(RateFrames);
        // Without a win nothing is counted, but the wait below still gives the rate its time.
        if (win > 0)
            yield return showWin(win);
        yield return Wait.Frames(CreditFrames);
        fireworks.Stop();
        yield return m_rataTxt.FadeOutPlay();
    }

    private IEnumerator ShowFireworks()
    {
        for (var shot = 0; ; shot++)
        {
            var place = new Vector2(Maths.RandomFloat(-560, 560), Maths.RandomFloat(60, 250));
            // The colours take turns: shot 5 gives 5 % 4 = 1, the second one.
            m_firework.Burst(place, Color.FromHex(Colors[shot % Colors.Length]), 300);
            yield return Wait.Seconds(0.4f);
        }
    }
}
