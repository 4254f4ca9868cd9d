/*
 * Checks when the game asks for a rating and where the answer leads. The guest sits down in a game
 * and wins greatly, which brings up the question; four stars lead on to reasons and a form, five
 * to the store's page. Both tests use SitDown once and WinGreatly for each win, and wait for the
 * round's end themselves.
 */
using Engine;
using House;
using Public;
using Rate;

namespace Tests.Features;

public sealed class RatingTests
{
    private static bool IsAsking => Seen.Text("給個評價");

    [Fact]
    public void The_question_comes_after_a_super_win_leaves_by_itself_in_auto_play_comes_once_a_day_and_never_returns_once_answered()
    {
        using var guest = new Guest { MeetsReminders = true };
        SitDown(guest);
        var forms = guest.Website.FormsFile = Path.Combine(Device.DataFolder, "forms");
        guest.Deal = "super win";
        // Starts auto play, where nobody answers, so the question has to leave without a press for
        // the rounds to go on.
        Scenes.Current.GetBelow<PlayController>().Single().OnClickCountButton(3);
        guest.Until(() => IsAsking, "the question");
        guest.Until(() => !IsAsking, "its leaving");
        guest.Until(() => !PlayController.IsAutoPlay, "the rest of auto play");

        WinGreatly(guest);
        guest.UntilRoundEnds();
        guest.Seconds(1);
        Assert.False(IsAsking);
        guest.PassMidnight();
        WinGreatly(guest);
        guest.Until(() => IsAsking, "the question again, the next day");
        // The question may come only when the display of the win is gone.
        Assert.False(Seen.GreatWin);
        guest.Press("Star4");
        guest.Press("送出");
        guest.Press("金幣不夠用");
        guest.Press("其他");
        Stage.Persistent.GetBelow<Question>().Last().Node.GetBelow<TextInput>().Single().Type("more, 更多 games!");
        guest.Press("送出");
        guest.Until(() => File.Exists(forms), "the form");
        // The ticked reason arrives as V. In the typed text the comma, the Chinese characters and
        // the exclamation mark are dropped, and the two spaces around them remain as two plus
        // signs.
        Assert.Equal(
            $"rating\tentry.0={guest.Account.UserId}&entry.1=&entry.2=V&entry.3=&entry.4=&entry.5=more++games\n",
            File.ReadAllText(forms)
        );

        WinGreatly(guest);
        guest.UntilRoundEnds();
        guest.Seconds(1);
        Assert.False(IsAsking);
        Assert.Equal(4, Ratings.StarsOf(guest.Account));
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void Five_stars_lead_to_the_store_and_the_game_goes_on()
    {
        using var guest = new Guest { MeetsReminders = true };
        SitDown(guest);
        WinGreatly(guest);
        guest.Press("Star5");
        guest.Press("送出");
        Assert.Null(Guest.FindButton("送出"));
        // The browser is shared by the whole device, so it is put back after the list has caught
        // the address.
        var (browser, opened) = (Device.Browser, new List<string>());
        Device.Browser = opened.Add;
        guest.Press("前往評分");
        Device.Browser = browser;
        var page = Http.Get(Assert.Single(opened));
        guest.Until(() => page.Done, "the store's page");
        Assert.Equal(200, page.StatusCode);
        guest.UntilRoundEnds();
        guest.Spin();
        guest.UntilRoundEnds();
        Assert.Equal((false, 5), (IsAsking, Ratings.StarsOf(guest.Account)));
        Assert.Empty(guest.Errors);
    }

    /// <summary>
    /// The cut comes after 25 characters, here a to y. In the last case the 25th is a space, which
    /// is dropped before the dots.
    /// </summary>
    [Theory]
    [InlineData("short and sweet", "short and sweet")]
    [InlineData("abcdefghijklmnopqrstuvwxyz0123", "abcdefghijklmnopqrstuvwxy...")]
    [InlineData("twelve chars and another one", "twelve chars and another...")]
    public void A_long_answer_is_shown_cut(string typed, string shown) =>
        Assert.Equal(shown, Question.GetShowLabel(typed));

    private static void SitDown(Guest guest)
    {
        guest.SignIn();
        guest.Press("領紅包");
        guest.Until(() => !Seen.Text("百倍紅包"), "the hall", ScreenMgr.DoScreenEvent);
        guest.Enter();
    }

    /// <summary>
    /// A spin needs the previous round to be over, hence the wait in front. It returns while the
    /// new round is still running.
    /// </summary>
    private static void WinGreatly(Guest guest)
    {
        guest.UntilRoundEnds();
        guest.Spin("super win");
    }
}
