/*
 * Shows one of three titles on a shared ribbon. Create builds all of them at once, and the public
 * Show methods choose one by its index through SetPlay, which hides the others and starts the Play
 * routine that drives the ribbon's alpha. That routine is kept in a field, so that callers can
 * wait with UntilGone until the banner has vanished.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game34;

/// <summary>A silk banner over the board: the bonus begins, a round begins, the bonus is over.</summary>
public sealed class CTitleShow : Component
{
    /// <summary>For which the end's sum stays after its show, at any speed, so that it can be read.</summary>
    private const int ReadFrames = 80;

    private Sprite banner = null!;
    private Node[] titles = [];
    private AbstractSpriteNumber m_RoundNumber = null!;
    private AbstractSpriteNumber won = null!;
    private GameSpeed_G34 speed = null!;
    private Routine? playing;

    public static CTitleShow Create(SlotScene kit, GameSpeed_G34 speed)
    {
        var banner = kit.Amounts.AddSprite("ribbon", 0, 0, 620, 150, kit.Bundle);
        banner.Alpha = 0;
        return banner.Node.Add<CTitleShow>(show =>
        {
            (show.banner, show.speed) = (banner, speed);
            // SetPlay picks by this order: bonus, game over, round. The two figures below hang on
            // the second and the last title, so they appear and hide with them.
            show.titles = [Add("月牙泉", 0), Add("遊戲結束", 0, 25, 60), Add("回合", -80)];
            show.won = kit.AddNumber(show.titles[1], 0, -51, 58);
            show.m_RoundNumber = kit.AddNumber(show.titles[^1], 220, 0, 124);
        });

        Node Add(string text, float x, float y = 0, int height = 140) =>
            kit.AddWord(banner.Node, text, x, y, height, 480);
    }

    public void ShowBonus() => SetPlay(0, fadeFrames: 20, duration: 60);

    /// <summary>
    /// Passes at once if no banner has been played yet.
    /// </summary>
    public IEnumerator UntilGone() => Wait.While(() => playing is { Done: false });

    /// <param name="amount">What the bonus rounds have brought.</param>
    public void ShowGameOver(long amount)
    {
        won.SetNumber(amount);
        SetPlay(1, fadeFrames: 10, duration: 60, ReadFrames);
    }

    public void ShowRoundNumber(int number)
    {
        SetPlay(2, fadeFrames: 5, duration: 30);
        m_RoundNumber.SetNumber(number);
    }

    private void SetPlay(int title, int fadeFrames, int duration, int readFrames = 0)
    {
        foreach (var (index, word) in titles.Index())
            word.Active = index == title;
        // Ends a banner still running, as two Play routines would both write the alpha.
        StopRoutines();
        // Only the duration is divided by the ratio. At ratio 2 the end's banner holds 60 / 2 + 80
        // = 110 frames after its 10 of fading in.
        playing = Run(Play(fadeFrames, duration / speed.g_iCtitleShowSpeedRatio + readFrames));
    }

    private IEnumerator Play(int fadeFrames, int frames)
    {
        // Alpha climbs from 0 to 1 over fadeFrames, stays there for the other frames and then
        // drops to 0 at once, with no fading out.
        for (var frame = 0; frame < fadeFrames + frames; frame++)
        {
            banner.Alpha = Math.Min(1, (float)frame / fadeFrames);
            yield return null;
        }
        banner.Alpha = 0;
    }
}
