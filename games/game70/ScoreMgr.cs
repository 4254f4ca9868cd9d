using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game70;

/// <summary>Presents a win: a number counts up among coins, both fly to the panel, and a box keeps the amount.</summary>
public sealed class ScoreMgr : Component
{
    private const int FadeFrames = 5;
    private const int LeastCountFrames = 60;

    /// <summary>From the number's start to the coins', and at least from there to the end.</summary>
    private const int FlightFrames = 10;

    // set by the scene

    public CWinShowMgr WinShowMgr { get; set; } = null!;

    public GameRunScore GameRunScore { get; set; } = null!;

    public CParticleEffect ParticleEffect { get; set; } = null!;

    public SoundMgr SoundMgr { get; set; } = null!;

    public IEnumerator runLineScore(long win)
    {
        GameRunScore.SetScore(win, 0);
        GameRunScore.StartShow(delayed: true);
        ParticleEffect.PlayParticle(win);
        SoundMgr.PlaySound(SoundMgr.SoundType.COIN_COLLECT);
        yield return Wait.Frames(LeastCountFrames);
        yield return Wait.While(() => !GameRunScore.IsRunOver_Add());

        GameRunScore.SetScoreMove();
        yield return Wait.Frames(FlightFrames);
        ParticleEffect.MoveToTarget();
        SoundMgr.PlaySound(SoundMgr.SoundType.COIN_COUNT);
        yield return Wait.Frames(FlightFrames);
        yield return Wait.While(() => !GameRunScore.IsRunOver_Move());
        ParticleEffect.Reset();
        GameRunScore.Reset();
    }

    public void showWinScore(long win) => WinShowMgr.FadeIn(FadeFrames, win);

    public void closeWinScore() => WinShowMgr.FadeOut(FadeFrames);

    public void CloseWinShowByLoop(CWidgetTween.OnTweenEnd? faded) => WinShowMgr.FadeOut(faded);

    public void closeRightNow() => WinShowMgr.SetVisible(false);
}
