/*
 * Runs the fairy's feature as one coroutine: the special cells fade out, she visits the columns
 * named by the spin, and each column's cells turn wild under her sand. The order of the visits is
 * shuffled, but which columns change is fixed by the result. Fairy, board and specials are shared
 * with the rest of the scene, so at the end she is sent to her perch and the specials are brought
 * back.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>The fairy flies from column to column, and her gold dust turns all their regular cells wild.</summary>
public sealed class Genius(SlotScene kit, SoundHolder sounds, SlotMachine machine, Cast cast, Title title)
{
    /// <summary>The look of a wild that she has made.</summary>
    public const int WildLook = 92;

    public const string Name = "仙女金沙";

    /// <summary>
    /// One emitter serves every column; Play moves it there before each burst.
    /// </summary>
    private readonly Particles sand = AddSand(kit);

    public IEnumerator Play(ResultsData spin)
    {
        // The spread makes a copy, so the shuffle leaves the spin's own list as it was.
        int[] columns = [.. spin.changeSlotRow];
        Maths.Dice.Shuffle(columns);
        yield return machine.Announce(Island.Genius, "fairy_call");
        // Fades beside the title, which stays up for 1.3 seconds.
        kit.Panel.Run(machine.Specials.Fade(false));
        title.Open(Name);
        sounds.PlaySound("fairy_title");
        yield return Wait.Seconds(1.3f);
        title.Close();

        var fairy = cast.Fairy;
        foreach (var column in columns)
        {
            sounds.PlaySound("fairy_flight");
            var x = SlotMachine.Shape.MiddleOfColumn(column).X;
            yield return fairy.FlyTo(new(x, 150), 0.6f);
            fairy.Actor.Play(Fairy.Sprinkle);
            // The sand must not fall before her gesture reaches its cue, so the burst waits for
            // it.
            yield return fairy.Actor.UntilCue(Fairy.Dust);
            sounds.PlaySound("gold_dust");
            sand.Node.LocalPosition = new(x, 190, 0);
            sand.Emit(70);
            // The cells change one after another, 0.12 seconds apart, so the wilds seem to follow
            // the falling sand. Three cells take 0.36 seconds.
            foreach (var cell in Island.rowData[column])
            {
                yield return Wait.Seconds(0.12f);
                machine.Change([cell], WildLook);
                machine.Flash(cell);
            }
            yield return Wait.Seconds(0.2f);
        }
        sounds.PlaySound("fairy_flight");
        // She flies home beside the fade, and Play ends with the fade without waiting for her.
        kit.Panel.Run(cast.SendFairyHome());
        yield return machine.Specials.Fade(true);
    }

    /// <summary>
    /// Grains start in directions within 20 degrees of 270, straight down, and gravity speeds them
    /// up. They stay opaque for 0.7 of their life and then fade.
    /// </summary>
    private static Particles AddSand(SlotScene kit) =>
        kit
            .Front.AddNode("Sand")
            .Add<Particles>(sand =>
            {
                (sand.Atlas, sand.SpriteNames, sand.Material) = (
                    Atlas.Find("ui"),
                    ["dot", "sparkle"],
                    Material.Additive
                );
                (sand.Life, sand.Speed, sand.Direction) = ((0.7f, 1.3f), (40, 260), (250, 290));
                (sand.Size, sand.Spread, sand.Gravity) = ((0.2f, 0.6f), new(96, 60), 340);
                sand.Tints = [Color.FromHex("#ffd040"), Color.FromHex("#fff0b0")];
                sand.AlphaOverLife = new((0, 1), (0.7f, 1), (1, 0));
            });
}
