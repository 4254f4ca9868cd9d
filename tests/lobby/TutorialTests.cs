/*
 * Leads new and returning players through their tutorials by clicking where the hand points, and
 * checks the steps, the payment and what is left open. Follow does the walking: it repeats its
 * click until a condition holds, and the conditions read Running and Now, which look up the
 * current tutorial each time. Most tests walk to a certain step, disturb it with a restart, a
 * delay or another window, and walk on.
 */
using System.Numerics;
using Engine;
using House;
using Lobby;
using Step = NewPlayerStep;

namespace Tests.Features;

/// <summary>Played with the pointer, so that a hole in the wrong place or a cover too many stops the test.</summary>
public sealed class TutorialTests
{
    /// <summary>
    /// Null both when no tutorial runs and while there is no lobby, so a null alone doesn't prove
    /// that the hall is there.
    /// </summary>
    private static ITutorial? Running => XMain.instance?.lobby?.Tutorials.g_Tutorial;

    /// <summary>
    /// Null for the other kinds of tutorial too. Comparisons such as Now &gt;= step are then false,
    /// so waiting on them simply goes on.
    /// </summary>
    private static Step? Now => (Running as NewPlayerTutorial)?.step;

    [Fact]
    public void A_new_player_is_led_through_every_step_and_paid_once()
    {
        using var guest = NewPlayer();
        guest.SignIn();
        SortedSet<Step> seen = [];
        // The condition also keeps the record: each check adds the current step, and the walk
        // stops the first time that End is added.
        Follow(guest, () => Now is { } step && seen.Add(step) && step == Step.End);
        // Between 20,000 and 75,000 in winnings.
        Assert.InRange(guest.Account.Career.Winnings, 4 * 5_000, 15 * 5_000);
        // Taken at the last step, before the reward, so that the difference below is the reward
        // alone.
        var before = guest.Account.Coins.Balance;
        Follow(guest, () => Running == null);
        Assert.Equal(17, seen.Count);
        // Sent when the tutorial is already over. The balance must still have grown by 150,000
        // only once, and the stored step must stay 0.
        XMain.instance!.send([0, 38, 5]);
        XMain.instance.send([0, 38, 18]);
        guest.AssertBarShowsBalance();
        Assert.Equal((before + 150_000, 0), (guest.Account.Coins.Balance, guest.Account.TutorialStep));
        Assert.False(Guest.LobbyObject.Tutorials.InTutorial);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void He_may_quit_at_every_step()
    {
        using var guest = NewPlayer();
        guest.SignIn();
        for (var step = Step.Greet; step <= Step.End; step++)
        {
            // At least this step, not exactly this one, because a restart may resume further on.
            // If he is already past it, the condition holds at once and he quits there.
            Follow(guest, () => Now >= step);
            guest.Frames(5);
            guest.Restart();
        }
        var before = guest.Account.Coins.Balance;
        // A stored step of 0 marks the tutorial as finished; the restart after it shows that it
        // neither begins nor pays again.
        Follow(guest, () => guest.Account.TutorialStep == 0);
        guest.Restart();
        guest.AssertBarShowsBalance();
        Assert.Equal(before + 150_000, guest.Account.Coins.Balance);
        Assert.Null(Running);
    }

    [Fact]
    public void It_may_wait_for_his_next_login_and_leaves_the_hall_to_him_until_then()
    {
        using var guest = NewPlayer();
        guest.SignIn();
        Follow(guest, () => Now == Step.Spin);
        guest.Reopen();
        guest.Until(StandsInHall, "the hall");
        guest.Seconds(2);
        Assert.True(XMain.instance!.IsInLobby);
        Assert.Null(Running);
        guest.Restart();
        Follow(guest, () => Now == Step.Spin);

        static bool StandsInHall()
        {
            // Set at every check, because the lobby may not exist at the first ones and the flag
            // has to be there as soon as it does.
            XMain.instance!.lobby?.Tutorials.IsPutOff = true;
            return LobbyReadyCheck._Instance._bAllReady && !XMain.instance.loadingMgr.IsLoading;
        }
    }

    [Fact]
    public void A_slow_reader_still_gets_the_bag_and_the_cross_in_the_bubble_closes_the_missions()
    {
        using var guest = NewPlayer();
        guest.SignIn();
        Follow(guest, () => Now == Step.Collect);
        // Nothing is clicked for forty seconds, so the step may not move on by itself.
        guest.Seconds(40);
        Assert.Equal(Step.Collect, Now);
        SortedSet<Step> seen = [];
        Follow(guest, () => Now is { } step && seen.Add(step) && step == Step.Close_Mission);
        Assert.Contains(Step.Collect2, seen);
        guest.Seconds(1);
        // Clicks the cross drawn in the bubble at its own position, not the window's button, so
        // the click has to reach the missions through the tutorial's cover.
        var cross = Running!.View.Bubble.GetBelow<Sprite>().Single(sprite => sprite.SpriteName == "close_1");
        Input.InjectClick(new(cross.Node.Position.X, cross.Node.Position.Y));
        guest.Seconds(1);
        Assert.Empty(Stage.Persistent.GetBelow<Mission>());
        Assert.True(Now > Step.Close_Mission);
    }

    [Fact]
    public void Free_coins_that_come_late_leave_him_at_the_step_that_he_has_gone_on_to()
    {
        using var guest = NewPlayer();
        guest.SignIn();
        Follow(guest, () => Now == Step.Leave_Game);
        // Slowed before the coins are asked for, so that their answer is still on its way while he
        // walks on.
        guest.SlowLine(seconds: 2);
        Follow(guest, () => Now == Step.Collect && Running!.View.Mask.Hole != null);
        guest.Seconds(1);
        Stage.Persistent.GetBelow<Jux.MakeUpCoin>().Single().OnPressWatchAd();
        Follow(guest, () => Now == Step.Bottom_Bar_Mission);
        // Well beyond the two seconds of delay: the coins have had time to arrive, and must not
        // pull him back to an earlier step.
        guest.Seconds(7);
        Assert.Equal(Step.Bottom_Bar_Mission, Now);
        Assert.True(Running!.View.Bubble.Active);
    }

    [Fact]
    public void A_returning_player_is_shown_the_missions_once_and_greeted_further_when_they_close()
    {
        using var guest = new Guest { MeetsOffers = true, MeetsOldPlayerTutorial = true };
        guest.SignIn();
        var isGreeted = false;
        // Puts a flag in place of the handler of event 9, so the test sees when the greeting goes
        // on without running what would follow.
        Guest.LobbyObject.g_lobbyReadyServerEventMgr.UnRegisterEvent(9);
        Guest.LobbyObject.g_lobbyReadyServerEventMgr.RegisterEvent(9, () => isGreeted = true);
        Follow(guest, () => Stage.Persistent.GetBelow<Mission>().Any());
        Assert.False(isGreeted || Running != null);
        guest.Press("CloseMission");
        Assert.True(isGreeted);
        Assert.False(Guest.LobbyObject.Tutorials.NeedOldPlayerTutorial);
    }

    [Fact]
    public void A_window_that_was_on_its_way_when_he_is_greeted_can_be_closed_and_the_greeting_goes_on()
    {
        using var guest = new Guest { MeetsOffers = true, MeetsOldPlayerTutorial = true };
        guest.SignIn();
        Follow(guest, () => Running != null);
        // Opened while the tutorial already runs. The walk then waits for the guard over the bar,
        // and with no hole in the mask the window's cross must still take a real click.
        Guest.LobbyObject.OpenPanelSetting();
        Follow(guest, () => Running is OldPlayerTutorial { View.BarGuard.Active: true });
        Assert.Null(Running!.View.Mask.Hole);
        var cross = Guest.LobbyObject.panelSetting!.Need<Popup>().CloseButton.Node.Position;
        guest.Click(cross.X, cross.Y);
        Follow(guest, () => Stage.Persistent.GetBelow<Mission>().Any());
        Assert.False(Running != null || Guest.LobbyObject.Tutorials.InTutorial);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void The_greeting_waits_for_another_visit_while_the_friends_are_explained()
    {
        using var guest = new Guest { MeetsOffers = true, MeetsOldPlayerTutorial = true };
        guest.SignIn();
        Guest.LobbyObject.Tutorials.StartFriendTutorial(() => { });
        // Ends the step that the greeting waits for while the friends' tutorial is running. The
        // greeting must stay needed and not start over it.
        Guest.LobbyObject.g_lobbyReadyServerEventMgr.EndStep(Greetings.DailyBonus);
        guest.Seconds(1);
        Assert.IsType<FriendTutorial>(Running);
        Assert.Equal(
            (true, false),
            (Guest.LobbyObject.Tutorials.NeedOldPlayerTutorial, Guest.LobbyObject.Tutorials.InTutorial)
        );
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1680, 720)]
    [InlineData(1280, 960)]
    public void The_friends_tutorial_covers_any_window_and_takes_a_click_only_after_its_hint(int width, int height)
    {
        using var guest = new Guest();
        guest.SignIn();
        Screen.Resize(width, height);
        var ends = 0;
        Guest.LobbyObject.Tutorials.StartFriendTutorial(() => ends++);
        guest.Seconds(1);
        var dark = Running!.View.Mask.Node.GetBelow<HitArea>().ToArray();
        // This point lies in the hole, so no dark piece may cover it.
        Assert.DoesNotContain(dark, piece => piece.Contains(new(-114, 112)));
        // Positions count from the middle of the screen: at 1280 by 720 these are (-639, 131) and
        // (639, -359), one unit inside the edges.
        foreach (var corner in (Vector2[])[new(1 - width / 2, 131), new(width / 2 - 1, 1 - height / 2)])
            Assert.Contains(dark, piece => piece.Contains(corner));
        for (var click = 0; click < 2; click++)
        {
            // Checked before each click, so the first click must not end the tutorial and the
            // second must, exactly once.
            Assert.Equal(0, ends);
            Input.InjectClick(default);
            guest.Seconds(2);
        }
        // The screen is static, so its usual size is restored for the tests that follow.
        Screen.Resize(1280, 720);
        Assert.Equal((1, null), (ends, Running));
    }

    private static Guest NewPlayer() =>
        new() { MeetsOffers = true, Furnish = house => house.Accounts.Prepare = Tutorial.Enrol };

    /// <summary>Clicks where the hand points, or else anywhere; outside the tutorial he takes what the wheel gives.</summary>
    private static void Follow(Guest guest, Func<bool> done) =>
        guest.Until(
            done,
            $"the end of the way from {Now}",
            () =>
            {
                // Clicks the hole only while the hand is shown, otherwise at (620, 0), close to
                // the right edge of a window 1280 wide. Without a visible bubble it presses the
                // last usable button of the daily wheel, or nothing if there is none.
                if (Running?.View is { Bubble.Active: true } view)
                    Input.InjectClick(
                        view.Mask is { Hole: { } hole } && view.Mask.Node.Find("Gesture")!.Active
                            ? hole.Center
                            : new(620, 0)
                    );
                else
                    Stage
                        .Persistent.GetBelow<Button>()
                        .LastOrDefault(button => button.Interactable && button.Node.Path.Contains("Daily"))
                        ?.Click.Call();
            }
        );
}
