/*
 * Plays the burst of the winning sweets. playBoom starts a Swell for each marked cell, one shortly
 * after the other, and each Swell ends in Pop, which hides the sweet and sets off drops, stars and
 * a flash. Swells overlap, so several cells are in motion at once. Splash also serves the bubbles
 * of the bonus game, and all bursts share the same two particle systems.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using static Game42.CandyIndex;

namespace Game42;

/// <summary>Sweets that swell until they burst, one after the other across the board, and rain down as drops.</summary>
public sealed class CandyEffect
{
    private const float BeforeSeconds = 0.1f;
    private const float StepSeconds = 0.02f;
    private const float SwellSeconds = 32f / 60;
    private const float FlashSeconds = 18f / 60;

    /// <summary>In diagonals from the upper left corner.</summary>
    private static readonly int[] AniOrder =
    [
        .. Form.Places.OrderBy(place => place.Column + place.Row).ThenBy(place => place.Column).Select(Form.NumberOf),
    ];

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly CandyPanel panel;
    private readonly Particles drops;
    private readonly Particles stars;
    private readonly Sprite[] flashes;

    public CandyEffect(SlotScene kit, SoundHolder sounds, CandyPanel panel)
    {
        (this.kit, this.sounds, this.panel) = (kit, sounds, panel);
        // One flash for each cell, under the cell's own number, so that neighbours can flash at
        // the same time.
        flashes = Array.ConvertAll(
            kit.Shape.CellsByColumns,
            place =>
            {
                var flash = kit.Front.AddLight("glow_ring", place.X, place.Y, 150, "#fff0ffff");
                flash.Node.Active = false;
                return flash;
            }
        );
        // One picture for each kind from 0 to WILD, in that order, so that a kind is also the
        // index of its picture.
        drops = kit.AddBurst(kit.Front, [.. Enumerable.Range(0, WILD + 1).Select(kind => $"drop_{kind}")]);
        (drops.Speed, drops.Gravity, drops.Life, drops.Size, drops.Limit) = (
            (90, 420),
            1300,
            (0.7f, 1.1f),
            (0.3f, 0.9f),
            400
        );
        stars = kit.AddBurst(kit.Front, "sugar");
        (stars.Life, stars.Gravity) = ((0.4f, 0.8f), 300);
    }

    /// <param name="popped">A sweet has burst.</param>
    public IEnumerator playBoom(bool[] boom, Action? popped)
    {
        yield return Wait.Seconds(BeforeSeconds);
        sounds.PlaySound("burst");
        // The marks are read as the loop goes on, so the array must not change until it is
        // through. Without a marked cell popped is never called.
        foreach (var cell in AniOrder.Where(cell => boom[cell]))
        {
            Swell(cell, popped);
            yield return Wait.Seconds(StepSeconds);
        }
        // Waits for the last sweet to swell and flash. Ten sweets take 0.1 + 10 * 0.02 + 50 / 60,
        // or about 1.13 seconds in all.
        yield return Wait.Seconds(SwellSeconds + FlashSeconds);
    }

    /// <summary>Bursts at once.</summary>
    public void Pop(int cell)
    {
        var (item, place) = (panel[cell], kit.Shape.CellsByColumns[cell]);
        panel.setIconAlpha(cell);
        // Swelling leaves the sweet stretched, and the panel uses the same item again for a new
        // one.
        item.Node.LocalScale = Vector3.One;
        Splash(item.Candy, place, 12);
        stars.EmitAt(place, 2);
        var flash = flashes[cell];
        flash.Node.Active = true;
        Tween
            .Value(
                0,
                1,
                FlashSeconds,
                share =>
                {
                    flash.Alpha = 1 - share;
                    flash.Node.LocalScale = new(0.3f + share, 0.3f + share, 1);
                }
            )
            .OnDone(() => flash.Node.Active = false)
            .Bind(flash);
    }

    /// <summary>Drops of one kind of sweet.</summary>
    public void Splash(int candy, Vector3 place, int number)
    {
        // Live drops of other kinds must keep their pictures, so only those behind the old end of
        // the list are changed, in place by reference.
        var before = drops.Live.Length;
        drops.EmitAt(place, number);
        foreach (ref var drop in drops.Live[before..])
            drop.Picture = Math.Min(candy, WILD);
    }

    private void Swell(int cell, Action? popped)
    {
        // The node is taken now, but Pop looks the cell up again at the end. The panel must not
        // move its items to other cells in between.
        var node = panel[cell].Node;
        Tween
            .Value(
                0,
                1,
                SwellSeconds,
                share =>
                {
                    var size = 1 + 0.3f * share * share + 0.06f * MathF.Sin(share * 30);
                    // Width and height wobble against each other around a common growth. Halfway
                    // that is 1.075, with a width of about 1.114 and a height of about 1.036.
                    node.LocalScale = new(size, 2 * (1 + 0.3f * share * share) - size, 1);
                }
            )
            .OnDone(() =>
            {
                Pop(cell);
                popped?.Invoke();
            })
            .Bind(panel);
    }
}
