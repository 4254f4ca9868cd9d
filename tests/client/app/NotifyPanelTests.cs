/*
 * Runs the notice panel frame by frame, 60 to the second, and watches where it stands and what its
 * label says. A panel at half the canvas width is fully out; further right it is on its way or
 * gone. Notices wait their turn, give way to an open window and come back afterwards, while a text
 * given through Answer is shown at once.
 */
using Engine;

namespace Tests.Client;

public class NotifyPanelTests : TestStage
{
    [Fact]
    public void Notices_follow_one_another_and_survive_a_hidden_panel()
    {
        var panel = NotifyPanel.Build(Root);
        var text = panel.Node.GetBelow<Label>().First();
        var seen = new List<string>();
        foreach (var notice in (string[])["one", "two", "three"])
            panel.AddMissionCompleteNotify(notice);
        // The panel is hidden from frame 200 to 230, in the midst of the run, and must not lose a
        // notice by it. A text is noted only when it differs from the last one, so its many frames
        // count once.
        for (var frame = 0; frame < 60 * 20; frame++)
        {
            Steps(1);
            panel.Node.Active = frame is < 200 or > 230;
            if (panel.Node.LocalPosition.X == Screen.CanvasWidth / 2 && seen.LastOrDefault() != text.Text)
                seen.Add(text.Text);
        }
        Assert.Equal(["one", "two", "three"], seen);
        Assert.True(panel.Node.LocalPosition.X > Screen.CanvasWidth / 2);
    }

    [Fact]
    public void Who_enters_a_game_meets_one_notice_before_he_has_settled_in_but_is_answered_at_once()
    {
        var panel = NotifyPanel.Build(Root);
        var seen = new List<string>();
        panel.SetNeedShow("one"); // on his way in
        Steps(30);
        // The flag is static, so the test takes it back at the end.
        GameFramework.isChangedToGame = true;
        panel.SetNeedShow("two");
        // Within these 8 seconds "two" has to wait; it comes only in the 10 seconds after the
        // answer.
        See(seconds: 8);
        Assert.Equal(["one"], seen);
        panel.Answer("answer");
        See(seconds: 1);
        Assert.Equal(["one", "answer"], seen);
        See(seconds: 10);
        GameFramework.isChangedToGame = false;
        Assert.Equal(["one", "answer", "two"], seen);

        void See(int seconds)
        {
            var text = panel.Node.GetBelow<Label>().First();
            // The step is in the loop's iterator, so the label is looked at before the stage moves
            // on.
            for (var frame = 0; frame < seconds * 60; frame++, Steps(1))
                if (text.IsVisible && text.Text != "" && seen.LastOrDefault() != text.Text)
                    seen.Add(text.Text);
        }
    }

    [Fact]
    public void A_notice_leaves_a_windows_close_button_free_and_comes_again_but_an_answer_stays()
    {
        var panel = NotifyPanel.Build(Root);
        var window = new Node("window", Root) { Active = false };
        // The window is a bare node with an overlay that has a Back action, and making it active
        // is enough for the panel to leave.
        window.Add<Overlay>(overlay => overlay.Back = () => { });
        panel.SetNeedShow("one");
        Steps(60);
        Assert.True(IsOut());
        window.Active = true;
        Steps(60);
        Assert.False(IsOut());
        panel.Answer("answer");
        Steps(60);
        Assert.True(IsOut());
        Steps(60 * 5);
        Assert.False(IsOut());
        window.Active = false;
        Steps(60);
        Assert.True(IsOut());

        window.Active = true;
        Steps(60 * 61);
        panel.SetNeedShow("two");
        window.Active = false;
        Steps(60);
        Assert.True(IsOut());
        Assert.Equal("two", panel.Node.GetBelow<Label>().First().Text); // "one" is old by now

        bool IsOut() => panel.Node.LocalPosition.X == Screen.CanvasWidth / 2;
    }

    [Fact]
    public void A_notice_comes_over_a_menu_which_may_stand_open_for_long()
    {
        var panel = NotifyPanel.Build(Root);
        var menu = new Node("menu", Root).Add<JSDownList>();
        Steps(1);
        menu.showDownList();
        panel.SetNeedShow("one");
        Steps(60);
        Assert.Equal(Screen.CanvasWidth / 2, panel.Node.LocalPosition.X);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_notice_with_a_button_comes_again_unless_the_player_has_pressed_it(bool isPressed)
    {
        var panel = NotifyPanel.Build(Root);
        var window = new Node("window", Root) { Active = false };
        window.Add<Overlay>(overlay => overlay.Back = () => { });
        var atlas = Sprites(("picture", 100));
        var setting = new NotifyPanel.ButtonSetting(atlas, new("picture", "", "", ""), () => { }, default);
        panel.SetNeedShow("one", button: setting);
        Steps(60);
        var button = panel.Node.GetBelow<Button>().Single();
        if (isPressed)
            button.Click.Call();
        window.Active = true;
        // A plain notice is given up after such a wait, as the test of the close button shows, but
        // one whose button was not pressed has to come back.
        Steps(60 * 61); // however long that stays open
        Assert.False(button.Node.Active);
        window.Active = false;
        Steps(60);
        Assert.Equal(!isPressed, button.Node.Active);
    }

    [Fact]
    public void A_notice_that_has_left_is_not_seen_in_a_wider_window()
    {
        var panel = NotifyPanel.Build(Root);
        var background = panel.Node.GetBelow<Sprite>().First();
        panel.SetNeedShow("one");
        Steps(60);
        Assert.True(background.IsVisible);
        Steps(60 * 5);
        // Standing beyond the canvas is not enough, since a wider window shows more than the
        // canvas; each widget has to be invisible.
        Assert.DoesNotContain(panel.Node.GetBelow<Widget>(), widget => widget.IsVisible);
    }

    [Fact]
    public void Further_elements_take_the_place_of_the_picture()
    {
        var atlas = Sprites(("picture", 100), ("icon", 40));
        var panel = NotifyPanel.Build(Root);
        panel.SetNeedShow("", atlas, "picture");
        Assert.Equal(["picture"], Pictures());
        Steps(60 * 10);
        Assert.Empty(Pictures());
        var icon = new NotifyPanel.OtherSetting
        {
            type = NotifyPanel.SettingType.Icon,
            g_Atlas = atlas,
            spName = "icon",
        };
        panel.SetNeedShow("", atlas, "picture", others: icon);
        Assert.Equal(["icon"], Pictures());

        // Comparing with the test's own atlas leaves out the sprites that the panel itself is
        // built of.
        IEnumerable<string> Pictures() =>
            panel.Node.GetBelow<Sprite>().Where(sprite => sprite.Atlas == atlas).Select(sprite => sprite.SpriteName);
    }

    /// <summary>
    /// A name of 14 characters passes whole; one of 15 becomes its first 14 and three dots.
    /// </summary>
    [Theory]
    [InlineData("fourteen chars", "fourteen chars")]
    [InlineData("fifteen charact", "fifteen charac...")]
    public void Long_names_are_cut(string name, string shown) => Assert.Equal(shown, NotifyPanel.ShortNameLength(name));
}
