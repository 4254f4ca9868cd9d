/*
 * Runs what is shown before, between and after the free rounds, as coroutines that GameView waits
 * for: StartIntoFG once, StartFG_NewRound ahead of each free round, StartBackToNG at the end. The
 * constructor builds both notices and the hidden banner, and the coroutines reuse them. A step
 * starts its clip or sound and then waits a number of frames, so the frame constants must fit the
 * clips. Night and free music, set by the first call, last until the closing one brings back day
 * and base music.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game78;

/// <summary>What frames the free rounds: their logo, the banner that counts them down, and the curtain at their end.</summary>
public sealed class EffectMgr
{
    private const int LogoFrames = 100;
    private const int CurtainFrames = 80;
    private const int BannerInFrames = 12;
    /// <summary>
    /// 36 frames are 0.6 s. BannerOut has turned the number over by 0.25 s, holds it until 0.45 s
    /// and then shrinks the banner, so this must stay above 27.
    /// </summary>
    private const int BannerOutFrames = 36;

    private static readonly Clip BannerIn = new Clip()
        .Scale((0, 0), (BannerInFrames / 60f, 1, Ease.OutBack))
        .On("A")
        .ScaleY((0, 1))
        .On("B")
        .ScaleY((0, 0));

    /// <summary>The number turns over into the next, and the banner goes.</summary>
    private static readonly Clip BannerOut = new Clip()
        .Scale((0.45f, 1), (BannerOutFrames / 60f, 0, Ease.InBack))
        .On("A")
        .ScaleY((0, 1), (0.1f, 0))
        .On("B")
        .ScaleY((0.1f, 0), (0.25f, 1, Ease.OutBack));

    private readonly SoundHolder sounds;
    private readonly GameSpeed_G78 speed;
    private readonly Pond pond;
    private readonly TimedNotice m_FG_LogoAnim;
    private readonly TimedNotice m_GameOverAnim;
    private readonly ClipPlayer m_FG_Round;
    private readonly AbstractSpriteNumber m_FG_RoundNum_A;
    private readonly AbstractSpriteNumber m_FG_RoundNum_B;

    public EffectMgr(SlotScene kit, Pond pond, SoundHolder sounds, GameSpeed_G78 speed)
    {
        (this.pond, this.sounds, this.speed) = (pond, sounds, speed);
        m_FG_LogoAnim = new(kit, new("免費遊戲") { Unit = "次", Light = "#8a9cff" });
        m_GameOverAnim = new(kit, new("免費遊戲結束") { Hero = "duck", Light = "#ffe070" });
        var banner = kit.Amounts.AddNode("Banner", 0, kit.AmountY);
        banner.AddSprite("ribbon", 0, 0, 500, 80, kit.Bundle);
        banner.AddSprite("nest", -176, 9, 90, 90, kit.Bundle);
        kit.AddWord(banner, "剩餘免費遊戲", -16, 2, 70, 240);
        // Both numbers sit on the same spot, so that a clip can flatten one and unfold the other
        // in its place.
        m_FG_RoundNum_A = kit.AddNumber(banner.AddNode("A", 150, 2), 0, 0, 78);
        m_FG_RoundNum_B = kit.AddNumber(banner.AddNode("B", 150, 2), 0, 0, 78);
        (m_FG_Round, banner.Active) = (banner.Add<ClipPlayer>(), false);
    }

    public IEnumerator StartIntoFG(int rounds)
    {
        pond.ShowNight();
        SoundHolder.StopMusic();
        m_FG_LogoAnim.Open(rounds);
        sounds.PlaySound(Sounds.IntoFree);
        yield return Wait.Frames(LogoFrames);
        sounds.StartMusic(Sounds.FreeMusic, fade: true);
        m_FG_LogoAnim.Close();
        yield return m_FG_LogoAnim.UntilGone();
    }

    public IEnumerator StartFG_NewRound(int left)
    {
        m_FG_Round.Node.Active = true;
        m_FG_RoundNum_A.SetNumber(left);
        // With 5 left, A shows 5 and B shows 4: the turn in BannerOut takes off the round that is
        // about to start.
        m_FG_RoundNum_B.SetNumber(left - 1);
        m_FG_Round.Play(BannerIn);
        sounds.PlaySound(Sounds.Banner);
        yield return Wait.Frames(BannerInFrames + speed.g_iFG_RoundAnim_ShowDelay);
        m_FG_Round.Play(BannerOut);
        yield return Wait.Frames(BannerOutFrames);
        m_FG_Round.Node.Active = false;
    }

    public IEnumerator StartBackToNG(long win)
    {
        m_GameOverAnim.Open(win);
        SoundHolder.StopMusic();
        sounds.PlaySound(Sounds.FreeOver);
        yield return Wait.Frames(CurtainFrames + speed.g_iEffectMgr_FadeIn);
        m_GameOverAnim.Close();
        // The scenery and music change while the notice is still closing; the wait for UntilGone
        // comes after them.
        pond.ShowDay();
        sounds.StartMusic(Sounds.BaseMusic, fade: true);
        sounds.PlaySound(Sounds.BackToBase);
        yield return m_GameOverAnim.UntilGone();
        yield return Wait.Frames(speed.g_iEffectMgr_FadeOut);
    }
}
