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

    /// <summary>Where the animals graze, and whether they look to the right.</summary>
    private static readonly (float X, float Y, bool IsMirrored)[][] Layouts =
    [
        [(-150, -200, false), (124, -214, true), (330, -196, true)],
        [(-190, -214, true), (60, -196, false), (300, -214, true)],
    ];

    private SlotScene kit = null!;
    private SoundHolder sounds = null!;
    private KillPlates pots = null!;
    private HuntStage stage = null!;
    private Animal[] animals = [];
    private Node TheFlasBounsGameWord = null!;
    private Node GameOverWord = null!;
    private Node hitWord = null!;
    private Node missWord = null!;
    private AbstractSpriteNumber bonusScore = null!;
    private Node scorePlace = null!;
    private int? shootGreen;

    public static HuntGame Create(SlotScene kit, SoundHolder sounds, KillPlates pots) =>
        kit.Root.Add<HuntGame>(hunt =>
        {
            (hunt.kit, hunt.sounds, hunt.pots) = (kit, sounds, pots);
            hunt.Build();
        });

    /// <summary>What it wins is in the panel's score at its end.</summary>
    public IEnumerator Play(HuntResult result, Action<bool> showBase)
    {
        var total = kit.Panel.ScoreValue;
        yield return kit.Worlds.GoTo("hunt", () => Open(total, showBase));
        yield return PotPlate.Blink(TheFlasBounsGameWord, 4, 0.45f);
        TheFlasBounsGameWord.Active = false;
        yield return HideAnimals();
        var hits = 0;
        foreach (var (number, shot) in result.Shots.Index())
        {
            if (number > 0)
                yield return stage.Girl.ShowShot(number + 1);
            yield return ChoosePatch();
            yield return Shoot(stage.Patches[shootGreen!.Value], shot);
            total += shot.Score;
            hits += shot.IsHit ? 1 : 0;
            stage.ShowTotal(hits, total);
        }
        kit.Panel.ScoreValue = total;
        yield return End(result);
        yield return kit.Worlds.GoTo("", () => Close(showBase));
    }

    private void Build()
    {
        stage = new(kit, sounds);
        animals = [.. Enumerable.Range(0, 3).Select(kind => new Animal(kit, stage.Clearing, kind))];
        foreach (var (number, button) in stage.Buttons.Index())
            Touch.On(button).Click.Add(_ => shootGreen ??= number);
        TheFlasBounsGameWord = kit.AddWord(stage.Front, "狩獵開始", 90, 110, 130, 620);
        GameOverWord = kit.AddWord(stage.Front, "狩獵結束", 90, 110, 130, 620);
        scorePlace = stage.Front.AddNode("Score");
        hitWord = kit.AddWord(scorePlace, "命中", -100, 92, 92, 260);
        missWord = kit.AddWord(scorePlace, "逃走了", 0, 60, 92, 330);
        bonusScore = kit.AddNumber(
            scorePlace.AddNode("Amount", 110, 92).Add<NumberFit>(fit => fit.Width = 260).Node,
            0,
            0,
            72
        );
        HideWords();
    }

    private void HideWords() => TheFlasBounsGameWord.Active = GameOverWord.Active = scorePlace.Active = false;

    private void Open(long total, Action<bool> showBase)
    {
        showBase(false);
        pots.Move(isHunt: true);
        stage.Show(true);
        stage.Spread(0);
        stage.ShowTotal(0, total);
        stage.Hunter.Node.Active = false;
        HideWords();
        var layout = Layouts[Maths.RandomInt(0, Layouts.Length)];
        Random.Shared.Shuffle(animals);
        foreach (var (animal, (x, y, isMirrored)) in animals.Zip(layout))
            animal.Stand(stage.Clearing, new(x, y), isMirrored);
        sounds.PlaySound("hunt_start");
        sounds.StartMusic("hunt");
    }

    private void Close(Action<bool> showBase)
    {
        HideWords();
        foreach (var animal in animals)
            animal.Hide();
        stage.Show(false);
        pots.Move(isHunt: false);
        showBase(true);
    }

    /// <summary>The hunter rises, the animals startle and leap into the grass, which moves apart.</summary>
    private IEnumerator HideAnimals()
    {
        var hunter = stage.Hunter.Node;
        var place = hunter.LocalPosition;
        hunter.Active = true;
        yield return Motions.OverFrames(
            16,
            share => hunter.LocalPosition = place - new Vector3(0, 400 * (1 - share), 0)
        );
        sounds.PlaySound("startle");
        yield return this.RunAll(animals.Select(animal => animal.Startle()));
        yield return Wait.Seconds(0.5f);
        sounds.PlaySound("run");
        yield return this.RunAll(animals.Select((animal, slot) => animal.HideIn(stage.Patches[slot])));
        yield return Wait.Seconds(0.5f);
        sounds.PlaySound("rustle");
        Rustle(0, 1, 2);
        yield return Motions.OverFrames(22, stage.Spread);
    }

    /// <summary>The player clicks a patch. If he takes too long, chance chooses.</summary>
    private IEnumerator ChoosePatch()
    {
        Rustle(0, 1, 2);
        stage.ShowButtons(true);
        shootGreen = null;
        float[] rustles = [Maths.RandomInt(1, 3), Maths.RandomInt(3, 5)];
        for (var passed = 0f; passed < AutoShootSeconds && shootGreen == null; passed += Time.Delta)
        {
            if (rustles.Any(at => passed < at && passed + Time.Delta >= at))
            {
                sounds.PlaySound("rustle");
                Rustle(Maths.RandomInt(0, 3), Maths.RandomInt(0, 3));
            }
            stage.Hunter.Aim = 4 + 12 * MathF.Sin(passed * 2.4f);
            yield return null;
        }
        shootGreen ??= Maths.RandomInt(0, stage.Patches.Length);
        stage.ShowButtons(false);
    }

    private IEnumerator Shoot(GrassPatch patch, Shot shot)
    {
        sounds.PlaySound("shot");
        var middle = patch.Node.Position + new Vector3(0, 60, 0);
        yield return stage.Hunter.Shoot(stage.Front, middle);
        patch.Rustle(1.4f);
        yield return Wait.Seconds(0.3f);
        patch.IsParted = true;
        yield return Wait.Frames(16);
        var animal = animals.Single(animal => animal.Kind == shot.Animal);
        scorePlace.LocalPosition = new(MathF.Max(-60, patch.Node.LocalPosition.X), 104, 0);
        (scorePlace.Active, hitWord.Active, missWord.Active) = (true, shot.IsHit, !shot.IsHit);
        patch.Rays.Active = bonusScore.Node.Active = shot.IsHit;
        if (shot.IsHit)
        {
            animal.Sleep(patch);
            bonusScore.SetNumber(shot.Score.ToString("N0", System.Globalization.CultureInfo.InvariantCulture));
            sounds.PlaySound("hit");
        }
        else
        {
            Run(animal.Escape(patch, stage.Clearing));
            sounds.PlaySound("hunt_over");
        }
        yield return Motions.Over(0.3f, share => scorePlace.LocalScale = new(share, share, 1), Ease.OutBack);
        yield return Wait.Seconds(RevealSeconds);
        scorePlace.Active = patch.Rays.Active = patch.IsParted = false;
        animal.Hide();
    }

    private IEnumerator End(HuntResult result)
    {
        GameOverWord.Active = true;
        if (result.KillPot is { } pot)
        {
            var clock = new TickClock();
            pots.Pay(pot, result.PotWin);
            sounds.PlaySound(pot == 0 ? "ten_kills" : "many_kills");
            yield return clock.Until(30);
            pots.FlashWin(pot);
            yield return clock.Until(240);
            kit.Panel.ScoreValue += result.PotWin;
        }
        yield return Wait.Seconds(RevealSeconds);
    }

    private void Rustle(params int[] patches)
    {
        foreach (var patch in patches)
            stage.Patches[patch].Rustle();
    }
}
