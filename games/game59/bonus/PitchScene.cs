/*
 * Acts out one pitch from a script. Play puts everybody back, moves the camera, has the pitcher
 * throw and the batter swing, and then follows the ball into the catcher's glove, along the
 * infield, to an outfielder or over the fence. The main path of the ball is waited for step by
 * step, while the swing, the camera and the running fielders go on beside it as routines on the
 * panel, so their times have to be tuned to the flights. Afterwards the balls are hidden and the
 * camera returns, but the players keep their poses until the next Reset.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game59;

/// <summary>Plays one pitch on the field: the throw, the swing, and the way of the ball until somebody has it.</summary>
public sealed class PitchScene
{
    private const int BatterSize = 340;
    private const int PitcherSize = 126;
    private const int BallSize = 84;

    /// <summary>Strikes at which the batter doesn't swing, or only grazes the ball.</summary>
    private const int Looking = 4;
    private const int FoulTip = 5;

    /// <summary>Of the throws, from the hand to the plate.</summary>
    private static readonly (float Seconds, float Arc)[] Throws = [(0.36f, 6), (0.45f, 34), (0.58f, 96)];

    /// <summary>From the left side of the field to the right.</summary>
    private static readonly Vector2[] Infield = [new(-262, -34), new(86, 10), new(196, -34)];
    /// <summary>
    /// In the same order as Infield. Both are indexed by the script's Side + 1, so Side -1 means
    /// the man on the left.
    /// </summary>
    private static readonly Vector2[] Outfield = [new(-386, 56), new(22, 96), new(250, 56)];

    private readonly Ballfield field;
    private readonly SoundHolder sounds;
    private readonly Character batter;
    private readonly Pitcher pitcher;
    private readonly Player[] infielders;
    private readonly Player[] outfielders;
    private readonly Ball ball;
    private readonly Ball fireball;
    private readonly Firework fireworks;
    private readonly Sprite blow;
    /// <summary>
    /// Carries the routines that run beside the one being waited for.
    /// </summary>
    private readonly Component host;
    /// <summary>
    /// The batter's fading after a hit, kept so that Reset can break it off.
    /// </summary>
    private Tween? leave;

    public PitchScene(SlotScene kit, SoundHolder sounds, Ballfield field)
    {
        (this.field, this.sounds, host) = (field, sounds, kit.Panel);
        // Later nodes are drawn over earlier ones: the fielders are made first, then the batter,
        // and the balls last, over them all.
        var back = field.Stage.AddNode("Fielders");
        outfielders = [.. Outfield.Select(_ => new Player(kit, back, "fielder"))];
        infielders = [.. Infield.Select(_ => new Player(kit, back, "fielder"))];
        pitcher = new(kit, back, PitcherSize, new(-50, -66));
        fireworks = back.Add<Firework>();
        var front = field.Stage.AddNode("Batter");
        batter = Batter.Create(kit, front, BatterSize, -196, -262);
        blow = front.AddLight("flare", Ballfield.Plate.X, Ballfield.Plate.Y, 520, "#fff4d0ff");
        blow.Alpha = 0;
        ball = new(kit, field.Stage, BallSize);
        fireball = new(kit, field.Stage, BallSize + 40, burns: true);
    }

    /// <summary>Everybody is in his place, and the batter at the plate.</summary>
    public void Reset()
    {
        field.Reset();
        ball.Hide();
        fireball.Hide();
        // Has to come before the alpha is restored, or a fade still under way would hide the
        // batter again.
        leave?.Kill();
        batter.Alpha = 1;
        batter.Play(Acts.IdleName, loop: true);
        PutBack(infielders, Infield);
        PutBack(outfielders, Outfield);
    }

    public IEnumerator Play(PitchScript script)
    {
        Reset();
        pitcher.WindUp();
        sounds.PlaySound("windup");
        yield return Open(script);
        yield return pitcher.Throw();
        sounds.PlaySound("throw");
        // The index counts from 1: 3 picks the slowest and highest throw, 0.58 seconds with an arc
        // of 96.
        var (seconds, arc) = Throws[script.m_iLevel3Index - 1];
        // Started before the flight and delayed, so that the bat gets to the plate just as the
        // ball does.
        if (script.m_iLevel4Index != Looking)
            host.Run(SwingAfter(seconds - Batter.ContactSeconds));
        yield return ball.Fly(pitcher.Hand, Ballfield.Plate, seconds, arc, (0.2f, 0.9f), Ease.InQuad);
        if (script.Course == Course.Strike)
            yield return Pass(isTipped: script.m_iLevel4Index == FoulTip);
        else
            yield return Hit(script);
        // Some ways hide the ball themselves and others leave it lying, so both balls are hidden
        // here whatever happened.
        ball.Hide();
        fireball.Hide();
        yield return field.Look(default, 1, 0.12f);
    }

    private static float Near(Vector2 place) => Ballfield.Near(place.Y);

    private static void PutBack(Player[] players, Vector2[] places)
    {
        foreach (var (index, player) in players.Index())
        {
            player.Place = places[index];
            player.Stand();
        }
    }

    /// <summary>The first pitch of an inning begins high in the stands, or close to the batter.</summary>
    private IEnumerator Open(PitchScript script)
    {
        Vector2 at = script.IsFromBatter ? new(-190, -90) : new(-62, 20);
        // A later pitch only brings the camera a little nearer, where it stays during the throw. A
        // first pitch ends its opening on the whole field instead.
        if (!script.IsFirst)
            return field.Look(at, 1.14f, 0.2f);
        return OpenWide();

        IEnumerator OpenWide()
        {
            // Zero seconds make this a cut; only the way back to the whole field is seen as a
            // movement.
            yield return field.Look(script.IsFromBatter ? at : new(-62, 300), 1.7f, 0);
            sounds.PlaySound("crowd");
            yield return Wait.Seconds(0.25f);
            yield return field.Look(default, 1, 0.5f);
        }
    }

    private IEnumerator SwingAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        sounds.PlaySound("swing");
        batter.Play(Batter.Swing);
    }

    /// <summary>Into the glove of the catcher, who squats where the viewer stands.</summary>
    private IEnumerator Pass(bool isTipped)
    {
        if (isTipped)
            sounds.PlaySound("bat", volume: 0.5f);
        // The ball nearly doubles in size, from 0.9 to 1.7, as it comes towards the viewer. A
        // tipped one takes the same way.
        yield return ball.Fly(Ballfield.Plate, new(-20, -330), 0.14f, 0, (0.9f, 1.7f));
        sounds.PlaySound("mitt");
        yield return Wait.Seconds(0.2f);
    }

    /// <summary>
    /// Sound, flash and the batter's exit start as soon as this is called; only the way of the ball
    /// is handed back to be waited for.
    /// </summary>
    private IEnumerator Hit(PitchScript script)
    {
        sounds.PlaySound(script.Course == Course.OverFence ? "home_run_bat" : "bat");
        host.Run(Motions.Over(0.4f, t => blow.Alpha = 1 - t));
        // he drops the bat and is off, and nothing hides the ball
        leave = Tween.Sequence().Wait(0.45f).Then(1, 0, 0.2f, alpha => batter.Alpha = alpha).Bind(batter);
        var side = script.Side + 1;
        return script.Course switch
        {
            Course.Through or Course.Fielded => RollAlong(side, script.Course == Course.Fielded),
            Course.OverFence => FlyOut(script.Side),
            _ => FlyTo(side, script.Course),
        };
    }

    /// <summary>A ball that bounces over the infield, past its man or into his glove.</summary>
    private IEnumerator RollAlong(int side, bool isFielded)
    {
        var (player, from) = (infielders[side], Ballfield.Plate);
        // A ball that gets through aims 44 to the right of the man's place, and he stops 30 short
        // of it, so it passes him.
        var goal = Infield[side] + new Vector2(isFielded ? 0 : 44, 8);
        host.Run(field.Look(goal, 1.5f, 0.5f));
        host.Run(player.RunTo(goal - new Vector2(isFielded ? 0 : 30, 0), 0.4f));
        // Three hops of 0.15 seconds make 0.45, and the man needs 0.4, so he is there first. The
        // hops get flatter, with arcs of 19.5, 10.9 and 5.2.
        foreach (var share in (float[])[0.45f, 0.78f, 1])
        {
            var next = Vector2.Lerp(Ballfield.Plate, goal, share);
            yield return ball.Fly(from, next, 0.15f, 26 * (1.2f - share), (Near(from), Near(next)));
            sounds.PlaySound("bounce");
            from = next;
        }
        if (isFielded)
            yield return ThrowToFirst(side, goal);
        else
        {
            player.LeapForBall();
            // It rolls on by 42 percent of its way so far, but not above a height of 84. Past the
            // middle man, from (130, 18), it gets to about (206, 75).
            var far = goal + (goal - Ballfield.Plate) * 0.42f;
            yield return ball.Fly(from, far with { Y = Math.Min(far.Y, 84) }, 0.4f, 8, (Near(from), 0.2f));
            sounds.PlaySound("crowd");
        }
    }

    /// <summary>The man on the right, or the one in the middle if that one throws, waits on the base.</summary>
    private IEnumerator ThrowToFirst(int side, Vector2 from)
    {
        sounds.PlaySound("mitt");
        // The man on the right can't throw to himself, so the middle one covers the base for him.
        var baseman = infielders[side == 2 ? 1 : 2];
        // Waited for, so that the ball doesn't leave before somebody is there to catch it.
        yield return baseman.RunTo(Ballfield.BagAt(1), 0.25f);
        var glove = Ballfield.BagAt(1) + new Vector2(0, 90);
        yield return ball.Fly(from, glove, 0.3f, 24, (Near(from), Near(glove)));
        ball.Hide();
        baseman.LeapForBall();
        sounds.PlaySound("mitt");
        yield return Wait.Seconds(0.25f);
        sounds.PlaySound("groan");
    }

    private IEnumerator FlyTo(int side, Course course)
    {
        var (player, atFence) = (outfielders[side], course == Course.CaughtAtFence);
        var goal = Outfield[side] + (atFence ? new Vector2(-30, 36) : new(38, -14));
        var isCaught = course != Course.Drops;
        host.Run(field.Look(goal, atFence ? 1.9f : 1.6f, 0.7f));
        // He arrives after 0.65 seconds, before the ball with its 0.78. If it drops, he stops 46
        // to the left of where it lands.
        host.Run(player.RunTo(isCaught ? goal : goal - new Vector2(46, -6), 0.65f));
        // The glove's height shrinks with distance. In the middle of the outfield, at 82, Near
        // gives 0.203 and so 38.6; at the fence, at 132, its lower limit of 0.12 gives 22.8. A
        // ball that drops gets 0, and so comes down on the ground.
        var height = isCaught ? 190 * Ballfield.Near(goal.Y) : 0;
        yield return ball.Fly(Ballfield.Plate, goal + new Vector2(0, height), 0.78f, 230, (0.9f, 0.3f), Ease.OutSine);
        if (!isCaught)
        {
            sounds.PlaySound("bounce");
            yield return ball.Fly(goal, goal + new Vector2(70, 14), 0.35f, 26, (0.3f, 0.22f));
            sounds.PlaySound("crowd");
            yield break;
        }
        player.LeapForBall();
        sounds.PlaySound("mitt");
        ball.Hide();
        yield return Wait.Seconds(0.35f);
        sounds.PlaySound("groan");
    }

    /// <summary>The ball leaves the field on fire, and the stands explode.</summary>
    private IEnumerator FlyOut(int side)
    {
        ball.Hide();
        // Takes Side itself, from -1 to 1, not the index: the ball leaves at -400, -140 or 120.
        var over = new Vector2(-140 + side * 260, 232);
        host.Run(field.Look(over, 1.35f, 0.75f));
        yield return fireball.Fly(Ballfield.Plate, over, 0.85f, 120, (1, 0.5f), Ease.OutSine);
        fireball.Hide();
        sounds.PlaySound("crowd");
        foreach (var (index, color) in ((string[])["#ffd040", "#ff5070", "#50c0ff"]).Index())
        {
            // The bursts go from left to right, at -130, 0 and 130, with the middle one 40 higher.
            fireworks.Burst(over + new Vector2((index - 1) * 130, index % 2 * 40), Color.FromHex(color), 260);
            yield return Wait.Seconds(0.16f);
        }
        yield return Wait.Seconds(0.3f);
    }
}
