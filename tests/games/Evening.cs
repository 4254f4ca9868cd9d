/*
 * Plays random evenings in the client and reports the fault that ends one. Play(int[]) makes an
 * Evening for each seed; it signs in and takes its turns, each an action from TakeTurn and then a
 * Wait, with GoHome after every 125th. Most actions just inject input: it is in Wait that frames
 * run and the checks are made, so a fault often shows after the action that caused it. A Fault or
 * any other exception ends the evening, and IsFine prints the verdict with the diary's last
 * entries. Chance is drawn from dice, which depends on the seed and the turn, so that an evening
 * can be played again.
 */
using System.Numerics;
using Engine;
using Games.Kit;
using House;
using Lobby;
using Public;

namespace Tests.Games;

/// <summary>
/// A player without a plan: he presses whatever he can reach, while days end, events close and lines are cut. Now and then he
/// goes home, where everything has to be in order. See <c>./evenings</c>.
/// </summary>
internal sealed partial class Evening : IDisposable
{
    /// <summary>
    /// Also the distance between the dice of two seeds: seed 3 uses 3001 to 4000, seed 4 begins at
    /// 4001, and no two evenings share a turn's dice.
    /// </summary>
    private const int Turns = 1000;

    /// <summary>From one way home to the next.</summary>
    private const int TurnsOut = 125;

    private const int DoubleClickFrames = 8;
    private const int HoldFrames = 60;

    private readonly int seed;
    private readonly Guest guest;
    private readonly List<string> diary = [];
    private readonly HashSet<string> places = [];
    private Random dice;
    /// <summary>
    /// The last Second at which no cover lay over the game, or at which one was excused.
    /// </summary>
    private double coveredSince;

    private Evening(int seed)
    {
        // The shared sources of chance are set before the guest is made, so that what he draws
        // from them while starting already follows the seed.
        Casino.Seed = seed;
        (this.seed, dice, Maths.Dice) = (seed, new(seed), new(seed));
        // The upper bound is drawn first, which favours low levels: a bound of 2 gives level 1,
        // and a bound of 99 gives 1 to 98.
        var level = dice.Next(1, dice.Next(2, 100));
        guest = new Guest
        {
            MeetsOffers = true,
            MeetsReminders = true,
            FindsCoins = true,
            FramesPerPicture = 10,
            Furnish = house =>
            {
                house.Calendar.RunAll();
                house.Accounts.Prepare = account =>
                {
                    account.Level = level;
                    // Close to the next level, so that a rise comes early in the evening.
                    account.Experience = account.ExperienceOfLevel * 9 / 10;
                    account.Coins.Pay(account.Scaled(dice.Next(3) * 100_000));
                };
            },
        };
        // Between 1 and 59 minutes before a day begins, so that a midnight can pass while he
        // plays.
        guest.Now = Days.StartOf(new DateOnly(2027, 1, 1).AddDays(dice.Next(60))).AddMinutes(-dice.Next(1, 60));
    }

    private static XMain Root => XMain.instance!;

    private static TopBar? Bar => Root.lobby?.g_TopBar;

    private static bool IsCovered => Root.loadingMgr.IsLoading;

    private static IEnumerable<Node> Targets =>
        TargetsAmong(Stage.Persistent.GetBelow<Touch>().Concat(Scenes.Current.GetBelow<Touch>()));

    private static IEnumerable<string> Texts =>
        Stage.Persistent.GetBelow<Label>().Where(label => label.Running).Select(label => label.Text);

    /// <summary>Where he is, and what he could press.</summary>
    private static string Sight =>
        $"{Scenes.Current.Name}: {string.Join(", ", Targets.Where(IsReachable).Select(node => node.Name).Distinct().Take(30))}";

    /// <summary>Of those that he has opened by logging in in several ways.</summary>
    private Account Account => guest.House.Accounts.All.Single(account => account.UserId == BasicInfo.UserID);

    private string Summary =>
        $"{diary.Count} turns, {Minute:0} minutes, {places.Count} scenes, {spinsTried} spin buttons tried. Met: "
        + string.Join(", ", met.Select(it => $"{it.Key} {it.Value}"));

    private double Minute => guest.Elapsed.TotalMinutes;

    private double Second => guest.Elapsed.TotalSeconds;

    /// <returns>0 when no evening had a fault.</returns>
    public static int Play(int[] seeds)
    {
        Log.ConsoleFrom = LogLevel.Error + 1;
        // the first of a process downloads what the others are lent, and his evening would go another way
        using (var first = new Guest())
            first.SignIn();
        // Count and not Any, which would stop at the first bad evening and leave the other seeds
        // unplayed.
        return seeds.Count(seed => !IsFine(seed, turnsTold: seeds.Length == 1 ? int.MaxValue : 25)) > 0 ? 1 : 0;
    }

    public void Dispose() => guest.Dispose();

    /// <summary>
    /// A single seed has its whole diary told, even when all was fine; of several, a bad one has
    /// its last 25 entries told.
    /// </summary>
    private static bool IsFine(int seed, int turnsTold)
    {
        using var evening = new Evening(seed);
        var verdict = "fine.";
        try
        {
            evening.Play();
        }
        catch (Exception fault)
        {
            // A Fault explains itself, while any other exception needs its type and stack trace.
            verdict = fault is Fault ? fault.Message : fault.ToString();
        }
        if (verdict != "fine." || turnsTold == int.MaxValue)
            evening.diary.TakeLast(turnsTold).ToList().ForEach(Console.WriteLine);
        Console.WriteLine($"{seed}: {verdict} {evening.Summary}");
        return verdict == "fine.";
    }

    private void Play()
    {
        guest.SignIn();
        Root.localSetting.IfAutoCloseLevelUpPanel = dice.Next(2) == 0;
        for (var turn = 1; turn <= Turns; turn++)
        {
            // each has its own chance, so that an answer that came a frame later doesn't change the rest of the evening
            dice = new(seed * Turns + turn);
            TakeTurn();
            Wait(dice.Next(10) == 0 ? 8 : dice.NextDouble() * 2);
            // This also holds for the last turn, so an evening without a fault ends with a way
            // home.
            if (turn % TurnsOut == 0)
                GoHome();
        }
    }

    private void TakeTurn()
    {
        // A deal that was ordered for one spin must not reach the spins of later turns.
        guest.Deal = null;
        WatchBets();
        // In two turns of three it stays as it was, so downloads can be held over several turns
        // until this is drawn again or GoHome lets them go.
        if (dice.Next(3) == 0)
            guest.HoldsDownloads = dice.Next(4) == 0 && Root.lobby.IsAlive();
        if (LikesTournaments && dice.Next(3) == 0 && PlayTournament())
            return;
        // The first case that fits wins, so the width of a range is its chance: 80 to 179 is a
        // spin in a quarter of the draws. A number whose condition fails falls to a later case: 57
        // scrolls when the money can't be compared, and 100 presses something where there is no
        // spin button.
        switch (dice.Next(400))
        {
            case < 10 when !Root.lobby.IsAlive():
                PressSomething();
                break;
            case 0:
                Note("midnight");
                JumpTo(Days.StartOf(Days.Of(guest.Now).AddDays(1)));
                break;
            case 1:
                Note("the event ends");
                JumpTo(Event.End);
                break;
            case 2:
                Note("the line is cut");
                HurtLine();
                break;
            case 3:
                Note("the line is dead for a while");
                guest.SilenceLine();
                // Set before the wait, whose checks would otherwise take the lost connection for
                // one that nobody has caused.
                lineHurt = Second;
                Wait(dice.Next(1, 12));
                HurtLine();
                break;
            case 4:
                Note("closes the program");
                guest.Reopen();
                break;
            case 5:
                KillProgram();
                break;
            case 6:
                Sleep();
                break;
            case 7:
                SleepTowards(Event.End, TournamentRound.At(guest.Now).End, Discount.End);
                break;
            case 8 or 9:
                GetDiscount();
                break;
            case < 14:
                Note("the next level is near");
                // One point short of the level: with 500 to go he gets 499, and the next gain
                // lifts him.
                Account.GainExperience(Account.ExperienceToGo - 1);
                break;
            case < 54:
                PressBack();
                break;
            case < 60 when CanCompareMoney:
                LookAtMoney();
                break;
            case < 70:
                Scroll();
                break;
            case < 80:
                Drag();
                break;
            case < 180 when Scenes.Current.GetBelow<PlayController>().FirstOrDefault() is { } button:
                if (dice.Next(4) == 0 && GameBook.Find(Root.GameID) is { } game)
                    guest.Deal = dice.GetItems([.. Croupier.Create(game.Number).Deals], 1)[0];
                Note($"spins {guest.Deal}");
                Press(button.m_btnPlay.Node);
                break;
            default:
                PressSomething();
                break;
        }
    }

    private void PressBack()
    {
        Note("Esc");
        // a message box waits for its button
        var (mayAsk, sight) = (IsHome || Root.isInLogin || UIMsgBox.HasNext, Sight);
        Input.InjectKey(Key.Escape, true);
        Input.InjectKey(Key.Escape, false);
        guest.Frames(3);
        if (!mayAsk && Texts.Contains(Utility.ZibUtility.GetSystemMsg(QuestionToQuit)))
            throw new Fault($"The back key asks to quit over {sight}");
    }

    private void PressSomething() => PressOneOf(Targets);

    private void PressOneOf(IEnumerable<Node> all)
    {
        // by names, or the many logos of the hall would be all that is ever pressed
        var (taste, place) = (dice.Next(), dice.NextDouble());
        // Thirty logos of one name are one kind and weigh as much as a single button. Appeal
        // hashes the name itself because string.GetHashCode differs from process to process, and a
        // seed would then choose otherwise each time.
        var kinds = all.GroupBy(node => node.Name).OrderBy(kind => Appeal(kind.Key, taste));
        var targets = kinds.Select(kind => kind.Where(IsReachable).ToArray()).FirstOrDefault(kind => kind.Length > 0);
        if (targets == null)
        {
            Note("finds nothing to press");
            return;
        }
        // The place is below 1, so the index stays in range: 0.99 of 3 targets gives 2.
        var target = targets[(int)(place * targets.Length)];
        string[] words = [.. target.GetBelow<Label>().Select(label => label.Text).Take(3)];
        Note($"{target.Path} {string.Join(' ', words)}");
        if (IsInTournament && words.Contains(PlayOfferedGame))
            Meet("offered game in a tournament");
        Press(target);
    }

    /// <summary>Some hands press twice, and some hold on for a while.</summary>
    private void Press(Node target)
    {
        Input.InjectPointer(Flat(target.Position));
        Input.InjectButton(true);
        // In ten cases of twelve no frame runs between press and release, which both wait for the
        // next one.
        switch (dice.Next(12))
        {
            case 0:
                Note("twice");
                // A frame has to run before Input.Pressed tells what the press has hit.
                guest.Frames(1);
                var first = Input.Pressed;
                Input.InjectButton(false);
                guest.Frames(DoubleClickFrames);
                Input.InjectButton(true);
                guest.Frames(1);
                // The first click may have closed or opened something, and the second then lands
                // on what is there now. Hitting nothing is no fault.
                if (first != null && Input.Pressed is { } second && second != first)
                    throw new Fault($"A double click also presses {second.Path}");
                // The second press is still held here and is let go by the release after the
                // switch.
                break;
            case 1:
                Note("for a while");
                guest.Frames(HoldFrames);
                break;
        }
        Input.InjectButton(false);
    }

    /// <summary>To the games, cards and players that lie outside the window.</summary>
    private void Scroll()
    {
        var notches = dice.Next(-12, 13);
        Note($"turns the wheel by {notches}");
        Input.InjectPointer(AnyPlace());
        Input.InjectWheel(notches);
    }

    /// <summary>Pulls a list, rubs a scratch card or bends a playing card, and types a figure where there is a field.</summary>
    private void Drag()
    {
        Note("drags");
        Input.InjectPointer(AnyPlace());
        Input.InjectButton(true);
        for (var move = 0; move < 8; move++)
        {
            guest.Frames(2);
            Input.InjectPointer(AnyPlace());
        }
        Input.InjectButton(false);
        Input.InjectText("7");
    }

    /// <summary>
    /// Counted from the middle of the window, and a little inside its edges.
    /// </summary>
    private Vector2 AnyPlace() => new(dice.Next(-600, 601), dice.Next(-280, 281));

    /// <summary>A thing more or less on the screen rarely changes which of them is the first.</summary>
    private static int Appeal(string name, int taste) =>
        name.Aggregate(taste, (sum, letter) => unchecked((sum ^ letter) * 16_777_619));

    private void Wait(double seconds)
    {
        // Time passes in steps of five frames, so a wait may last slightly longer than asked, and
        // one of 0 seconds runs no frame and checks nothing.
        for (var end = Second + seconds; Second < end; )
        {
            guest.Frames(5);
            Watch();
            LookForStrayThings();
            // Must come before the errors are looked at, or an excused message would end the
            // evening.
            ForgetOldNews();
            if (guest.Errors.Count > 0)
                throw new Fault(guest.Errors[0]);
            // whatever is loaded waits for the downloads before it
            if (!IsCovered || guest.HoldsDownloads)
                coveredSince = Second;
            else if (Second - coveredSince > LongestCoverSeconds)
                throw new Fault($"The cover stays. {Sight}");
        }
    }

    /// <summary>
    /// Takes what runs and has something to do on a click or press, even if it is covered or
    /// disabled; IsReachable sorts that out.
    /// </summary>
    private static IEnumerable<Node> TargetsAmong(IEnumerable<Touch> all) =>
        all.Where(touch => touch.Running && (touch.Click.HasAny || touch.Press.HasAny)).Select(touch => touch.Node);

    /// <summary>
    /// A node without a Button passes the first test; just a button that is switched off fails it.
    /// </summary>
    private static bool IsReachable(Node node) => node.Get<Button>() is not { Interactable: false } && IsOnTop(node);

    /// <summary>
    /// One point decides: a node whose position is covered counts as hidden, even if its edges can
    /// be seen.
    /// </summary>
    private static bool IsOnTop(Node node) => HitTest.Top(Flat(node.Position)) == node;

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    private void Note(string what)
    {
        places.Add(Scenes.Current.Name);
        diary.Add($"{Minute, 5:0.0} {Scenes.Current.Name}: {what}");
    }

    private sealed class Fault(string message) : Exception(message);
}
