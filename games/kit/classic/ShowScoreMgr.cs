using System.Collections;
using System.Numerics;
using Engine;
using Game.Tool;

namespace Games.Kit;

/// <summary>The win of a one-line machine: it counts up among coins, rests, and flies to the panel. A game may show each otherwise.</summary>
public class ShowScoreMgr
{
    private const float CoinSeconds = 2;
    private const float Gravity = 0.8f;
    private const int FlightFrames = 15;

    /// <summary>Coins with less life left, in seconds, are pulled to the target.</summary>
    private const float m_fTransTime = 0.8f;

    /// <summary>The share of its way that a coin is pulled each frame.</summary>
    private const float Pull = 0.3f;

    private readonly SlotScene kit;
    private readonly AbstractSpriteNumber digits;
    private readonly Sprite ribbon;
    private readonly Particles coins;
    private readonly Node target;

    public ShowScoreMgr(SlotScene kit)
    {
        (this.kit, target) = (kit, SlotScene.AddWinTarget(kit.Amounts));
        coins = kit.Front.AddCoins(0, -kit.Shape.Size.Y / 2);
        coins.Spread = new(300, 20);
        Number = kit.Amounts.AddNode("Win").Add<Sprite>();
        ribbon = SlotScene.AddRibbon(Number.Node, 0, 0, 300);
        digits = kit.AddNumber(Number.Node, 0, 2, 66);
        Reset();
    }

    /// <summary>The figures on their ribbon.</summary>
    public Sprite Number { get; }

    /// <summary>Where the number rests.</summary>
    private Vector3 Home => new(0, 18 - kit.Shape.Size.Y / 2, 0);

    /// <summary>Ends when the number has arrived; the caller adds it to the panel's score.</summary>
    /// <param name="from">Where the count begins.</param>
    /// <param name="onCounted">The number has reached the win.</param>
    /// <param name="onRested">It is about to fly off.</param>
    public IEnumerator PlayScoreShow(
        long win,
        int restFrames,
        Action? onCounted = null,
        Action? onRested = null,
        long from = 0
    )
    {
        kit.Won.Call(win);
        Throw(win);
        SetNum(from);
        yield return Motions.RunDown(
            win - from,
            GetScoreArea(win),
            seconds: win < 100_000 ? 0.15f : 0.1f,
            left => SetNum(win - left)
        );
        onCounted?.Invoke();
        yield return Leave(restFrames, onRested);
    }

    /// <summary>The coins alone.</summary>
    public IEnumerator PlayParticleShow(long win, int restFrames, Action onRested)
    {
        Throw(win);
        return Leave(restFrames, onRested);
    }

    public void SetNum(long number)
    {
        Number.Node.Active = true;
        ribbon.Width = 170 + 44 * $"{number}".Length;
        digits.SetNumber(number);
    }

    public void Reset()
    {
        (Number.Node.Active, Number.Alpha) = (false, 1);
        (Number.Node.LocalPosition, Number.Node.LocalScale) = (Home, Vector3.One);
        coins.Clear();
        (coins.Node.Active, coins.Floor) = (false, -20);
    }

    /// <summary>How near the count to a win has to come before it jumps there.</summary>
    protected virtual int GetScoreArea(long win) => RunningScore.GetScoreArea(win);

    /// <summary>The number swells, and shrinks on its way; the coins follow it.</summary>
    /// <param name="frame">From 1 to 14.</param>
    protected virtual void Fly(int frame)
    {
        if (frame == 1)
            DropCoins();
        else
            Number.Node.LocalScale *= frame < 5 ? new Vector3(1.1f, 1.1f, 1) : new(0.75f, 0.75f, 1);
        if (frame >= 5)
            MoveNumber(frame * frame);
        CoinBurst.DrawIn(coins, target, m_fTransTime, Pull);
    }

    protected void MoveNumber(float step) =>
        Number.Node.LocalPosition = Maths.MoveTowards(Number.Node.LocalPosition, target.LocalPosition, step);

    /// <summary>Takes away the floor on which they bounce.</summary>
    protected void DropCoins()
    {
        coins.Floor = null;
        coins.Stop();
    }

    private void Throw(long win) => (CoinBurst.Of(win) with { Life = CoinSeconds }).Throw(coins, Gravity);

    private IEnumerator Leave(int restFrames, Action? onRested)
    {
        yield return Wait.Frames(restFrames);
        onRested?.Invoke();
        for (var frame = 1; frame < FlightFrames; frame++)
        {
            yield return null;
            Fly(frame);
        }
        yield return null;
        Reset();
    }
}
