using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Games.OneLine;

/// <summary>Presents a win: a number counts up among coins, both fly to the panel, and a box keeps the amount.</summary>
public sealed class ScoreMgr
{
    private const int FadeFrames = 5;
    private const int LeastCountFrames = 60;

    /// <summary>From the number's start to the coins', and at least from there to the end.</summary>
    private const int FlightFrames = 10;

    private readonly SoundHolder sound;
    private readonly CWinShowMgr WinShowMgr;
    private readonly GameRunScore GameRunScore;
    private readonly CParticleEffect ParticleEffect;

    /// <param name="ringsToTheEnd">The coins ring until they fly off, however small the win, and then break off.</param>
    public ScoreMgr(SlotScene kit, SoundHolder sound, bool ringsToTheEnd = false)
    {
        this.sound = sound;
        var cues = new CParticleEffect.Cues(Sounds.GET_GOLD, Sounds.GOLD1, Sounds.GOLD2)
        {
            End = ringsToTheEnd ? null : Sounds.GOLD2,
            Fades = !ringsToTheEnd,
        };
        ParticleEffect = CParticleEffect.CreateRinging(kit, sound, cues);
        var home = kit.Amounts.AddNode("Win", 0, 12 - kit.Shape.Size.Y / 2);
        var digits = kit.AddNumber(home, 0, 0, 84);
        GameRunScore = home.Add<GameRunScoreWithSpriteNumber>(number =>
        {
            (number.scoreLabel, number.EndPoint) = (digits, SlotScene.AddWinTarget(kit.Amounts));
            number.addScoreCurve = new((0, 0), (0.75f, 1, Ease.OutQuad));
        });
        WinShowMgr = kit.AddWinBox();
        // the lower rail of these cabinets lies behind the panel's buttons
        WinShowMgr.Node.LocalPosition = home.LocalPosition;
    }

    public IEnumerator runLineScore(long win)
    {
        GameRunScore.SetScore(win, 0);
        GameRunScore.StartShow(delayed: true);
        ParticleEffect.PlayParticle(win);
        sound.PlaySound(Sounds.COIN_COLLECT);
        yield return Wait.Frames(LeastCountFrames);
        yield return Wait.While(() => !GameRunScore.IsRunOver_Add());

        GameRunScore.SetScoreMove();
        yield return Wait.Frames(FlightFrames);
        ParticleEffect.MoveToTarget();
        sound.PlaySound(Sounds.COIN_COUNT);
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
