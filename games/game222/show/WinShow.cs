using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;

namespace Game222;

/// <summary>An amount counts up among coins, and flies to the panel when it has stood long enough.</summary>
public sealed class WinShow
{
    private readonly RailWin scoreAnimation;
    private readonly CoinParticleMgr coinEffect;

    public WinShow(SlotScene kit)
    {
        scoreAnimation = RailWin.Create<RailWin>(kit);
        var coins = kit.Front.AddCoins(0, -kit.Shape.Size.Y / 2);
        coins.Spread = new(260, 20);
        coinEffect = kit.Front.Add<CoinParticleMgr>(effect =>
        {
            (effect.coinParticle, effect.surfacePosition) = (coins, -24);
            (effect.endPoint, effect.moveDownCurve) = (
                SlotScene.AddWinTarget(kit.Front),
                Curve.Of(Ease.InOutCubic, endTime: 0.6f)
            );
            (effect.coinSound1, effect.coinSound2) = (kit.FindSound("coins"), kit.FindSound("coins_end"));
        });
        coinEffect.Init();
    }

    /// <summary>Ends when the amount has arrived.</summary>
    /// <param name="seconds">Until it flies off, or longer if it has not counted up by then.</param>
    public IEnumerator Show(long win, float seconds)
    {
        scoreAnimation.Reset();
        scoreAnimation.Count(win);
        coinEffect.PlayParticle(win);
        yield return Wait.Seconds(seconds);
        yield return Wait.For(scoreAnimation.IsRunOver_Add);
        scoreAnimation.SetScoreMove();
        yield return Wait.For(scoreAnimation.IsRunOver_Move);
        coinEffect.MoveToTarget();
    }
}
