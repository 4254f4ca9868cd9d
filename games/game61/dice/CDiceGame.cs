/*
 * Plays the dice scene for a result that is given to it. Show(true) puts the seats back to their
 * start, then Play runs greetings, roll and outcome one after the other. Seats, Prizes and dice
 * share one index from the left. InGame draws ListTalkRandom, which the later steps and CloseTalk
 * need, so it has to come first. Words are spoken by timers that run beside the coroutine, so the
 * waits after InTurn must outlast them.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game61;

/// <summary>The gods boast, each rolls a die into his bowl, and the highest dice announce the features that follow.</summary>
public sealed class CDiceGame
{
    private const float SeatDistance = 356;
    private const string BubbleSound = "bubble";

    /// <summary>Seconds from one god's words to the next one's.</summary>
    private const float Beat = 0.1f;

    private static readonly string[] Prizes = ["超級百搭", "尋寶之旅", "免費遊戲"];

    private readonly SoundHolder sounds;
    private readonly Node root;
    private readonly Seat[] seats;
    private readonly Banner startRoll;
    private readonly Banner bothWin;
    private readonly Banner allWin;

    /// <summary>The order in which the gods speak up.</summary>
    private CGodTalkWord[] ListTalkRandom = [];

    public CDiceGame(SlotScene kit, SoundHolder sounds, Gods gods)
    {
        this.sounds = sounds;
        var hall = kit.AddWorld("dice");
        hall.AddMotes("#ffd890");
        foreach (var x in (int[])[-760, -575, 575, 760])
            hall.Hang("lantern", x, 130);
        root = SlotScene.AddLayer(kit.Root, "DiceGame", 1);
        var (back, table, front) = (root.AddNode("Gods"), root.AddNode("Table"), root.AddNode("Talk"));
        table.AddSprite("table", 0, -230, 1200, 480, kit.Bundle);
        seats = [.. Enumerable.Range(0, Prizes.Length).Select(AddSeat)];
        (startRoll, bothWin, allWin) = (Banner("開始擲骰"), Banner("雙喜臨門"), Banner("三星高照"));
        root.Active = false;

        Banner Banner(string text) => new(kit, front, 14, text);

        Seat AddSeat(int seat)
        {
            // Seat 1 stands in the middle, so the three lie at -356, 0 and 356.
            var x = (seat - 1) * SeatDistance;
            var light = back.AddRays(x, 90, 560);
            var god = new CGodTalkWord(kit, gods, back, front, seat, x);
            table.AddSprite($"bowl_{god.God}", x, -108, atlas: kit.Bundle);
            var sign = SlotScene.AddRibbon(table, x, -202, 280);
            kit.AddWord(sign.Node, Prizes[seat], 0, 2, 56, 200);
            return new(god, Die.Create(table, x, -92, 62), light, sign);
        }
    }

    /// <summary>The places of the highest dice.</summary>
    public static int[] Winners(int[] dice) =>
        [.. Enumerable.Range(0, dice.Length).Where(seat => dice[seat] == dice.Max())];

    public static int[] getRandom() => Array.ConvertAll(Prizes, _ => Maths.RandomInt(1, 7));

    public void Show(bool isShown)
    {
        root.Active = isShown;
        foreach (var seat in isShown ? seats : [])
        {
            seat.God.Reset();
            (seat.Die.Node.Active, seat.Light.Active, seat.Sign.Alpha) = (false, false, 1);
            // PlayShow leaves the signs at 1.25 or 0.8 of their size, which would otherwise carry
            // over into the next scene.
            seat.Sign.Node.LocalScale = System.Numerics.Vector3.One;
        }
    }

    /// <param name="dice">From the left.</param>
    public IEnumerator Play(int[] dice)
    {
        yield return InGame();
        yield return PlayDice(dice);
        // All seats that share the maximum win: 4, 6, 6 gives places 1 and 2, and three equal dice
        // give all places.
        yield return PlayShow(Winners(dice));
        // PlayShow can end in two ways, both with its loop still sounding, so the loop is ended
        // here for both.
        sounds.StopSound("rejoicing");
    }

    /// <summary>
    /// OrderBy takes each key once, so random keys still sort consistently; the source keeps its
    /// own order.
    /// </summary>
    private static T[] Shuffled<T>(IEnumerable<T> items) => [.. items.OrderBy(_ => Maths.RandomFloat())];

    private IEnumerator InGame()
    {
        ListTalkRandom = Shuffled(seats.Select(seat => seat.God));
        var voiced = Maths.RandomOf(ListTalkRandom);
        // All bubbles open, but only one god is heard, so that the voices do not overlap.
        InTurn(ListTalkRandom, (god, _) => god.setTypeTalk(Maths.RandomInt(0, 2), mute: god != voiced));
        yield return Wait.Frames(69);
        startRoll.Open();
        sounds.PlaySound("dice_call");
        yield return CloseTalk(60);
        startRoll.Close();
        yield return Wait.Frames(10);
        // Here all call out at once and aloud, with one bubble sound for the three. The bubbles
        // stay open until PlayDice closes them.
        foreach (var seat in seats)
            seat.God.setTypeTalk(Maths.RandomInt(2, 4), mute: false);
        sounds.PlaySound(BubbleSound);
        yield return Wait.Frames(15);
    }

    private IEnumerator PlayDice(int[] dice)
    {
        sounds.PlaySound("dice_roll");
        foreach (var (seat, face) in seats.Zip(dice))
        {
            seat.God.Roll();
            // A face out of range is shown as the nearest one, 7 as 6. Each die draws its own
            // time, so that they do not land in step.
            seat.Die.setDicePlay(Math.Clamp(face, 1, 6), Maths.RandomFloat(1.3f, 1.8f));
        }
        yield return Wait.Frames(29);
        yield return CloseTalk(30);
    }

    private IEnumerator PlayShow(int[] winners)
    {
        sounds.PlaySound("rejoicing", loop: true);
        foreach (var (index, seat) in seats.Index())
        {
            var hasWon = seat.Light.Active = winners.Contains(index);
            seat.God.MakeFace(hasWon);
            CWidgetTween.PlayScale(seat.Sign, 1, hasWon ? 1.25f : 0.8f, 8);
            CWidgetTween.PlayAlpha(seat.Sign, 1, hasWon ? 1 : 0.45f, 8);
        }
        var won = Array.ConvertAll(winners, index => seats[index].God);
        CGodTalkWord[] lost = [.. seats.Select(seat => seat.God).Except(won)];
        // Winners take lines from the front and losers from the back, so three gods never share an
        // index among four. With 2, 0, 3, 1 two winners get 2 and 0, and the loser gets 1.
        var lines = Shuffled(Enumerable.Range(0, CGodTalkWord.Lines));
        if (lost.Length == 0)
        {
            InTurn(ListTalkRandom, (god, turn) => god.setDraw(lines[turn]));
            yield return ShowBanner(allWin, "win_large");
            yield return Wait.Frames(60);
            yield return CloseTalk(10);
            yield break;
        }
        InTurn(won, (god, turn) => god.setWinOrLose(win: true, lines[turn]), firstBeat: won.Length == 2 ? 0 : 1);
        // Two winners have 69 + 110 frames with their banner before the loser speaks; a single
        // winner has 63 frames.
        yield return won.Length == 2 ? ShowBanner(bothWin, "win_medium") : Wait.Frames(63);
        foreach (var (turn, god) in lost.Index())
            Speak(() => god.setWinOrLose(win: false, lines[^(turn + 1)]));
        yield return Wait.Frames(won.Length == 2 ? 80 : 86);
        yield return CloseTalk(won.Length == 2 ? 20 : 30);
    }

    private IEnumerator ShowBanner(Banner banner, string sound)
    {
        yield return Wait.Frames(69);
        banner.Open();
        sounds.PlaySound(sound);
        yield return Wait.Frames(110);
        banner.Close();
    }

    private void InTurn(CGodTalkWord[] speakers, Action<CGodTalkWord, int> speak, int firstBeat = 1)
    {
        // The timers hang on the first seat's sign, whoever speaks, and this method returns at
        // once. From beat 1, three gods speak after 0.1, 0.2 and 0.3 seconds.
        foreach (var (turn, god) in speakers.Index())
            seats[0].Sign.Later((turn + firstBeat) * Beat, () => Speak(() => speak(god, turn)));
    }

    private void Speak(Action line)
    {
        line();
        sounds.PlaySound(BubbleSound);
    }

    /// <summary>The bubbles close, and after so many frames they are gone.</summary>
    private IEnumerator CloseTalk(int frames)
    {
        // Close keeps its last 5 frames for shrinking away, so the count should exceed 5. Of a
        // longer wait the bubbles use 20 frames.
        foreach (var god in ListTalkRandom)
            god.Bubble.Close(Math.Min(frames, 20));
        yield return Wait.Frames(frames);
        foreach (var god in ListTalkRandom)
            god.Bubble.Hide();
    }

    private sealed record Seat(CGodTalkWord God, Die Die, Node Light, Sprite Sign);
}
