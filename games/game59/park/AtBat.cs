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
    private const int BatterSize = 300;
    private const int PitcherSize = 126;
    private const float FlightSeconds = 0.5f;

    private static readonly Vector2 Mound = new(524, -168);

    private readonly SoundHolder sounds;
    private readonly Node stage;
    private readonly Character batter;
    private readonly Pitcher pitcher;
    private readonly Ball ball;

    public AtBat(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        stage = kit.Home.Node.AddNode("AtBat");
        pitcher = new(kit, stage, PitcherSize, Mound);
        batter = Batter.Create(kit, kit.Home.Ground, BatterSize, -508, -14);
        ball = new(kit, stage, 64);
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
        ball.Hide();
        pitcher.WindUp();
    }

    /// <param name="isHit">Otherwise the ball passes him.</param>
    public IEnumerator Throw(bool isHit)
    {
        yield return pitcher.Throw();
        sounds.PlaySound("throw", volume: 0.5f);
        batter.Run(SwingLater());
        yield return ball.Fly(pitcher.Hand, Plate, FlightSeconds, 26, (0.25f, 0.8f), Ease.InQuad);
        if (isHit)
        {
            sounds.PlaySound("bat", volume: 0.6f);
            yield return ball.Fly(Plate, Plate + new Vector2(60, 620), 0.7f, 0, (0.8f, 0.3f));
        }
        else
            yield return ball.Fly(Plate, Plate - new Vector2(320, 60), 0.12f, 0, (0.8f, 1));
        ball.Hide();

        IEnumerator SwingLater()
        {
            yield return Wait.Seconds(FlightSeconds - Batter.ContactSeconds + (isHit ? 0 : 0.1f));
            sounds.PlaySound("swing", volume: 0.6f);
            batter.Play(Batter.Swing);
        }
    }
}
