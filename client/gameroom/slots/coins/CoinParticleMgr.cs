/*
 * Throws a burst of coins that depends on the win and later draws the live ones to an end point.
 * PlayParticle resets, throws and starts the sounds. MoveToTarget records where each coin is, and
 * OnUpdate moves the coins from there along the curve until its last time, when ResetState clears
 * them.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Game.Tool;

/// <summary>Throws up coins for a win, more for a greater one, and lets them fly to the score when the game asks.</summary>
public sealed class CoinParticleMgr : Component
{
    private const float eruptionTime = 2;

    /// <summary>Nothing is down there: coins fall free.</summary>
    private const float Abyss = -1000;

    private readonly List<Vector2> fromPositions = [];
    private bool isClosing;
    private float timer;
    private Routine? sound;

    // set by the scene

    public Particles coinParticle { get; set; } = null!;

    /// <summary>The height on which coins bounce.</summary>
    public float surfacePosition { get; set; } = -270;

    public Node endPoint { get; set; } = null!;

    /// <summary>The share of the way to the end point over seconds.</summary>
    public Curve moveDownCurve { get; set; } = null!;

    public float gravity { get; set; } = 0.8f;

    public Sound? coinSound1 { get; set; }

    public Sound? coinSound2 { get; set; }

    public float delayToPlayCoinSoundTime { get; set; } = 0.5f;

    public void Init() => ResetState();

    public void PlayParticle(long win)
    {
        ResetState();
        var burst = CoinBurst.Of(win);
        burst.Throw(coinParticle, gravity);
        // ResetState leaves the sound routine running, so an earlier one must end here or both
        // would play.
        sound?.Stop();
        sound = Run(PlaySounds(burst.SecondSoundDelay));
    }

    public void MoveToTarget()
    {
        coinParticle.Floor = Abyss;
        coinParticle.Stop();
        (isClosing, timer) = (true, 0);
        fromPositions.Clear();
        foreach (ref var coin in coinParticle.Live)
        {
            // Entry i belongs to live coin i; OnUpdate pairs them by index, so the order must hold
            // during the flight.
            fromPositions.Add(coin.Position);
            // none is lost on the way
            coin.Life += moveDownCurve.LastTime + 1;
            coin.StartLife += moveDownCurve.LastTime + 1;
        }
    }

    public void ResetState()
    {
        coinParticle.Clear();
        coinParticle.Node.Active = false;
        coinParticle.Floor = surfacePosition;
        (isClosing, timer) = (false, 0);
    }

    protected override void OnUpdate()
    {
        if (!isClosing)
            return;
        timer += Time.Delta;
        var end = coinParticle.Node.ToLocal(endPoint.Position);
        var share = moveDownCurve.At(timer);
        var coins = coinParticle.Live;
        for (var i = 0; i < Math.Min(coins.Length, fromPositions.Count); i++)
        {
            (coins[i].Velocity, coins[i].Spin) = (Vector2.Zero, 0);
            // Measured from the recorded start, not the last position, so a share of 0.5 is
            // exactly halfway whatever the frame rate.
            coins[i].Position = fromPositions[i] + (new Vector2(end.X, end.Y) - fromPositions[i]) * share;
        }
        if (FrameTime.HasReached(timer, moveDownCurve.LastTime))
            ResetState();
    }

    private IEnumerator PlaySounds(float secondDelay)
    {
        yield return Wait.Seconds(delayToPlayCoinSoundTime);
        OptionalSound.Play(coinSound1);
        if (coinSound1 != null && secondDelay > 0)
        {
            yield return Wait.Seconds(secondDelay);
            OptionalSound.Play(coinSound1);
        }
        // With the default first wait and a secondDelay of 0.5, coinSound1 plays at 0.5 and 1 s
        // and coinSound2 at 2 s; with 0 there is no repeat, and coinSound2 follows at 2.5 s.
        yield return Wait.Seconds(eruptionTime - 2 * secondDelay);
        OptionalSound.Stop(coinSound1);
        OptionalSound.Play(coinSound2);
    }
}
