/*
 * Plays a base round and its bonus on screen: the win comes first, then each coin turns on its
 * cell and sends a glowing spark to the collector. The collector, board and panel are inherited,
 * while the bonus manager must be set before Build, which hands it the sounds. The bonus game
 * reports back through callbacks, and its win reaches the panel only when it has ended.
 */
using System.Collections;
using Engine;
using Games.CoinMeter;
using Games.Kit;

namespace Games.WeeklyMeter;

/// <summary>Shows a spin: first its win, then its coins, which send a spark each into the meter.</summary>
public partial class NormalView : MeterView
{
    /// <summary>Of a coin's spark, in units a frame.</summary>
    private const float m_fSpeed = 30;

    /// <summary>
    /// Six stops about 0.17 apart, from left to right in the array; StopTimesOf gives the same ones
    /// whatever the round holds.
    /// </summary>
    private static readonly float[] ReelStopTicks = [0, 0.17f, 0.33f, 0.5f, 0.67f, 0.83f];

    /// <summary>Set by the scene.</summary>
    public BonusGameMgr m_bonusGameMgr { get; set; } = null!;

    protected override FlowControlTimer Timer { get; } = new(0.33f, 0.83f, 0.33f, 0.66f, 0.17f, 1.83f, 0.17f);

    /// <summary>Seconds that a coin moves on its cell before its spark sets off.</summary>
    protected virtual float animationDuration => 2;

    /// <summary>
    /// The inherited collector must be a WeeklyCollector, or the cast throws at the first use.
    /// </summary>
    private WeeklyCollector Collector => (WeeklyCollector)m_coinCollector;

    public override void Build(SlotScene kit, MeterRules rules)
    {
        base.Build(kit, rules);
        // Comes after the inherited Build, so that the manager shares the sounds this view has by
        // then.
        m_bonusGameMgr.Sounds = Sounds;
    }

    public override void ReceiveFirstPacket(RoundData round, InitialData machine)
    {
        Collector.InitTimer(machine.ResetSeconds);
        base.ReceiveFirstPacket(round, machine);
    }

    protected override float[] StopTimesOf(RoundData round) => ReelStopTicks;

    protected override IEnumerator ShowBaseRound(RoundData round)
    {
        yield return ShowWin(round);
        yield return CollectCoins(round);
    }

    /// <summary>
    /// The coin gets a place of its own and the cell beneath is hidden, so that it isn't seen
    /// twice. The spark is a child of that place and sets off once the coin has moved for
    /// animationDuration.
    /// </summary>
    protected override IEnumerator FlyCoin(int cell)
    {
        var place = Board.AddCoinPlace(cell);
        HideCoinCell(cell);
        Coin.Create(place, Kit.Bundle, Board.CoinValue, animationDuration);
        yield return Wait.Seconds(animationDuration);
        var glow = place.AddLight("glow", 0, 0, 150, "#ffc040").Node;
        glow.AddLight("flare", 0, 0, 170, "#ffffff").Node.Turning(0.5f);
        // The spark moves in coordinates of its place, so the destination is converted to them; Z
        // = 0 keeps the flight flat.
        var target = place.ToLocal(Collector.Destination.Position) with { Z = 0 };
        // MoveTowards doesn't overshoot, so the loop ends on the target: a distance of 100 takes
        // steps of 30, 30, 30 and 10.
        while ((glow.LocalPosition - target).Length() >= 0.001f)
        {
            glow.LocalPosition = Maths.MoveTowards(glow.LocalPosition, target, m_fSpeed);
            yield return null;
        }
        // Not awaited: the coroutine ends on arrival while the glow swells to 1.6 and vanishes.
        glow.Play(new Clip().Scale((0, 1), (0.1f, 1.6f), (0.35f, 0)));
    }

    protected virtual void HideCoinCell(int cell) => Board.Hide(cell);

    /// <summary>
    /// The outcome is taken before the game begins and supplies both its course and the win added
    /// at the end. The manager gets the message to the server and the emptying of the meter as
    /// callbacks, to call at its own moments.
    /// </summary>
    protected override IEnumerator PlayBonusGame()
    {
        var outcome = Result.Outcome;
        Collector.m_hint.Close();
        yield return m_bonusGameMgr.PlayBonusGame(outcome, OnBonusGameStarted, Collector.ResetMeter);
        Panel.ScoreValue += outcome.BonusWin;
    }

    protected virtual void OnBonusGameStarted() => Flow.Send(Messages.StartBonusGame);
}
