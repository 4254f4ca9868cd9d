/*
 * Runs the eating contest from the first title until the boards are back. Play lets the player
 * choose, has DramaSolver turn the packet into meals for that choice, lets the animals eat side by
 * side, and goes on to the stand and the wheel. The animals report back through their signals
 * Eaten and Dozed, from which the crowns, the snoring and the countdowns follow. One object serves
 * all contests, so the animals and the count of meals are reset in each.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game60;

/// <summary>
/// The eating contest: the player chooses one of four animals, they eat, the best three stand on the stand, and the wheel
/// of the place that the player's animal has reached gives the prize.
/// </summary>
public sealed class BonusGame
{
    /// <summary>
    /// Fair names both a world and its music.
    /// </summary>
    private const string Fair = "contest";
    private const string Award = "award";
    private const string Snore = "snore";

    private const string Opening = "大胃王";
    private const string Start = "開始";
    private const string GameOver = "比賽結束";
    private const string Ceremony = "頒獎";
    private const string Wheel = "幸運轉輪";
    private const string Ending = "恭喜得獎";

    /// <summary>From the moment the doors begin to close until they begin to open.</summary>
    private const float DoorSeconds = 1.2f;

    private static readonly Vector2 TitlePlace = new(0, 60);

    /// <summary>Below the winner's feet.</summary>
    private static readonly Vector2 PodiumTitlePlace = new(0, -160);

    /// <summary>Meals that must be eaten before anybody leads.</summary>
    private const int m_iShowRankCount = 4;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly SlotMachines machines;
    private readonly ContestStage stage;
    private readonly Competitor[] animals;
    private readonly SelectAnimalView selectView;
    private readonly RankView rankView;
    private readonly WheelManager wheelManager;
    private readonly Title title;
    private int eaten;

    public BonusGame(SlotScene kit, SoundHolder sounds, SlotMachines machines, Wins wins)
    {
        (this.kit, this.sounds, this.machines) = (kit, sounds, machines);
        kit.AddWorld(Fair).AddMotes("#fff0b0");
        kit.AddWorld(Award).AddMotes("#c0d0ff");
        kit.Worlds.Curtain = Curtain.Doors(kit, "barn_door");
        stage = new(kit);
        // GetValues sorts by number, so an animal's index here is its number as long as those run
        // from 0 without gaps. HoldContest relies on this index for the chosen animal and for
        // pairing animals with their meals.
        animals =
        [
            .. Enum.GetValues<AnimalType>()
                .Select(animal => new Competitor(kit, sounds, stage, animal, PlaceOf(animal))),
        ];
        selectView = new(kit, sounds, animals);
        rankView = new(kit, sounds);
        wheelManager = new(kit, sounds, wins);
        title = new(kit, Opening, Start, GameOver, Ceremony, Wheel, Ending) { Place = TitlePlace };
        // Listeners are added once, here, because the same animals take part in every contest;
        // adding them in Play would count each meal several times.
        foreach (var animal in animals)
        {
            animal.Eaten.Add(OnScoreUpdate);
            animal.Dozed.Add(OnAnimalSleep);
        }
    }

    public IEnumerator Play(PacketInfo contest, int totalBet)
    {
        sounds.StartMusic(Fair, fade: true);
        sounds.PlaySound("contest_in");
        yield return title.Show(Opening, 0.9f);
        yield return GoTo(
            Fair,
            () =>
            {
                machines.ShowBoards(false);
                // Clears crowns, scores and sleep left over from the last contest before the stage
                // is seen.
                Array.ForEach(animals, animal => animal.Reset());
                stage.Show(true);
            }
        );
        yield return selectView.Play();
        // The meals can be worked out only now, since they depend on the animal that was chosen.
        var game = DramaSolver.GetGameInfo(contest, totalBet, selectView.Chosen, Maths.Dice);
        yield return HoldContest(game);
        sounds.PlaySound("award_in");
        yield return title.Show(Ceremony, 0.6f);
        yield return GoTo(
            Award,
            () =>
            {
                stage.Show(false);
                rankView.Show(game.resultInfo);
            }
        );
        yield return rankView.Play();
        sounds.PlaySound("wheel_title");
        // The title is shared, so it is moved only for this one word and put back right after.
        title.Place = PodiumTitlePlace;
        yield return title.Show(Wheel, 0.8f);
        title.Place = TitlePlace;
        // The scene stays in the same world, so this bypasses the GoTo below and its door sounds.
        yield return kit.Worlds.GoTo(
            Award,
            () =>
            {
                rankView.Hide();
                wheelManager.Show(true, game.wheelResultInfo.iRank);
            }
        );
        yield return wheelManager.PlayWheelGame(game.resultInfo, game.wheelResultInfo);
        yield return title.Show(Ending, 1.4f, game.wheelResultInfo.lTotalWin);
        yield return GoTo(
            "",
            () =>
            {
                // The boards must be back before Play ends, for Game60Main may go on to show their
                // lines.
                wheelManager.Show(false);
                machines.ShowBoards(true);
            }
        );
    }

    /// <summary>
    /// Gives -506, -230, 46 and 322 for the numbers 0 to 3.
    /// </summary>
    private static float PlaceOf(AnimalType animal) => -506 + 276 * (int)animal;

    private IEnumerator HoldContest(GameInfo game)
    {
        sounds.PlaySound("choose");
        foreach (var (index, animal) in animals.Index())
            animal.SetChosen(index == selectView.Chosen);
        stage.Light();
        yield return Wait.Seconds(1.2f);
        sounds.PlaySound("start");
        yield return title.Show(Start, 0.5f);
        eaten = 0;
        // All animals eat at the same time, each by its own list of meals, and the contest goes on
        // when they are through.
        yield return kit.Panel.RunAll(animals.Zip(game.drama, (animal, drama) => animal.Play(drama)));
        // An animal may end the contest asleep, with its countdown and the looped snore still
        // running; nothing would wake it, so both are ended here.
        StopCountDowns();
        sounds.StopSoundEverywhere(Snore);
        sounds.PlaySound("over");
        yield return title.Show(GameOver, 0.9f);
    }

    /// <summary>
    /// Not an iterator itself: the sounds are started as soon as it is called, and the caller then
    /// waits for the change of worlds that it returns.
    /// </summary>
    private IEnumerator GoTo(string world, Action onCovered)
    {
        sounds.PlaySound("door_close");
        sounds.PlaySound("door_open", delay: DoorSeconds);
        return kit.Worlds.GoTo(world, onCovered);
    }

    /// <summary>Who has the most wears the crown; the meal that is on its way counts.</summary>
    private void OnScoreUpdate()
    {
        // Meals of all animals are counted together: the first three change nothing, and from the
        // fourth on the crown is dealt out anew after each.
        if (++eaten < m_iShowRankCount)
            return;
        var best = animals.Max(animal => animal.Score);
        // Animals with equal scores all wear the crown, and the others lose it.
        foreach (var animal in animals)
            animal.SetRank(animal.Score == best);
    }

    private void OnAnimalSleep()
    {
        // When none of them will wake again, the countdowns would lead to nothing. The last
        // sleeper starts its own before it reports, so that one is stopped too.
        if (Array.TrueForAll(animals, animal => animal.IsFinalSleep))
            StopCountDowns();
        // One looped snore serves all sleepers: it starts with the first and ends when the last
        // one wakes.
        var isAnyAsleep = Array.Exists(animals, animal => animal.IsAsleep);
        if (!isAnyAsleep)
            sounds.StopSoundEverywhere(Snore);
        else if (!sounds.IsPlaying(Snore))
            sounds.PlaySound(Snore, loop: true);
    }

    /// <summary>
    /// An animal that has not slept has no countdown, and the call then does nothing.
    /// </summary>
    private void StopCountDowns() => Array.ForEach(animals, animal => animal.StopCountDown());
}
