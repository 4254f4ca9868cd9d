/*
 * Plays the free rounds of the escape from a finished result. Play builds an Escape that decides
 * who breaks out, moves and meets the farmers, and this class turns its answers into pictures.
 * Each round goes through PlayRound: a crate drops, the reels stop while the animals run, the win
 * is shown, and then the farmers act. Crates and icons are found by the animal's Level, so both
 * arrays must keep the same order. What the farmers leave on the screen is cleared by the next
 * round or by Exit.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game60;

/// <summary>
/// Shows the escape: a truck drops three animals beside the board, and round by round they break out and flee across it
/// as wilds, until each has got away or is locked in.
/// </summary>
public sealed class FGGameFlow
{
    private const string World = "free";
    private const string Opening = "動物大逃亡";
    private const string Ending = "結束";
    private const int RoundFrames = 30;
    private const int BoxFrames = 10;
    private const int BoxFramesWithTurbo = 5;
    private const int PoorRoundFrames = 20;
    private const int RichRoundFrames = 30;

    /// <summary>From the end of a round's win until the farmers act.</summary>
    private const int FarmerFrames = 15;
    private const int AppleFrames = 4;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly SlotMachines machines;
    private readonly Wins wins;
    private readonly Title title;
    private readonly Truck truck;
    private readonly Farmers farmers;
    private readonly FGBoxAnimal[] boxes;
    private readonly FGIconAnimal[] icons;
    private readonly Node sign;
    private readonly AbstractSpriteNumber signNumber;
    /// <summary>
    /// Made anew by Play for each game. The round methods read and advance it, so they must not run
    /// before that.
    /// </summary>
    private Escape escape = null!;

    public FGGameFlow(SlotScene kit, SoundHolder sounds, SlotMachines machines, Wins wins)
    {
        (this.kit, this.sounds, this.machines, this.wins) = (kit, sounds, machines, wins);
        var world = kit.AddWorld(World);
        world.AddMotes("#ffd080");
        truck = new(kit, sounds, world.Ground);
        title = new(kit, Opening, Ending) { Place = new(0, 60) };
        var layer = SlotScene.AddLayer(kit.Board, "Runaways", 4);
        // Level counts from the bottom: level 0 gets the last row of the board and the highest
        // level row 0.
        boxes = [.. Enumerable.Range(0, Farm.Rows).Select(level => new FGBoxAnimal(kit, layer, Farm.Rows - 1 - level))];
        icons = [.. boxes.Select(_ => new FGIconAnimal(kit, layer))];
        farmers = new(kit, SlotScene.AddLayer(kit.Board, "Farmers", 5));
        sign = kit.Root.AddNode("Round", 452, 196);
        sign.Add<Panel>(panel => panel.Depth = 2);
        sign.AddSprite("signpost", atlas: kit.Bundle);
        // The gap in the text leaves room for the number, which is laid over it at the same x.
        sign.AddLabel("第      局", -8, 0, 36, TextStyle.Outlined);
        signNumber = kit.AddNumber(sign, -8, 2, 56);
        sign.Active = false;
    }

    public IEnumerator Play(Round result)
    {
        escape = new(result.Animals);
        yield return Enter();
        var played = 0;
        // The arguments are evaluated from left to right, so the first round takes FreeGames[0]
        // and is shown as number 1. The loop ends when the escape is over or the rounds run out,
        // whichever comes first.
        while (!escape.IsOver && played < result.FreeGames.Length)
            yield return PlayRound(result.FreeGames[played++], played);
        var sent = $"Server給的局數 : {result.FreeGames.Length}";
        // Two ways to disagree with the result: the rounds ran out too early, or some are left
        // over. Both are just logged, and the game still ends in the normal way.
        if (!escape.IsOver)
            Log.Warn($"FG我的流程繼續，與Server給的局數不一樣，{sent}");
        else if (played < result.FreeGames.Length)
            Log.Warn($"FG我的流程結束，與Server給的局數不一樣，我的流程局數:{played}，{sent}");
        yield return Exit(result);
    }

    private IEnumerator Enter()
    {
        sounds.StartMusic(World);
        sounds.PlaySound("title");
        yield return title.Show(Opening, 1.3f);
        // The scene changes after the opening title has run. Exit undoes this and the hidden food
        // once the truck has left.
        kit.Worlds.Show(World);
        machines.ShowFood(false);
        yield return truck.DriveIn();
    }

    private IEnumerator Exit(Round result)
    {
        yield return Wait.Frames(15);
        farmers.Hide();
        SetMask(false);
        sign.Active = false;
        sounds.PlaySound("free_end");
        // The total is summed from the wins of all rounds in the result, including any that were
        // not played.
        yield return title.Show(Ending, 1.4f, result.FreeGames.Sum(round => round.Win));
        yield return truck.DriveOff();
        kit.Worlds.Show("");
        machines.ShowFood(true);
        foreach (var (box, icon) in boxes.Zip(icons))
        {
            box.Hide();
            icon.Hide();
        }
        machines.Main.Clear();
        // Puts back the board of the round that led here, in place of the last free board.
        machines.Main.Show(result.Board);
        yield return Wait.Frames(40);
    }

    private IEnumerator PlayRound(FreeGameMission round, int number)
    {
        // Clears what MeetFarmers left standing at the end of the round before.
        farmers.Hide();
        SetMask(false);
        sounds.PlaySound("round");
        sign.Active = true;
        signNumber.SetNumber(number);
        sounds.PlaySound("spin");
        machines.Start(isFree: true);
        yield return Wait.Frames(RoundFrames);
        // Null when nobody new comes in this round; then no crate drops, and those already out
        // just run on.
        var newcomer = escape.BreakOut();
        if (newcomer != null)
        {
            sounds.PlaySound("box");
            yield return boxes[newcomer.Level].Drop(newcomer, truck.Bed);
        }
        // The board has to be set before the reels are told to stop, so that they stop on it.
        machines.Main.Set(FreeBoard.ChengeServerIconIndexToClient(round.Board));
        // Runs beside the animals' move. The wait below joins the two, so that the win is not
        // shown over turning reels.
        var stop = kit.Panel.Run(machines.StopFree());
        yield return MoveAnimals(newcomer);
        yield return Wait.While(() => !stop.Done);
        yield return ShowPrize(round);
        yield return MeetFarmers(round);
    }

    /// <summary>Whoever has just broken out runs first, and the others a moment later.</summary>
    private IEnumerator MoveAnimals(EscapeAnimalObj? newcomer)
    {
        var frames = kit.Panel.IsTurbo ? BoxFramesWithTurbo : BoxFrames;
        yield return Wait.Frames(frames);
        // The lookup fixes the runs, so that they can be gone through several times. Without a
        // newcomer the true group is empty and all runs fall into the other.
        var runs = escape.MoveForward().ToLookup(run => run.Animal == newcomer);
        // Started without waiting, so the others set out 20 frames later, or 10 with turbo, even
        // if the newcomer is still running. The last wait makes sure that both groups have
        // arrived.
        var first = kit.Panel.Run(Move(runs[true]));
        if (newcomer != null)
            sounds.PlaySound("break_out");
        yield return Wait.Frames(2 * frames);
        yield return Move(runs[false]);
        yield return Wait.While(() => !first.Done);
    }

    private IEnumerator Move(IEnumerable<Run> runs)
    {
        if (!runs.Any())
            yield break;
        // Opens the crate just for those whose run begins in it; the others are already on the
        // board.
        foreach (var run in runs.Where(run => run.From == EscapeAnimalObj.Box))
            boxes[run.Animal.Level].BreakOut();
        sounds.PlaySound("run");
        yield return kit.Panel.RunAll(runs.Select(run => icons[run.Animal.Level].MoveForward(run)));
    }

    private IEnumerator ShowPrize(FreeGameMission round)
    {
        if (round.Win == 0)
        {
            yield return Wait.Frames(PoorRoundFrames);
            yield break;
        }
        yield return Wait.Frames(RichRoundFrames);
        var cells = LineData.CellsOf(round.Lines, Farm.Cells);
        // Everything goes dark first, and then the animals on winning cells are lit again. The
        // order cannot be turned round, as the mask covers all the icons.
        SetMask(true);
        foreach (var animal in escape.Animals.Where(animal => animal.IsOnBoard && cells[animal.Cell]))
        {
            icons[animal.Level].SetMask(false);
            icons[animal.Level].Prize();
            // it covers the cell
            cells[animal.Cell] = false;
        }
        machines.Main.Celebrate(cells);
        machines.Main.DrawLines(round.Lines);
        sounds.PlaySound("line");
        yield return Wait.Frames(Wins.FramesOf(round.Lines));
        yield return wins.Show(round.Win);
        machines.Main.Clear();
        SetMask(false);
    }

    private IEnumerator MeetFarmers(FreeGameMission round)
    {
        yield return Wait.Frames(FarmerFrames);
        // Asked after the win has been shown, for ShowPrize reads where the animals stand before
        // the farmers act.
        var (locked, sentHome, freed) = escape.Meet(round);
        EscapeAnimalObj[] met = [.. locked, .. sentHome.Select(run => run.Animal), .. freed];
        // With nobody met the board stays bright, and none of the three scenes below plays.
        SetMask(met.Length > 0);
        foreach (var animal in met)
            icons[animal.Level].SetMask(false);
        if (locked.Length > 0)
        {
            sounds.PlaySound("farmer");
            // The farmer's cell is read without a check: a round in which someone is locked in
            // must carry MaleAt. The two scenes below need FemaleAt in the same way.
            yield return farmers.Act(Farmers.TakesLock, round.MaleAt!.Value);
            sounds.PlaySound("lock");
            yield return kit.Panel.RunAll(locked.Select(animal => icons[animal.Level].LockIn()));
        }
        if (sentHome.Length > 0)
        {
            sounds.PlaySound("wife");
            yield return farmers.Act(Farmers.ThrowsApple, round.FemaleAt!.Value);
            sounds.PlaySound("apple");
            yield return kit.Panel.RunAll(
                sentHome.Reverse().Select((run, index) => SendHome(run, index * AppleFrames))
            );
        }
        if (freed.Length > 0)
        {
            sounds.PlaySound("key");
            yield return farmers.Act(Farmers.TakesKey, round.FemaleAt!.Value);
            sounds.PlaySound("unlock");
            yield return kit.Panel.RunAll(freed.Select(animal => icons[animal.Level].SetFree()));
        }
    }

    private IEnumerator SendHome(Run run, int delay)
    {
        yield return Wait.Frames(delay);
        // The apple has to reach the crate before the animal turns back for it. TakeBack comes
        // last, since it hides the apple and closes the crate around the animal.
        yield return boxes[run.Animal.Level].GetApple(farmers.Hand);
        yield return icons[run.Animal.Level].MoveBack(run);
        boxes[run.Animal.Level].TakeBack();
    }

    /// <summary>The board lies in the dark, and the runaways with it, unless they have a part in what happens.</summary>
    private void SetMask(bool isShown)
    {
        machines.Main.Symbols.Dim(isShown);
        Array.ForEach(icons, icon => icon.SetMask(isShown));
    }
}
