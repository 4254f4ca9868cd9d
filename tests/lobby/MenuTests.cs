/*
 * Tests the lobby's side panels by pressing what a player would press, then looking at what lasts:
 * stored settings, opened addresses, the file of contact messages, the uploaded survey and the
 * balance. Typing and the check for visible words come from the static import of Socialising.
 * Several tests restart the guest, because a setting or a finished survey has to outlive the
 * session.
 */
using System.Text.Json.Nodes;
using Engine;
using House;
using Lobby;
using Public;
using static Tests.Features.Socialising;

namespace Tests.Features;

/// <summary>Settings, links, the contact form and the survey.</summary>
public sealed class MenuTests
{
    [Fact]
    public void Music_and_sound_stay_switched_off()
    {
        using var guest = new Guest();
        guest.SignIn();
        // The first two toggles of the panel are music and sound. They are switched through their
        // click handlers, not by setting Value, so that the path of a real press is tested.
        foreach (var toggle in OpenSettings().Take(2))
            Touch.On(toggle.Node).Click.Call(toggle.Node);
        ScreenMgr.DoScreenEvent();
        guest.Restart();
        Assert.Equal([false, false], OpenSettings().Take(2).Select(toggle => toggle.Value));
        // At -80 decibels or less nothing can be heard; this shows that the stored choice also
        // reaches the mixer.
        Assert.True(Mixer.GetDecibels("musicVolume") <= -80);
        Assert.True(XMain.instance!.localSetting.SoundMute);
        Assert.Empty(guest.Errors);

        Toggle[] OpenSettings()
        {
            Guest.LobbyObject.OpenPanelSetting();
            guest.See("音效");
            return [.. Guest.LobbyObject.panelSetting!.GetBelow<Toggle>()];
        }
    }

    [Fact]
    public void Every_link_opens_a_page_of_the_house()
    {
        using var guest = new Guest();
        var (browser, opened) = (Device.Browser, new List<string>());
        guest.SignIn();
        Guest.LobbyObject.OpenPanelAbout();
        // Addresses are collected instead of opened. The browser is shared by all tests, so the
        // old one is put back after the last press.
        Device.Browser = opened.Add;
        Array.ForEach(["粉絲專頁", "使用者協議", "隱私權政策", "服務條款"], guest.Press);
        Device.Browser = browser;
        // Distinct makes two links to the same page fail the test.
        Assert.Equal(4, opened.Distinct().Count(address => address.StartsWith(PathMgr.ServerAddress)));
        foreach (var call in opened.Select(Http.Get))
        {
            guest.Until(() => call.Done, "the page");
            Assert.Null(call.Error);
        }
    }

    [Fact]
    public void The_contact_form_checks_what_is_written_and_sends_three_messages_a_day()
    {
        using var guest = new Guest();
        guest.SignIn();
        Guest.LobbyObject.g_TopBar!.OpenPanelContactUs();
        // Address and text are both unusable here, and the answer is the one about the address,
        // which is therefore checked first.
        Send("   ", 12437);
        Type("a@example.com");
        Send("", 12438);
        guest.Press("field");
        guest.Press("購買問題");
        // Typing adds to what a refused attempt left, so the three blanks from above lead the
        // filed text. The Chinese characters are dropped, which leaves two blanks between help and
        // me.
        Send("help 救命 me", 12439);
        // A sent message clears the text and resets the category to 0 but keeps the address, as
        // the expected lines show.
        Send("two", 12439);
        Send("three", 12439);
        // The fourth message of the day gets another answer and is not filed.
        Send("four", 12431);
        guest.Frames(20);
        var filed = File.ReadLines(Path.Combine(guest.House.DataFolder, "contact.jsonl"))
            .Select(line => JsonNode.Parse(line)!);
        Assert.Equal(
            ["1 a@example.com    help  me", "0 a@example.com two", "0 a@example.com three"],
            filed.Select(line => $"{line["category"]} {line["address"]} {line["text"]}")
        );
        Assert.Empty(guest.Errors);

        void Send(string text, int answer)
        {
            Type(text, field: 1);
            guest.Press("送出");
            guest.Confirm(answer);
        }
    }

    [Fact]
    public void The_survey_comes_after_a_hundred_spins_survives_a_failed_upload_and_pays_once()
    {
        using var guest = new Guest { Furnish = house => house.Accounts.Prepare = account => account.Level = 10 };
        // The count is static and so lives through Restart. At 99 the survey must stay away.
        GameControlPanel.HasSpinnedCount = 99;
        guest.SignIn();
        guest.Seconds(2);
        Assert.False(Shows("玩家問卷"));
        GameControlPanel.HasSpinnedCount = 100;
        guest.Restart();
        Answer(); // nobody takes forms yet
        guest.Until(() => UIMsgBox.IsShow && !XMain.instance!.loadingMgr.IsLoading, "the failure");
        // A failed upload pays nothing, and the survey has to come back after the next restart.
        Assert.Equal(Economy.StartCoins, guest.Account.Coins.Balance);

        // From here on the website has a file to put forms in, so the same answers succeed.
        var forms = guest.Website.FormsFile = Path.Combine(guest.House.DataFolder, "forms.txt");
        guest.Restart();
        Answer();
        guest.Until(() => !Shows("玩家問卷"), "the end");
        // Claims the reward again by a forged message; the 100,000 may be paid once.
        guest.Forge([12, 1, 1]);
        Assert.Equal(Economy.StartCoins + 100_000, guest.Account.Coins.Balance);
        guest.AssertBarShowsBalance();
        // In the form a blank is written as +, and the typed word follows the ticked choice after
        // a comma.
        Assert.Contains("entry.5=滿意&entry.6=老虎機,+mine&entry.7=", Uri.UnescapeDataString(File.ReadAllText(forms)));
        guest.Restart();
        guest.Seconds(2);
        Assert.False(Shows("玩家問卷"));

        void Answer()
        {
            guest.Press("開始");
            Stage.Persistent.GetBelow<Toggle>().First().Value = true;
            Rate("非常不滿意");
            Rate("滿意");
            Stage.Persistent.GetBelow<Toggle>().First().Value = true;
            Type("mine");
            guest.Press("下一頁");
            guest.Press("領取獎勵");
        }

        void Rate(string rating)
        {
            // Looked up anew at each call, since each rating belongs to a page of its own.
            var buttons = Guest.LobbyObject.functionPanel.GetBelow<Button>().ToList();
            var next = buttons.Single(button => button.Node.Name == "btn_green");
            Assert.False(next.Interactable);
            // Clicks each button of that name, so a page with several rows gets the same rating in
            // all of them. Only then may the green button be pressed.
            buttons.FindAll(button => button.Node.Name == rating).ForEach(star => star.Click.Call());
            Assert.True(next.Interactable);
            next.Click.Call();
        }
    }

    /// <summary>
    /// The first word is yes or no, and four ratings follow. Four equal ratings fail; a repeated
    /// one among others passes. After 否 the last may be 普通 or 非常不滿意 but not 滿意, and after 是 a last
    /// 不滿意 fails.
    /// </summary>
    [Theory]
    [InlineData("是 滿意 滿意 滿意 滿意", false)]
    [InlineData("否 普通 滿意 不滿意 普通", true)]
    [InlineData("是 非常滿意 不滿意 普通 不滿意", false)]
    [InlineData("否 滿意 普通 不滿意 非常不滿意", true)]
    [InlineData("否 滿意 普通 不滿意 滿意", false)]
    public void Answers_are_consistent_when_they_differ_and_the_last_fits_the_first(string answers, bool isValid) =>
        Assert.Equal(isValid, SurveyValidator.IsValid(answers.Split(' ')));
}
