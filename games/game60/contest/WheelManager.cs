/*
 * Plays the wheel after the contest from a result that is already known. Show prepares the layer
 * for the player's rank, and PlayWheelGame then runs the scene in order: the boxes drop, the wheel
 * grows and spins, the prize appears, scores fly to the player if the prize names animals, and the
 * total is shown. Show has to come first, because it chooses the board on which the prize is
 * looked up and lifts the boxes out of view.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game60;

/// <summary>The last part of the bonus: the wheel multiplies the player's score, or adds those of others to it.</summary>
public sealed class WheelManager
{
    private const float WheelX = 66;
    private const float WheelY = 10;
    private const float LightSeconds = 0.5f;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Wins wins;
    private readonly Node head;
    private readonly PrizeWheel wheel;
    private readonly ScoreBox[] boxes;
    private readonly Node prize;
    private readonly Sprite prizePicture;

    public WheelManager(SlotScene kit, SoundHolder sounds, Wins wins)
    {
        (this.kit, this.sounds, this.wins) = (kit, sounds, wins);
        head = SlotScene.AddLayer(kit.Root, "Wheel", 2);
        wheel = new(kit, sounds, head, WheelX, WheelY);
        // One box for each AnimalType, in that order. Results and animal indexes are matched to
        // the boxes by position.
        boxes = [.. Enum.GetValues<AnimalType>().Select(animal => new ScoreBox(kit, sounds, head, animal))];
        prize = head.AddNode("Prize", WheelX, WheelY);
        prize.AddSprite("bezel", 0, 0, 150, 150, kit.Bundle);
        prize.AddSprite("round", 0, 0, 138, 138, kit.Bundle);
        prizePicture = prize.AddSprite("unit_all", 0, 0, atlas: kit.Bundle);
        prize.AddGlints(0, 0, 130, 130, rate: 8).Size = (0.1f, 0.3f);
        head.Active = false;
    }

    public void Show(bool isShown, int rank = 0)
    {
        head.Active = isShown;
        // Wheel and prize stay hidden even when the layer is shown; PlayWheelGame brings them in
        // when their turn comes.
        wheel.Node.Active = prize.Active = false;
        Array.ForEach(boxes, box => box.Lift());
        if (isShown)
            wheel.SetWheel(rank);
    }

    public IEnumerator PlayWheelGame(ResultInfo[] results, WheelResultInfo result)
    {
        sounds.PlaySound("boxes");
        // Waits until the slowest box has landed, which includes the player's extra step to the
        // side.
        yield return kit.Panel.RunAll(boxes.Zip(results, (box, info) => box.Play(info)));
        sounds.PlaySound("wheel_in");
        wheel.Node.Active = true;
        yield return Motions.Over(0.5f, size => wheel.Node.LocalScale = new(size, size, 1), Ease.OutBack);
        sounds.PlaySound("wheel_light");
        yield return Wait.Seconds(0.7f);
        sounds.PlaySound("wheel_start");
        yield return wheel.Play(result.eWin);
        sounds.PlaySound("wheel_win");
        yield return Wait.Seconds(0.5f);
        yield return ShowPrize(result.eWin);
        // A factor needs no flights between the boxes and goes straight to the total.
        if (!BonusData.IsMulti(result.eWin))
            yield return AddScores(result);
        yield return wins.Show(result.lTotalWin);
        sounds.FadeOutSound("wheel_win");
        yield return Wait.Seconds(0.5f);
        // the words of the end take its place
        prize.Active = false;
    }

    private IEnumerator ShowPrize(EWheelUnit unit)
    {
        prizePicture.SpriteName = PrizeWheel.PictureOf(unit);
        prizePicture.MakePixelPerfect();
        prize.Active = true;
        // Grows to twice its size and stays there, covering the middle of the wheel until the
        // total has been shown.
        yield return Motions.Over(0.4f, size => prize.LocalScale = new(2 * size, 2 * size, 1), Ease.OutBack);
        yield return Wait.Seconds(0.8f);
    }

    /// <summary>A light flies from each animal that the wheel has named to the player's. All of them get theirs from the wheel.</summary>
    private IEnumerator AddScores(WheelResultInfo result)
    {
        var player = boxes[result.iPlayer];
        // Starts with everyone but the player, which is right for the prize that names all. A
        // single animal replaces the list below.
        ScoreBox[] named = [.. boxes.Where(box => box != player)];
        // An index of 0 or more means one animal, and its light starts at its box. Otherwise the
        // wheel first sends a light to each of the others, and these must arrive before theirs set
        // out for the player.
        if (BonusData.GetAnimalIndex(result.eWin) is >= 0 and var animal)
            named = [boxes[animal]];
        else
            yield return kit.Panel.RunAll(named.Select(box => SendLight(prize.Position, box.Position)));
        yield return kit.Panel.RunAll(named.Select(box => SendLight(box.Position, player.Position)));
        // The gains are counted on one after another, once all the lights have arrived.
        yield return player.ShowScoreUp(result.lBaseWins);
    }

    private IEnumerator SendLight(Vector3 from, Vector3 to)
    {
        var light = head.AddSprite("star", 0, 0, 64, 64, kit.Bundle).Node;
        // The ends of the flight come as world positions, since boxes and prize have different
        // parents, and are converted to this layer.
        light.LocalPosition = head.ToLocal(from);
        var goal = head.ToLocal(to);
        var trail = Trail.Create(head, light);
        yield return light.FlyTo(new(goal.X, goal.Y), LightSeconds, arc: 60);
        light.Destroy();
        // The star goes at once, but its trail needs this time to fade before it is destroyed too.
        yield return Wait.Seconds(trail.Seconds);
        trail.Node.Destroy();
    }
}
