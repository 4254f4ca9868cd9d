/*
 * Plays the score of a round as one routine on a fixed schedule of clock ticks. The constructor
 * builds the number once, hidden, and each Play shows it, lifts it, lets it fall and hides it
 * again, with the coin effect started and sent off alongside.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Game.Tool;
using Games.Kit;

namespace Game21;

/// <summary>The score of a round: it rises over the idol's mouth, and falls away in an arc.</summary>
public sealed class WinNumber
{
    private const float Lift = 35;
    private const int LiftFrames = 12;

    private readonly SlotScene kit;
    private readonly CoinEffect coins;
    private readonly Node place;
    private readonly Sprite whole;
    private readonly AbstractSpriteNumber normalScore;

    public WinNumber(SlotScene kit, CoinEffect coins)
    {
        (this.kit, this.coins) = (kit, coins);
        place = kit.Amounts.AddNode("Win");
        whole = place.Add<Sprite>();
        var shade = place.AddSprite("glow", 0, 0, 620, 190);
        shade.Color = Color.FromHex("#04140ec0");
        normalScore = kit.AddAmount(place, 0, 0, 92, 520);
        place.Active = false;
    }

    /// <summary>It stays 80 frames, and is counted from the second one on.</summary>
    public IEnumerator Play(long score)
    {
        var clock = new TickClock();
        yield return clock.Until(1);
        normalScore.SetNumber($"{score:N0}");
        place.Active = true;
        kit.Won.Call(score);
        coins.reset();
        coins.playParticle(score);
        // The position is set outright, not added to, which also undoes the fall of the previous
        // Play. At a share of 0.5 the number has risen 17.5 and its alpha is 0.5.
        yield return Motions.OverFrames(
            LiftFrames,
            share => (whole.Alpha, place.LocalPosition) = (share, new(0, kit.AmountY + Lift * share, 0))
        );
        yield return clock.Until(29);
        coins.moveToTarget();
        // Eleven steps, from 90 to 175 degrees: the cosine goes from 0 to nearly -1, so the fall
        // gets faster. In all it moves 165 to the side and about 201 down.
        for (var angle = 90f; angle < 180; angle += 8.5f)
        {
            place.LocalPosition += new Vector3(15, 30.333f * MathF.Cos(angle * MathF.PI / 180), 0);
            yield return null;
        }
        place.Active = false;
        // Already hidden, but the routine lasts until tick 80, so whoever waits for it goes on
        // only then.
        yield return clock.Until(80);
    }
}
