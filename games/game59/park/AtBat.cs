using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game59;

/// <summary>
/// Every spin is a pitch: the pitcher winds up while the reels run, throws as they stop, and the batter meets the ball if
/// the board wins. The ball flies behind the cabinet.
/// </summary>
public sealed class AtBat
{
    private const int BatterSize = 326;
    private const int PitcherSize = 215;
    private const int LeaperSize = 208;
    private const float FlightSeconds = 0.5f;

    private static readonly Vector2 Mound = new(524, -168);

    /// <summary>Below the board's upper right corner.</summary>
    private static readonly Vector2 Fence = new(379, 82);

    private readonly SoundHolder sounds;
    private readonly Node stage;
    private readonly Character batter;
    private readonly Pitcher pitcher;
    private readonly Ball ball;
    private Routine? flight;
    private Tween? swing;

    public AtBat(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        stage = kit.Home.Node.AddNode("AtBat");
        pitcher = new(kit, stage, PitcherSize, Mound);
        batter = Batter.Create(kit, kit.Home.Ground, BatterSize, -492, -14);
        ball = new(kit, stage, 64);
        // an outfielder climbs the cabinet as if it were the fence
        Character.Create(SlotScene.AddLayer(kit.Board, "Fence", 3), kit.Bundle, "leaper", LeaperSize, Fence.X, Fence.Y);
        kit.Won.Add(win =>
        {
            if (!kit.IsSmall(win) && batter.Playing == batter.RestClip)
                batter.Play(Acts.CheerName);
        });
    }

    /// <summary>Before the batter, in a window of any height.</summary>
    private Vector2 Plate =>
        stage.ToLocal(batter.Node.Position) is var foot ? new(foot.X + 120, foot.Y + 110) : default;

    public void WindUp()
    {
        End();
        pitcher.WindUp();
    }

    /// <summary>There is nothing to throw for.</summary>
    public void GiveUp()
    {
        End();
        pitcher.Stand();
    }

    /// <param name="isHit">Otherwise the ball passes the batter.</param>
    public void Throw(bool isHit) => flight = batter.Run(Fly(isHit));

    /// <summary>The next spin doesn't wait for the ball of the last one.</summary>
    private void End()
    {
        flight?.Stop();
        swing?.Kill();
        ball.Hide();
    }

    private IEnumerator Fly(bool isHit)
    {
        yield return pitcher.Throw();
        sounds.PlaySound("throw", volume: 0.5f);
        // he is late if he misses
        swing = Tween
            .Sequence()
            .Wait(FlightSeconds - Batter.ContactSeconds + (isHit ? 0 : 0.1f))
            .Call(() =>
            {
                sounds.PlaySound("swing", volume: 0.6f);
                batter.Play(Batter.Swing);
            })
            .Bind(batter);
        yield return ball.Fly(pitcher.Hand, Plate, FlightSeconds, 26, (0.25f, 0.8f), Ease.InQuad);
        if (isHit)
        {
            sounds.PlaySound("bat", volume: 0.6f);
            yield return ball.Fly(Plate, Plate + new Vector2(60, 620), 0.7f, 0, (0.8f, 0.3f));
        }
        else
            yield return ball.Fly(Plate, Plate - new Vector2(320, 60), 0.12f, 0, (0.8f, 1));
        ball.Hide();
    }
}
