/*
 * One row of the score list beside the wheel. Lift parks the box above the view, Play drops it to
 * the row of its rank and keeps the result, and ShowScoreUp counts gains on top of the score in
 * that result. Play must therefore have run before ShowScoreUp. WheelManager runs the boxes side
 * by side, and the delay by rank in Play is what staggers them.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game60;

/// <summary>An animal's place and score beside the wheel. What the wheel adds flies in and is counted on.</summary>
public sealed class ScoreBox
{
    private const float X = -452;
    private const float Top = 206;
    private const float Step = 112;
    private const float DropSeconds = 0.35f;

    /// <summary>The player's box stands out from the row.</summary>
    private const float PlayerStep = 34;

    private readonly SoundHolder sounds;
    private readonly Node place;
    private readonly AbstractSpriteNumber score;
    private readonly Sprite medal;
    private readonly Sprite glow;
    private readonly Node player;
    private readonly Node gain;
    private readonly AbstractSpriteNumber gainNumber;
    /// <summary>
    /// Set by Play and read by ShowScoreUp. It keeps the score from before the wheel.
    /// </summary>
    private ResultInfo result;

    public ScoreBox(SlotScene kit, SoundHolder sounds, Node parent, AnimalType animal)
    {
        this.sounds = sounds;
        place = parent.AddNode("ScoreBox");
        glow = place.AddLight("glow", 0, 0, 0, "#ffe070c0");
        glow.SetSize(470, 190);
        place.AddSprite("window", 0, 0, 318, 106, kit.Bundle);
        place.AddSprite($"unit_{animal}".ToLowerInvariant(), -112, 4, 78, 78, kit.Bundle);
        medal = place.AddSprite("medal_1", -64, -22, 46, 46, kit.Bundle);
        // The fit holds long scores to a width of 176, so that they stay inside the window.
        score = kit.AddNumber(place.AddNode("Score").Add<NumberFit>(fit => fit.Width = 176).Node, 44, 2, 50);
        player = place.AddSprite("round", 142, 42, 50, 50, kit.Bundle).Node;
        player.AddLabel("您", 0, 2, 25, TextStyle.Outlined);
        gain = place.AddNode("Gain");
        gainNumber = kit.AddNumber(gain, 0, 0, 50);
    }

    /// <summary>
    /// WheelManager aims its lights with this and converts it to the coordinates of its own layer.
    /// </summary>
    public Vector3 Position => place.Position;

    /// <summary>The last one has to do with a herb.</summary>
    public static string MedalOf(int rank) => rank == 3 ? "herb" : $"medal_{rank + 1}";

    /// <summary>Out of view.</summary>
    public void Lift() => place.LocalPosition = new(X, 520, 0);

    /// <summary>Drops in from above, to the place in the ranking.</summary>
    public IEnumerator Play(ResultInfo info)
    {
        result = info;
        player.Active = glow.Node.Active = info.bIsPlayer;
        gain.Active = false;
        medal.SpriteName = MedalOf(info.iRank);
        Show(info.lScore);
        // Rank 0 lands at 206 and each further rank 112 lower, down to -130 for rank 3.
        var goal = new Vector2(X, Top - Step * info.iRank);
        // The lowest row comes first: rank 3 does not wait, and rank 0 waits 0.24 seconds.
        yield return Wait.Seconds(0.08f * (3 - info.iRank));
        yield return place.FlyTo(goal, DropSeconds);
        // The other boxes are done here. The player's goes on to step 34 to the right, out of the
        // row.
        if (!info.bIsPlayer)
            yield break;
        sounds.PlaySound("box_move");
        // what it gains rises over the box above
        place.SiblingIndex = place.Parent!.Children.Count - 1;
        yield return place.FlyTo(goal + new Vector2(PlayerStep, 0), DropSeconds);
    }

    public IEnumerator ShowScoreUp(long[] gains)
    {
        // A running sum in a local, so the stored result stays as it was. With a score of 1000 and
        // gains of 200 and 300 the box shows 1200, then 1500.
        var total = result.lScore;
        foreach (var amount in gains)
        {
            sounds.PlaySound("coin_light");
            Show(total += amount);
            gainNumber.SetNumber($"+{amount:N0}");
            gain.Active = true;
            // Each gain is shown for its full 0.7 seconds before the next replaces it, since they
            // share one number.
            yield return Motions.Over(0.7f, Rise);
        }
        gain.Active = false;
    }

    private void Rise(float share)
    {
        // Half a sine wave: the box swells from 1 to 1.25 at the midpoint and is back at 1 at the
        // end, ready for the next gain.
        var size = 1 + 0.25f * MathF.Sin(share * MathF.PI);
        place.LocalScale = new(size, size, 1);
        gain.LocalPosition = new(44, 50 + 30 * share, 0);
    }

    private void Show(long value) => score.SetNumber(value.ToString("N0", CultureInfo.InvariantCulture));
}
