/*
 * Runs the doubling game as a loop of rounds on a page of its own. Each round announces its
 * number, spins the coin, waits for a pick, has the given function fetch the tossed side, stops
 * the coin there and sets the new win. A wrong guess, a missing answer, the limit or the player's
 * wish to take ends the loop, and Close brings back the board. The caller reads the result from
 * the panel's score and from HasBrokenOff.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game32;

/// <summary>
/// Double or take: the player guesses which side the coin will show. A right guess doubles the win and may be followed by
/// another, a wrong one loses it. The server tosses.
/// </summary>
public sealed class Game32Page2
{
    public const string World = "coin";

    private const string RoundTitle = "比倍回合";
    private const int LetterWidth = 88;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Func<bool, Action<bool>, IEnumerator> guess;
    private readonly Node page;
    private readonly SpinningCoin coin;
    private readonly Node[] roundnum;
    private readonly AbstractSpriteNumber round;
    private readonly Plate stake;
    private readonly Button[] picks;
    /// <summary>
    /// Place 0 is the shade for a loss and place 1 the rays for a win; ShowOutcome relies on this
    /// order.
    /// </summary>
    private readonly Sprite[] outcomes;
    private readonly Banner title;
    /// <summary>
    /// Under true the word for a right guess, under false that for a wrong one, whichever side was
    /// picked.
    /// </summary>
    private readonly Dictionary<bool, Node> told;
    private readonly ChoicePanel question;
    /// <summary>
    /// True for the left side, null while no side is picked.
    /// </summary>
    private bool? choice;

    /// <param name="guess">Has the server toss the coin after a guess, and tells whether it shows its left side.</param>
    public Game32Page2(SlotScene kit, SoundHolder sounds, Func<bool, Action<bool>, IEnumerator> guess)
    {
        (this.kit, this.sounds, this.guess) = (kit, sounds, guess);
        page = SlotScene.AddLayer(kit.Root, "DoubleUp", SlotPanelScene.Depth + 1);
        var sky = kit.Scenery.AddNode("Outcomes");
        outcomes = [sky.AddCover("Lost", "#20000ac0"), sky.AddLight("rays", 0, 20, 1500, "#ffd860a0")];
        outcomes[1].Node.Turning(12);
        coin = SpinningCoin.Create(kit, page, 0, 6);
        picks =
        [
            AddPick("pick_left", "PickLeft", "骷髏", -300, true),
            AddPick("pick_right", "PickRight", "飛車", 300, false),
        ];
        // The four letters stand at -132, -44, 44 and 132, and the number at 220. The banner's
        // shift of -40 brings the whole row near the middle.
        var banner = page.AddNode("Round", -40, 226);
        roundnum =
        [
            .. RoundTitle.Select((letter, place) => kit.AddWord(banner, $"{letter}", LetterX(place), 0, 96, 96)),
            banner.AddNode("Number", LetterX(RoundTitle.Length)),
        ];
        round = kit.AddNumber(roundnum[^1], 0, 0, 84);
        stake = new(kit, page, -196);
        title = new(kit, "比倍");
        told = new() { [true] = AddOutcome("猜中了"), [false] = AddOutcome("猜錯了") };
        question = new(kit.Notices, ("btn_green", "得分", "AskTake"), ("btn_red", "再比", "AskAgain"));
        HideAll();
        page.Active = false;

        static float LetterX(int place) => (place - (RoundTitle.Length - 1) / 2f) * LetterWidth;
    }

    /// <summary>No answer has come to a guess: only the end of the round tells what is won.</summary>
    public bool HasBrokenOff { get; private set; }

    /// <summary>Leaves in the panel's score what the player gets.</summary>
    public IEnumerator Play(long win)
    {
        yield return Open(win);
        for (var number = 1; ; number++)
        {
            yield return ShowRound(number);
            yield return Choose();
            // Stays null unless the guess reports a side, which is how a missing answer shows. It
            // must be new in each round, or the last side would pass for an answer.
            bool? isLeft = null;
            yield return guess(choice!.Value, side => isLeft = side);
            HasBrokenOff = isLeft == null;
            // Leaves the score as it was before this guess; the caller then settles it.
            if (HasBrokenOff)
                break;
            yield return Reveal(isLeft!.Value);
            var isRight = isLeft == choice;
            // The local win and the panel change together, before the outcome is shown: 500
            // becomes 1000 after a right guess, and 0 after a wrong one.
            kit.Panel.ScoreValue = win = isRight ? 2 * win : 0;
            yield return ShowOutcome(isRight, win);
            // The same limit as for the first offer, so a win that has reached it can't be staked
            // again.
            if (!isRight || win >= Round.MostToDouble)
                break;
            // The question's buttons appear at nearly the same height as the plate, so the plate
            // makes room until the answer.
            stake.IsShown = false;
            yield return question.Ask(win, 2 * win);
            (stake.IsShown, outcomes[1].Alpha) = (true, 0);
            if (question.Choice == 0)
                break;
            sounds.PlaySound("pick");
        }
        yield return Close();
    }

    private IEnumerator Open(long win)
    {
        sounds.PlaySound("bonus_intro");
        var isTitled = title.Open("比倍");
        yield return isTitled;
        yield return Wait.Seconds(0.8f);
        title.Close();
        sounds.StartMusic(World, fade: true);
        kit.Worlds.Show(World);
        kit.ShowBoard(false);
        page.Active = true;
        // Close has faded the page to 0, so a second visit would be invisible without this.
        page.Need<Panel>().Alpha = 1;
        HideAll();
        yield return ShowStake(win);
    }

    private void HideAll()
    {
        foreach (var outcome in outcomes)
            outcome.Alpha = 0;
        HideRound();
        SetPicks(false);
    }

    /// <summary>Its place is also that of the outcome.</summary>
    private void HideRound()
    {
        foreach (var part in roundnum.Concat(told.Values))
            part.Active = false;
    }

    /// <summary>The plate with what is at stake drops in.</summary>
    private IEnumerator ShowStake(long win)
    {
        sounds.PlaySound("gear");
        return stake.Drop(win);
    }

    /// <summary>
    /// Takes 0.15 seconds for each of the five parts, and only then does the coin start.
    /// </summary>
    private IEnumerator ShowRound(int number)
    {
        HideRound();
        round.SetNumber($"{number}");
        foreach (var part in roundnum)
        {
            part.Active = true;
            sounds.PlaySound("tick");
            yield return Wait.Seconds(0.15f);
        }
        sounds.PlaySound("coin_spin", loop: true);
        coin.Spin();
    }

    private IEnumerator Choose()
    {
        // Must come before the picks are enabled. A click only fills an empty choice, so an old
        // one would end the wait at once and block the new pick.
        choice = null;
        SetPicks(true);
        yield return Wait.While(() => choice == null);
        sounds.PlaySound("pick");
        SetPicks(false);
        // the chosen side stays lit
        picks[choice!.Value ? 0 : 1].Node.Need<Sprite>().Color = Color.White;
    }

    private IEnumerator Reveal(bool isLeft)
    {
        yield return Wait.Seconds(0.7f);
        // The coin turns on until it reaches this side. At 15 degrees a frame that takes at most
        // 24 frames, and the sound runs on until then.
        yield return coin.StopAt(isLeft);
        sounds.StopSound("coin_spin");
        sounds.PlaySound("gear");
        yield return Wait.Seconds(0.5f);
    }

    private IEnumerator ShowOutcome(bool isRight, long win)
    {
        sounds.PlaySound(isRight ? "win_large" : "reveal_bad");
        outcomes[isRight ? 1 : 0].Alpha = 0.6f;
        HideRound();
        told[isRight].Active = true;
        if (isRight)
            kit.Won.Call(win);
        // After a wrong guess the plate drops again with 0.
        yield return ShowStake(win);
        yield return FlopAni.Grow(told[isRight], 1.3f);
        yield return Wait.Seconds(1);
    }

    private IEnumerator Close()
    {
        // Needed when the answer failed to come: Reveal, which otherwise stops the loop, has then
        // been left out.
        sounds.StopSound("coin_spin");
        sounds.PlaySound("bonus_end");
        kit.Worlds.Show("");
        kit.ShowBoard(true);
        // They belong to the scenery and not to the page, so the fade below wouldn't reach them.
        foreach (var outcome in outcomes)
            outcome.Alpha = 0;
        var whole = page.Need<Panel>();
        // a twentieth of its alpha in each frame
        yield return Motions.OverFrames(20, share => whole.Alpha = 1 - share);
        page.Active = false;
    }

    private Node AddOutcome(string text) => kit.AddWord(page, text, 0, 226, 110, 600);

    private Button AddPick(string sprite, string name, string caption, float x, bool left)
    {
        var button = page.AddButton(sprite, "", x, 6, atlas: kit.Bundle);
        button.Node.Name = name;
        button.Node.AddLabel(caption, 0, -100, 32, TextStyle.Gold);
        // The first click decides; later ones leave the choice alone.
        button.Click.Add(() => choice ??= left);
        return button;
    }

    private void SetPicks(bool canPick)
    {
        foreach (var pick in picks)
        {
            pick.Interactable = canPick;
            pick.Node.Need<Sprite>().Color = canPick ? Color.White : Color.FromHex("#606060");
        }
    }
}
