/*
 * Hangs a row of seven stars under a pool, and on each Show repaints them from the count of
 * visits; the newest one pops to a sound.
 */
using Engine;
using Games.Kit;

namespace Game07;

/// <summary>Seven stars under the seven jackpot. One lights up for each visit of the goddess in a round.</summary>
public sealed class VisitStars
{
    private const int Step = 29;

    private readonly Sprite[] stars;
    private readonly SoundHolder sounds;

    public VisitStars(Node pool, SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        // Subtracting 3 centres the row: the offsets run from -87 to 87.
        stars =
        [
            .. Enumerable
                .Range(0, 7)
                .Select(star => pool.AddSprite("visit", (star - 3) * Step, -54, atlas: kit.Bundle)),
        ];
    }

    public void Show(int visits)
    {
        foreach (var (number, star) in stars.Index())
            star.SpriteName = number < visits ? "visit_lit" : "visit";
        // Zero just puts the stars out; going on would read stars[-1]. Counts above 7 would miss
        // the array as well.
        if (visits == 0)
            return;
        sounds.PlaySound("visit");
        Tween
            .Value(2.2f, 1, 0.5f, size => stars[visits - 1].Node.LocalScale = new(size, size, 1))
            .Ease(Ease.OutBack)
            .Bind(stars[visits - 1]);
    }
}
