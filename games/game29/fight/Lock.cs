/*
 * Chains and a padlock are built over the reel that the side's free games lock, and stay hidden
 * until a coroutine plays them. Close shows them, shoots the chains in, drops the padlock and
 * starts a looping sound; Open stops that sound, throws the parts off and hides them again, so it
 * belongs after Close. Both place the parts through Spread and Drop, where a share of 0 is the
 * closed position.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Game.Tool;
using Games.Kit;

namespace Game29;

/// <summary>The winner's chains, which hold a reel to its wilds through his free games.</summary>
public sealed class Lock
{
    private const float Far = 560;

    private readonly SoundHolder sounds;
    private readonly string name;
    private readonly Node whole;
    private readonly Node[] chains;
    private readonly Sprite padlock;
    private readonly Node shine;
    private readonly Particles sparks;
    private readonly float low;

    public Lock(SlotScene kit, SoundHolder sounds, Side side)
    {
        (this.sounds, name) = (sounds, side.Name());
        var middle = kit.Shape.MiddleOfColumn(side.LockedReel());
        // The padlock rests 24 below the lower edge, measured from the middle of the board: a
        // height of 480 gives -264.
        low = -kit.Shape.Size.Y / 2 - 24;
        whole = kit.Front.AddNode("Lock", middle.X, middle.Y);
        shine = whole.AddNode("Shine");
        var color = side == Side.Light ? "#70c8ff70" : "#ff502070";
        foreach (var edge in (int[])[-1, 1])
            shine
                .AddLight("glow", edge * kit.Shape.CellWidth / 2, 0, 0, color)
                .Breathing(0.4f, 0.6f)
                .SetSize(90, (int)kit.Shape.Size.Y + 120);
        chains =
        [
            .. ((int[])[-1, 1]).Select(edge =>
                whole.AddSprite("chain_" + name, edge * kit.Shape.CellWidth / 2, 0, atlas: kit.Bundle).Node
            ),
        ];
        padlock = whole.AddSprite("padlock_" + name, 0, low, 78, 78, kit.Bundle);
        // Their rate is set to 0, so the sparks come from the bursts that Close and Open ask for.
        sparks = whole.AddSparks(Color.FromHex(color));
        (sparks.Rate, sparks.Speed, sparks.Spread, sparks.Node.LocalPosition) = (0, (80, 420), new(90, 20), default);
        sparks.Size = (0.12f, 0.4f);
        whole.Active = false;
    }

    /// <summary>The chains shoot past the reel, and the padlock snaps shut.</summary>
    public IEnumerator Close()
    {
        (whole.Active, shine.Active, padlock.SpriteName) = (true, false, $"padlock_{name}_open");
        // Hidden until the chains are in, as Drop has not yet lifted it to the top of its fall;
        // after an earlier Open it still lies 260 below its place.
        padlock.Alpha = 0;
        sounds.PlaySound("lock");
        yield return Motions.Over(0.3f, share => Spread(1 - share), Ease.InQuad);
        sparks.EmitAt(Vector3.Zero, 16);
        padlock.Alpha = 1;
        yield return Motions.Over(0.35f, share => Drop(1 - share), Ease.OutBounce);
        padlock.SpriteName = "padlock_" + name;
        sparks.EmitAt(new(0, low, 0), 22);
        shine.Active = true;
        sounds.PlaySound("lock_" + name, loop: true);
        yield return padlock.Node.Rattle(10, 0.4f);
    }

    public IEnumerator Open()
    {
        // This must be the same name that Close started as a loop, or the loop plays on.
        sounds.StopSound("lock_" + name);
        sounds.PlaySound("unlock_" + name);
        yield return padlock.Node.Rattle(14, 0.4f);
        (padlock.SpriteName, shine.Active) = ($"padlock_{name}_open", false);
        sparks.EmitAt(new(0, low, 0), 22);
        yield return Wait.Seconds(0.2f);
        yield return Motions.Over(
            0.4f,
            share =>
            {
                // The chains leave by the ends they came from, while the negative share lets the
                // padlock fall on from its place to 260 below it.
                Spread(share);
                Drop(-share);
            },
            Ease.InQuad
        );
        whole.Active = false;
    }

    private void Spread(float share)
    {
        // The left chain comes first in the array and moves above the reel, the right one below
        // it: a share of 0.5 puts them at 280 and -280.
        for (var i = 0; i < chains.Length; i++)
            chains[i].LocalPosition = chains[i].LocalPosition with { Y = (i == 0 ? Far : -Far) * share };
    }

    private void Drop(float share) => padlock.Node.LocalPosition = new(0, low + 260 * share, 0);
}
