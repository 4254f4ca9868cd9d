/*
 * Plays the cannon feature as one coroutine over a layer of planks that is built once, kept hidden
 * and reset for each round. Play takes the targets and numbers from the spin's result, so nothing
 * is drawn by chance here but the shaking. Steps that are yielded follow one another, while those
 * given to kit.Panel.Run go on beside them, and the waits are set to suit both. At the end the
 * world and music named by the caller are put back.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>
/// The pirates' ships are near: the board turns into planks, three cannons rise out of its middle, and each shot lays bare
/// what its target hides. The three numbers together pay.
/// </summary>
public sealed class Cannons
{
    public const string Name = "海盜砲戰";

    private const string World = "battle";

    /// <summary>Tints what lies under the hatches.</summary>
    private const string Hold = "#c07040";

    /// <summary>Of a number that was not hit.</summary>
    private const string Missed = "#808080";

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly SlotMachine machine;
    private readonly Wins wins;
    private readonly Title title;
    private readonly Cannon[] cannons;
    private readonly Sprite planks;
    /// <summary>
    /// Keyed by cell number and holding only the regular cells. Targets are looked up here
    /// directly, so a target outside Island.RegularCells would throw.
    /// </summary>
    private readonly Dictionary<int, Plank> cells;
    private readonly Particles debris;

    public Cannons(SlotScene kit, SoundHolder sounds, SlotMachine machine, Cast cast, Wins wins, Title title)
    {
        (this.kit, this.sounds, this.machine, this.wins, this.title) = (kit, sounds, machine, wins, title);
        var sea = kit.AddWorld(World);
        sea.AddMotes("#ff9040", rise: 60);
        cast.AddFooting(sea, "rock", "#c08060");
        cast.AddShip(sea, "#c08078", -520, 20, 330);
        cast.AddShip(sea, "#c08078", 530, 0, 270);
        var layer = SlotScene.AddLayer(machine.Stage, "Planks", 4);
        planks = layer.AddNode("Planks").Add<Sprite>();
        planks.Node.AddSprite("wells", 0, -SlotMachine.Shape.CellHeight / 2, atlas: kit.Bundle).Color = Color.FromHex(
            Hold
        );
        cells = Island.RegularCells.ToDictionary(
            cell => cell,
            cell => new Plank(kit, planks.Node, SlotMachine.PlaceOf(cell))
        );
        // The order counts: the first target is shot at by the first cannon, and so on.
        cannons =
        [
            .. new[] { (5, 5), (9, 10), (14, 14) }.Select(hatch =>
            {
                // A hatch is given by its first and last cell, and the cannon stands halfway
                // between them. For (9, 10) that is the border of the two cells, with 1 + 10 - 9 =
                // 2 rows; for (5, 5) it is the cell's own middle, with 1 row.
                var middle = (SlotMachine.PlaceOf(hatch.Item1) + SlotMachine.PlaceOf(hatch.Item2)) / 2;
                return new Cannon(kit, sounds, planks.Node, new(middle.X, middle.Y), 1 + hatch.Item2 - hatch.Item1);
            }),
        ];
        debris = kit.AddBurst(layer, "hatch", "ball");
        planks.Node.Active = false;
    }

    /// <param name="returnTo">The world and the music of the spin.</param>
    public IEnumerator Play(ResultsData spin, string returnTo, string music)
    {
        // Play must only be called for a spin that has a Bone. A null would not show here but
        // later, when the targets are read.
        var bone = spin.Bone!;
        yield return machine.Announce(Island.BoneEye, "bone_eye");
        title.Open(Name);
        sounds.PlaySound("cannon_title");
        sounds.StartMusic(World, fade: true);
        yield return Wait.Seconds(1.4f);
        title.Close();
        kit.Worlds.Show(World);
        foreach (var cell in cells.Values)
            cell.Reset();
        (planks.Node.Active, planks.Alpha) = (true, 0);
        sounds.PlaySound("explosion");
        kit.Front.AddFlare(default, 900, "#ff8030");
        // The shaking lasts 0.7 seconds beside the fade of 0.5, and is over well before the first
        // shot starts another.
        kit.Panel.Run(Shake(0.7f));
        yield return Motions.Over(0.5f, share => planks.Alpha = share);

        sounds.PlaySound("hatch");
        foreach (var cannon in cannons)
            kit.Panel.Run(cannon.Open());
        // Opening takes about a second, 0.45 for the hatch and 0.55 for the rise. The targets
        // appear halfway through, and the further second of waiting lets the guns finish before
        // the first one turns.
        yield return Wait.Seconds(0.5f);
        sounds.PlaySound("targets");
        foreach (var cell in bone.selectboneRateIconIndex)
            cells[cell].Aim();
        yield return Wait.Seconds(1);

        // Index pairs each target with its position, which picks the cannon, so there may be no
        // more targets than cannons.
        foreach (var (shot, cell) in bone.selectboneRateIconIndex.Index())
        {
            var target = SlotMachine.PlaceOf(cell);
            // The burning sound runs through turning, pause and shot, and is stopped only when the
            // ball has struck.
            sounds.PlaySound("fuse", loop: true);
            yield return cannons[shot].Aim(new(target.X, target.Y));
            yield return Wait.Seconds(0.25f);
            yield return cannons[shot].Shoot(new(target.X, target.Y));
            sounds.StopSound("fuse");
            sounds.PlaySound("hit");
            kit.Front.AddFlare(new(target.X, target.Y), 260, "#ffd060");
            debris.EmitAt(target, 16);
            kit.Panel.Run(Shake(0.3f));
            // The rates are indexed by cell number, not by shot, so the same list serves the cells
            // that were missed.
            cells[cell].Reveal(bone.allBoneRate[cell], "#ffffff");
            yield return Wait.Seconds(0.75f);
            // Not waited for, so the next cannon turns while this one sinks.
            kit.Panel.Run(cannons[shot].Close());
        }
        // The cells nobody shot at are turned over last, in grey, to show what they hid.
        foreach (var cell in cells.Keys.Except(bone.selectboneRateIconIndex))
            cells[cell].Reveal(bone.allBoneRate[cell], Missed);
        // The amount comes from the spin and the total bet, not from adding up the numbers on the
        // planks. The old world returns only after the win has been shown.
        yield return wins.Show(spin.BoneWinOf(kit.Panel.TotalBetValue));
        kit.Worlds.Show(returnTo);
        sounds.StartMusic(music, fade: true);
        yield return Motions.Over(0.5f, share => planks.Alpha = 1 - share);
        planks.Node.Active = false;
    }

    /// <summary>
    /// Each frame throws the board up to 9 units off on either axis, and the reach shrinks with
    /// time: 4.5 at half, 0 at the end, which leaves the board where it was.
    /// </summary>
    private IEnumerator Shake(float seconds)
    {
        // Read at the call, as this is no iterator. Two shakes must not overlap, or the second
        // would take a shaken position for the place of rest.
        var rest = kit.Board.LocalPosition;
        return Motions.Over(
            seconds,
            share =>
                kit.Board.LocalPosition =
                    rest + new Vector3(Maths.RandomFloat(-1, 1), Maths.RandomFloat(-1, 1), 0) * (9 * (1 - share))
        );
    }

    /// <summary>A cell under planks: a target, and then the number that was hidden there.</summary>
    private sealed class Plank
    {
        private readonly Sprite bones;
        private readonly Sprite target;
        private readonly Node rate;
        private readonly AbstractSpriteNumber number;
        private readonly Sprite tint;

        public Plank(SlotScene kit, Node parent, Vector3 place)
        {
            var node = parent.AddNode("Plank", place.X, place.Y);
            bones = node.AddSprite("bone", atlas: kit.Bundle);
            // Skull and number share this node, so Reveal can swell both with one scale.
            rate = node.AddNode("Rate");
            tint = rate.AddSprite("skull", 0, 6, 84, 84, kit.Bundle);
            number = kit.AddNumber(rate, 0, -12, 62);
            target = node.AddSprite("target", 0, 0, 76, 76, kit.Bundle);
        }

        /// <summary>
        /// Needed before each round, since planks keep the numbers shown in the round before.
        /// </summary>
        public void Reset() => (rate.Active, target.Node.Active, bones.Color) = (false, false, Color.White);

        public void Aim()
        {
            target.Node.Active = true;
            // The mark starts at 2.4 times its size and drops onto the cell.
            Tween.Value(2.4f, 1, 0.5f, size => target.Node.LocalScale = new(size, size, 1)).Ease(Ease.OutBounce);
        }

        /// <summary>
        /// Serves both hits and misses, which differ only in the tint of the skull. Hiding the
        /// target does nothing to a cell that had none.
        /// </summary>
        public void Reveal(int times, string color)
        {
            (rate.Active, target.Node.Active) = (true, false);
            number.SetNumber($"x{times}");
            tint.Color = Color.FromHex(color);
            Tween.Value(0, 1, 0.3f, size => rate.LocalScale = new(size, size, 1)).Ease(Ease.OutBack);
        }
    }
}
