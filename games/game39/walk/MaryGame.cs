/*
 * Plays a finished list of turns as one long coroutine; the outcome is already in each MaryTurn,
 * and nothing here decides it. Reset puts the scene at the start, then Play takes the turns in
 * order: roll the steps, walk them, collect the prize, show the event. Turns marked IsGenius
 * belong to the fairy and skip rolling and walking. The hero's position lives in the field place,
 * which Walk carries from one turn to the next, so Reset must come before a new walk. Whether the
 * fairy's node is active tells Walk if she follows.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game39;

/// <summary>
/// The walk round the island: a number rolls up in the lagoon, the hero walks so many places, and whatever lies there
/// happens. The fairy may walk behind him and collect once more.
/// </summary>
public sealed class MaryGame
{
    public const string World = "island";

    private const string GameOver = "遊戲結束";
    private const float StepSeconds = 0.32f;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Wins wins;
    private readonly Node root;
    private readonly MaryMap map;
    private readonly Hearts hearts;
    private readonly MaryGameMsg msg;
    private readonly Captive captive;
    private readonly Character peter;
    /// <summary>
    /// The parent of the hero's figure. Walking moves and scales this node, while Peter's clips
    /// play on the figure below it.
    /// </summary>
    private readonly Node stand;
    /// <summary>
    /// The scale the stand had at the start. Sizes are multiplied from this value and not from the
    /// current one, or they would pile up step by step.
    /// </summary>
    private readonly Vector3 runnerSize;
    private readonly Fairy fairy;
    private readonly Sprite slotFrame;
    private readonly RollingSlot maryGameSlot;
    private readonly MiniGame miniGame;
    private readonly Title gameOver;
    /// <summary>
    /// The last picture handed to the rolling reel, not the number of steps; it runs 1 to 9 and
    /// then 1 again.
    /// </summary>
    private int number;
    private int place;

    public MaryGame(SlotScene kit, SoundHolder sounds, Wins wins)
    {
        (this.kit, this.sounds, this.wins) = (kit, sounds, wins);
        kit.AddWorld(World).AddMotes("#ffffff");
        root = SlotScene.AddLayer(kit.Root, "Walk", 2);
        map = new(kit, root);
        var front = SlotScene.AddLayer(kit.Root, "Walkers", 3);
        captive = new(kit, sounds, front);
        fairy = new(front, kit.Bundle, 0, 0, 96);
        peter = Peter.Add(front, kit.Bundle, 0, 0, 180);
        (stand, runnerSize) = (peter.Node.Parent!, peter.Node.Parent!.LocalScale);
        slotFrame = front.AddSprite("steps", 0, MaryMap.NewsY, atlas: kit.Bundle);
        var window = slotFrame.Node.AddNode("Window");
        window.Add<Panel>(panel =>
            (panel.Depth, panel.Clipping, panel.BaseClip) = (3, Clipping.Soft, Rect.Around(default, new(104, 106)))
        );
        maryGameSlot = RollingSlot.Create(window, kit.Bundle, new(0, -1), 110, 96, 96);
        maryGameSlot.Next = () => PictureOf(number = number % 9 + 1);
        msg = new(kit, sounds, front);
        hearts = new(kit, front);
        gameOver = new(kit, GameOver) { Place = new(0, 40) };
        miniGame = new(kit, sounds, wins);
        Show(false);
    }

    /// <summary>
    /// Switches two layers together: the map, and the one that holds the walkers, the step window,
    /// the hearts and the message.
    /// </summary>
    public void Show(bool isShown) => root.Active = stand.Parent!.Active = isShown;

    /// <summary>Puts the hero on the first place, with all his energy.</summary>
    public void Reset(int[] ring)
    {
        (place, fairy.Node.Active, slotFrame.Alpha) = (0, false, 0);
        stand.LocalPosition = new(MaryMap.At(0), 0);
        stand.LocalScale = runnerSize * MaryMap.SizeAt(MaryMap.At(0));
        peter.Mirrored = false;
        map.Show(ring);
        hearts.Show(MaryWalk.MostEnergy);
        captive.Reset();
    }

    /// <param name="playFreeSpins">Interrupts the walk, and comes back to it.</param>
    public IEnumerator Play(MaryTurn[] turns, Func<int, IEnumerator> playFreeSpins)
    {
        // The closing title shows the difference to this value, so it counts what the score gained
        // during the walk, including anything playFreeSpins adds to it.
        var before = kit.Panel.scoreMgr.EndValue;
        foreach (var turn in turns)
        {
            if (!turn.IsGenius)
            {
                // The ring is shown anew before each of the hero's turns, which also overwrites
                // the zeros that Take left on the map.
                map.Show(turn.Ring);
                yield return Roll(turn.Steps);
                yield return Walk(turn);
            }
            // the fairy has no use for places that are worth nothing
            if (!turn.IsGenius || turn.Rate + turn.FreeSpins > 0)
            {
                // The place stays lit, with its worth on it, through the prize, the event and the
                // free games; only then is the worth cleared and the light put out.
                map.Light(turn.Place, true);
                yield return Collect(turn);
                yield return Happen(turn);
                if (turn.FreeSpins > 0)
                    yield return playFreeSpins(turn.FreeSpins);
                map.Take(turn.Place);
                map.Light(turn.Place, false);
            }
            // She leaves after a fairy turn unless that turn's event is Icon13_1, and comes when
            // the hero's own turn has that event. This stands outside the block above, so she also
            // leaves from a worthless place.
            if (turn.IsGenius && turn.Event != IconEventMode.Icon13_1)
                yield return SendFairyOff();
            else if (!turn.IsGenius && turn.Event == IconEventMode.Icon13_1)
                yield return CallFairy();
            yield return Wait.Seconds(0.2f);
        }
        sounds.PlaySound("walk_end");
        gameOver.Open(GameOver, kit.Panel.scoreMgr.EndValue - before);
        yield return Wait.Seconds(1.6f);
        gameOver.Close();
    }

    private static string PictureOf(int steps) => $"step_{steps}";

    private IEnumerator Roll(int steps)
    {
        sounds.PlaySound("steps_roll", loop: true);
        maryGameSlot.Spin();
        yield return Motions.Over(0.25f, share => slotFrame.Alpha = share);
        yield return Wait.Seconds(0.5f);
        // The last five pictures, ending on the result, with values below 1 wrapped round. For 2
        // steps the range is -2 to 2, which gives 7, 8, 9, 1, 2. The wrap fits steps from 1 to 9.
        yield return maryGameSlot.Stop([
            .. Enumerable.Range(steps - 4, 5).Select(last => PictureOf(last < 1 ? last + 9 : last)),
        ]);
        sounds.StopSound("steps_roll");
        sounds.PlaySound("steps_stop");
        yield return Wait.Seconds(0.5f);
        // Runs on its own, so the hero sets off while the window is still fading.
        kit.Panel.Run(Motions.Over(0.3f, share => slotFrame.Alpha = 1 - share));
    }

    private IEnumerator Walk(MaryTurn turn)
    {
        sounds.PlaySound("walk", loop: true);
        // The energy for arrival is shown before the first step; what the place itself does to it
        // follows in Happen.
        hearts.Show(turn.EnergyOnArrival);
        peter.Play(Peter.Walk, loop: true);
        for (var step = 0; step < turn.Steps; step++)
        {
            // After the last place comes 0 again, so a lap needs no special case.
            var next = (place + 1) % MaryWalk.Places;
            var (from, to) = (MaryMap.At(place), MaryMap.At(next));
            peter.Mirrored = to.X < from.X;
            // She flies to the place the hero is just leaving, in the same time as his step, and
            // so stays one place behind. Her flight isn't waited for.
            if (fairy.Node.Active)
                kit.Panel.Run(fairy.FlyTo(from + new Vector2(0, 20), StepSeconds, arc: 20));
            stand.LocalScale = runnerSize * MaryMap.SizeAt(to);
            yield return stand.FlyTo(to, StepSeconds, arc: 14);
            // Moved on only once he has landed, as the next step starts from here.
            place = next;
        }
        sounds.StopSound("walk");
        peter.Play(Acts.CheerName);
    }

    private IEnumerator Collect(MaryTurn turn)
    {
        sounds.PlaySound(MaryWalk.IsBonus(turn.Place) ? "place_coins" : $"place_{turn.Place}");
        if (turn.IsGenius)
            fairy.Actor.Play(Fairy.Sprinkle);
        // A clock prize goes first and is counted up by the mini game itself; Coins is looked at
        // only without one. The cast comes before the multiplication, so the product is computed
        // as a long.
        if (turn.Clocks is { } clocks)
            yield return miniGame.Play(clocks);
        else if (turn.Coins > 0)
            yield return wins.Show((long)turn.Coins * kit.Panel.TotalBetValue);
        else
            yield return Wait.Seconds(0.5f);
    }

    private IEnumerator Happen(MaryTurn turn)
    {
        // A fairy turn collects only: its event causes no message and no change of energy.
        if (turn.IsGenius || turn.Event == IconEventMode.Non)
            yield break;
        if (turn.Event == IconEventMode.Icon9_1 && turn.PrincessAt is { } tower)
            yield return captive.CarryTo(tower);
        var isFreed = turn.Event is IconEventMode.Icon1_1 or IconEventMode.Icon8_1;
        if (isFreed)
        {
            peter.Play(Peter.Strike);
            // Waits for the blow to land. The princess then leaves alongside the message below,
            // which doesn't wait for her.
            yield return peter.UntilCue(Peter.Struck);
            kit.Panel.Run(captive.Free());
        }
        // Silent when the energy is unchanged. From 3 on arrival to 2 afterwards plays the loss.
        if (turn.EnergyAfter != turn.EnergyOnArrival)
            sounds.PlaySound(turn.EnergyAfter > turn.EnergyOnArrival ? "energy" : "energy_lost");
        hearts.Show(turn.EnergyAfter);
        yield return msg.Show(turn.Event, turn.Value);
    }

    private IEnumerator CallFairy()
    {
        sounds.PlaySound("fairy_flight");
        (fairy.Node.Active, fairy.Node.LocalPosition) = (true, new(0, 420, 0));
        // Place 12 is one before the fairy's own place, 13, so she starts right behind the hero.
        // As this isn't an iterator, she is switched on and the sound played at the call.
        return fairy.FlyTo(MaryMap.At(12) + new Vector2(0, 20), 0.9f);
    }

    private IEnumerator SendFairyOff()
    {
        // Hidden only after the flight has ended; from then on Walk no longer moves her.
        yield return fairy.FlyTo(new(0, 420), 0.8f);
        fairy.Node.Active = false;
    }
}
