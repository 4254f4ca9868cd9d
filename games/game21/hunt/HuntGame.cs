/*
 * Plays out a hunt whose shots are already settled in a HuntResult; the player's click only
 * decides at which patch the next one is shown. Play is the whole course: Open sets the scene,
 * HideAnimals sends the animals into the grass, then ChoosePatch and Shoot take turns until the
 * shots are used up, and Close clears the scene. ChoosePatch hands its choice to Shoot through the
 * field shootGreen. The panel's score stays untouched until the last shot is over.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game21;

/// <summary>The hunt: animals hide in the grass, the player chooses a patch for each shot, and the first miss ends it.</summary>
public sealed class HuntGame : Component
{
    private const float RevealSeconds = 2.5f;
    private const float AutoShootSeconds = 5;

    /// <summary>Where the animals graze, the nearest to the grass first, and whether they look to the right.</summary>
    private static readonly (float X, float Y, bool IsMirrored)[][] Layouts =
    [
        [(124, -214, true), (330, -196, true), (-150, -200, false)],
        [(60, -196, false), (300, -214, true), (-190, -214, true)],
    ];

    private SlotScene kit = null!;
    private SoundHolder sounds = null!;
    private KillPlates pots = null!;
    private HuntStage stage = null!;
    private HuntWords words = null!;
    private Animal[] animals = [];
    /// <summary>
    /// The chosen patch as an index into the stage's patches, or null while nobody has chosen. The
    /// buttons set it with ??=, so the first click counts and later ones change nothing.
    /// </summary>
    private int? shootGreen;

    public static HuntGame Create(SlotScene kit, SoundHolder sounds, KillPlates pots) =>
        kit.Root.Add<HuntGame>(hunt =>
        {
            (hunt.kit, hunt.sounds, hunt.pots, hunt.stage) = (kit, sounds, pots, new(kit, sounds));
            hunt.words = new(kit, hunt.stage.Front);
            hunt.animals = [.. Enumerable.Range(0, 3).Select(kind => new Animal(kit, hunt.stage.Clearing, kind))];
            foreach (var (number, button) in hunt.stage.Buttons.Index())
                Touch.On(button).Click.Add(_ => hunt.shootGreen ??= number);
        });

    /// <summary>What it wins is in the panel's score at its end.</summary>
    /// <param name="showBase">Puts the board and all beside it away, or brings it back.</param>
    public IEnumerator Play(HuntResult result, Action<bool> showBase)
    {
        // Kept to tell at the end what the hunt brought, pot included. With 100 before, shots of
        // 50, 30 and 0 and a pot of 500, the score goes to 180, then 680, and the award reads 580.
        var before = kit.Panel.ScoreValue;
        var (hits, total) = (0, before);
        yield return kit.Worlds.GoTo("hunt", () => Open(total, showBase));
        yield return words.Open();
        yield return HideAnimals();
        foreach (var (number, shot) in result.Shots.Index())
        {
            // The shots count from 0 here and from 1 on the ranger's sign.
            if (number > 0)
                yield return stage.Girl.ShowShot(number + 1);
            yield return ChoosePatch();
            yield return Shoot(stage.Patches[shootGreen!.Value], shot);
            (hits, total) = (hits + (shot.IsHit ? 1 : 0), total + shot.Score);
            stage.ShowTotal(hits, total);
        }
        // Must come before PayPot, which adds to the panel's score; set afterwards, it would wipe
        // out the pot.
        kit.Panel.ScoreValue = total;
        words.ShowEnd();
        if (result.KillPot is { } pot)
            yield return PayPot(pot, result.PotWin);
        if (kit.Panel.ScoreValue > before)
            Run(words.ShowAward("這趟狩獵共贏得", kit.Panel.ScoreValue - before));
        yield return Wait.Seconds(RevealSeconds);
        yield return kit.Worlds.GoTo("", () => Close(showBase));
    }

    private void Open(long total, Action<bool> showBase)
    {
        showBase(false);
        pots.Move(isHunt: true);
        stage.Open(total);
        // Shuffles the array itself, so an animal's index no longer tells its kind. The new order
        // pairs the animals with the places of a layout, and HideAnimals lets them run in it, the
        // nearest to the grass first.
        Maths.Dice.Shuffle(animals);
        foreach (var (animal, (x, y, isMirrored)) in animals.Zip(Layouts[Maths.RandomInt(0, Layouts.Length)]))
            animal.Stand(stage.Clearing, new(x, y), isMirrored);
        sounds.PlaySound("hunt_start");
        sounds.StartMusic("hunt");
    }

    private void Close(Action<bool> showBase)
    {
        words.Hide();
        foreach (var animal in animals)
            animal.Hide();
        stage.Close();
        pots.Move(isHunt: false);
        showBase(true);
    }

    /// <summary>The hunter rises, the animals startle and leap into the grass, which moves apart.</summary>
    private IEnumerator HideAnimals()
    {
        yield return stage.Hunter.Rise();
        sounds.PlaySound("startle");
        yield return this.RunAll(animals.Select(animal => animal.Startle()));
        yield return Wait.Seconds(0.5f);
        sounds.PlaySound("run");
        // one after the other, or they would run through each other
        yield return this.RunAll(animals.Select((animal, turn) => animal.HideIn(stage.Patches[1], after: turn * 0.3f)));
        yield return Wait.Seconds(0.5f);
        // The animals are all inside patch 1 by now, but the three patches rustle alike as they
        // part, so that nothing tells where one hides.
        Rustle(0, 1, 2);
        yield return Motions.OverFrames(22, stage.Spread);
    }

    /// <summary>The player clicks a patch. If he takes too long, chance chooses.</summary>
    private IEnumerator ChoosePatch()
    {
        Rustle(0, 1, 2);
        stage.ShowButtons(true);
        // Forgets the patch of the last shot; otherwise the loop below would end at once.
        shootGreen = null;
        // The upper bound is left out, so the grass stirs once at second 1 or 2 and once at 3 or
        // 4.
        int[] rustles = [Maths.RandomInt(1, 3), Maths.RandomInt(3, 5)];
        for (var passed = 0f; passed < AutoShootSeconds && shootGreen == null; passed += Time.Delta)
        {
            // True in the frame that is about to pass one of these seconds: at 1.99 with a frame
            // of 0.02, second 2 is due.
            if (Array.Exists(rustles, second => passed < second && passed + Time.Delta >= second))
                Rustle(Maths.RandomInt(0, 3), Maths.RandomInt(0, 3));
            // The rifle swings between -8 and 16 degrees while he waits.
            stage.Hunter.Aim = 4 + 12 * MathF.Sin(passed * 2.4f);
            yield return null;
        }
        shootGreen ??= Maths.RandomInt(0, stage.Patches.Length);
        stage.ShowButtons(false);
    }

    private IEnumerator Shoot(GrassPatch patch, Shot shot)
    {
        sounds.PlaySound("shot");
        yield return stage.Hunter.Shoot(stage.Front, patch.Node.Position + new Vector3(0, 60, 0));
        patch.Rustle(1.4f);
        yield return Wait.Seconds(0.3f);
        patch.IsParted = true;
        yield return Wait.Frames(16);
        // Looked up by kind, since Open has shuffled the array.
        var animal = animals.Single(animal => animal.Kind == shot.Animal);
        patch.Rays.Active = shot.IsHit;
        if (shot.IsHit)
            animal.Sleep(patch);
        else
            Run(animal.Escape(patch, stage.Clearing));
        sounds.PlaySound(shot.IsHit ? "hit" : "hunt_over");
        yield return words.ShowShot(patch, shot.Score);
        // Leaves time for an escape, which runs beside this: its flights take 1.6 seconds, while
        // the words' 0.3 and this pause make 2.8. A shorter pause could let the Hide below cut it
        // off.
        yield return Wait.Seconds(RevealSeconds);
        words.Hide();
        patch.Rays.Active = patch.IsParted = false;
        animal.Hide();
    }

    /// <summary>
    /// The win reaches the score only at the end, so Play has to wait for this before it compares
    /// the score with the one from before.
    /// </summary>
    private IEnumerator PayPot(int pot, long win)
    {
        var clock = new TickClock();
        pots.Pay(pot, win);
        sounds.PlaySound(pot == 0 ? "ten_kills" : "many_kills");
        yield return words.ShowAward($"捕獲 {HuntResult.KillsFor(pot)} 隻，獨得彩金", win);
        yield return clock.Until(30);
        pots.FlashWin(pot);
        yield return clock.Until(240);
        kit.Panel.ScoreValue += win;
    }

    /// <summary>
    /// One sound, however many patches move. The same patch may be given twice and then rustles
    /// once.
    /// </summary>
    private void Rustle(params int[] patches)
    {
        sounds.PlaySound("rustle");
        foreach (var patch in patches)
            stage.Patches[patch].Rustle();
    }
}
