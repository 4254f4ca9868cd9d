/*
 * Checks the smaller parts of screens: text decoding, popups, notices, menus, colour pickers,
 * rankings, a lottery draw, sprite animations and an event carousel. A test builds the few nodes
 * that a component needs under Root, sets its fields in the delegate given to Add, and then drives
 * it with Steps, injected clicks or direct calls. Many components rely on child names or on array
 * order, so the node trees built here show what they look for. Step counts are chosen just before
 * and just after a change is due.
 */
using System.Numerics;
using Engine;
using Public;

namespace Tests.Client;

public class ScreenPartTests : TestStage
{
    [Fact]
    public void Characters_that_the_client_cannot_show_become_question_marks()
    {
        (string Sent, string Read)[] cases =
        [
            ("A\U0001F600B", "A?B"),
            ("A\uDC00B", "A?B"),
            ("A\uD83D", "A?"),
            ("\uFDD0\uFFFE\uFFFD好", "??\uFFFD好"),
        ];
        // A surrogate pair becomes one question mark, not two, and so does half a pair on its own.
        // Noncharacters are replaced as well, but a U+FFFD that was sent stays as it is.
        foreach (var (sent, read) in cases)
        {
            // The extra byte in front moves the text to offset 1, so a decoder that ignored the
            // offset would read shifted units.
            var bytes = sent.SelectMany(unit => BitConverter.GetBytes(unit)).Prepend((byte)7).ToArray();
            Assert.Equal(read, TextTool.safeGetUTF16String(bytes, 1, bytes.Length - 1));
        }
    }

    [Theory]
    [InlineData(Pivot.TopLeft)]
    [InlineData(Pivot.Center)]
    [InlineData(Pivot.BottomRight)]
    public void A_press_beside_a_popup_closes_it_but_not_on_a_skipped_place(Pivot pivot)
    {
        var popup = new Node("popup", Root).Add<Sprite>(widget => (widget.Pivot, widget.Width) = (pivot, 101));
        // The middle depends on the pivot, as the node itself stays at the origin. Half of 101 is
        // 50.5, so a click 52 to the right of the middle falls just outside.
        var middle = popup.LocalRect.Center;
        var skipped = new Node("skipped", Root) { LocalPosition = new(400, 0, 0) }.Add<Sprite>();
        popup.Node.Add<ClickOutsideDeactiveObject>(c => (c.m_InsideRect, c.m_SkipRect) = (popup, [skipped]));
        Steps(1);
        // The closing click comes last, since the popup has to be open for the other two to mean
        // anything.
        foreach (
            var (place, open) in new[] { (middle, true), (new(400, 0), true), (middle + new Vector2(52, 0), false) }
        )
        {
            Input.InjectClick(place);
            Steps(1);
            Assert.Equal(open, popup.Node.Active);
        }
    }

    [Fact]
    public void A_covered_screen_takes_no_touches_until_the_last_cover_is_gone()
    {
        var screen = new Node("screen", Root);
        screen.Add<RaycastBlockable>();
        var button = new Node("button", screen);
        button.Add<Sprite>();
        var clicks = 0;
        Touch.On(button).Click.Add(_ => clicks++);
        var covers = new[] { new Node("a", Root), new Node("b", Root) };
        foreach (var cover in covers)
            cover.Add<InputBlocker>();
        // Clicks once with both covers active and once with only the second. The screen must count
        // its covers, as a plain on and off switch would open it too early.
        foreach (var cover in covers)
        {
            Click();
            Assert.Equal(0, clicks);
            cover.Active = false;
        }
        Click();
        Assert.Equal(1, clicks);

        static void Click()
        {
            Input.InjectClick(Vector2.Zero);
            Steps(1);
        }
    }

    [Fact]
    public void Only_the_oldest_notice_fades_and_the_next_moves_up()
    {
        var messages = new Node("messages", Root).Add<FloatingMessage>();
        for (var i = 0; i < 5; i++)
            messages.DrawMessageCheckOverlap($"{i}");
        // Repeats the newest text and is dropped. As a sixth notice it would still be showing at
        // the end, since the steps below leave time for only five.
        messages.DrawMessageCheckOverlap("4");
        Steps(1);
        // Three notices show at a time and the others wait. Only the oldest has begun to fade, and
        // a notice lasts about 181 steps from the moment it becomes the oldest.
        Assert.Equal(["0", "1", "2"], Lines().Select(line => line.Text));
        Assert.Equal([0.8f, 1, 1], Lines().Select(line => line.Alpha));
        Steps(181);
        Assert.Equal(["1", "2", "3"], Lines().Select(line => line.Text));
        Steps(4 * 181);
        Assert.Empty(Lines());

        IEnumerable<Label> Lines() =>
            messages.Node.Children.Where(line => line.Active).Select(line => line.Need<Label>());
    }

    [Fact]
    public void A_menu_slides_open_and_a_choice_closes_it_at_once()
    {
        var entries = Enumerable.Range(0, 3).Select(i => new Node($"entry{i}", Root)).ToArray();
        foreach (var entry in entries)
            entry.Add<Sprite>();
        // The arrays run parallel to the entries. 60 at a speed of 600 and 120 at 1200 both take
        // 0.1 s, so the entries arrive together and 10 steps are enough.
        var menu = new Node("menu", Root).Add<JSDownList>(m =>
            (m.m_goBtnList, m.m_fSpeed, m.m_fStartY, m.m_fEndY) = (entries, [0, 600, 1200], [0, 0, 0], [0, -60, -120])
        );
        var opened = 0;
        menu.setOpenSettingCallBack(() => opened++);
        Steps(1);
        Assert.All(entries, entry => Assert.False(entry.Active));
        menu.showDownList();
        Steps(10);
        Assert.Equal([0, -60, -120], entries.Select(entry => entry.LocalPosition.Y));
        // No step follows the choice, so the entries must be hidden and back at their start within
        // the call. Closing with showDownList slides instead and needs its steps.
        entries[1].Need<Touch>().Click.Call(entries[1]);
        Assert.Equal(1, opened);
        Assert.All(entries, entry => Assert.Equal((false, 0), (entry.Active, entry.LocalPosition.Y)));
        menu.showDownList();
        Steps(10);
        menu.showDownList();
        Steps(10);
        Assert.All(entries, entry => Assert.False(entry.Active));
    }

    [Fact]
    public void Colours_come_from_the_swatches_or_from_a_table_that_may_have_gaps()
    {
        var plate = new Node("plate", Root);
        foreach (var (name, color) in new[] { ("A", "#ff8000"), ("F", "#000000"), ("Z", "#ffffff") })
            new Node(name, plate).Add<Sprite>(swatch => swatch.Color = Color.FromHex(color));
        var picker = plate.Add<ChatColor>(c => c.m_AllColorParentTrans = plate);
        Steps(1);
        // An unknown key falls back to the code [00FF6C].
        Assert.Equal(("[FF8000]", "[00FF6C]"), (picker.GetColorCode("A"), picker.GetColorCode("?")));
        var chosen = "";
        picker.ChoiceColor += (_, key) => chosen = key;
        picker.SelectRandomColor();
        // The choice is random, so this holds only because neither the black F nor the white Z can
        // be drawn. Choosing also hides the plate.
        Assert.Equal(("A", false), (chosen, plate.Active));

        // An entry of the table takes three lines: key, RGBA value and code. Q has only three
        // numbers and a bad code, so it is left out and gets the fallback, while R behind it must
        // still be read. Both kinds of line ending occur.
        var table = new Node("other", Root).Add<ChatColor>(c =>
            (c.m_AllColorParentTrans, c.m_ColorTXT) = (
                plate,
                "Q\r\nRGBA(1, 0, 0)\r\n[bad]\nR\nRGBA(0, 1, 0, 1)\n[00FF00]"
            )
        );
        Steps(1);
        Assert.Equal(("[00FF6C]", "[00FF00]"), (table.GetColorCode("Q"), table.GetColorCode("R")));
    }

    [Fact]
    public void A_ranking_counts_places_by_entry_and_adds_the_players_own_row()
    {
        var grid = new Node("grid", Root);
        var close = new Node("close", Root);
        close.Add<Sprite>();
        new Node("caption", close).Add<Label>();
        var board = new Node("board", Root).Add<Leaderboard>(b =>
        {
            (b.TitleLabel, b.LeaderboardGrid, b.CloseObject) = (new Node("title", b.Node).Add<Label>(), grid, close);
            // A factory, so each row is a new node. The board finds the labels in it by these
            // names.
            b.LeaderboardTemplate = new(() =>
            {
                var row = new Node("row");
                foreach (var name in new[] { "Places", "Players", "Achievement" })
                    new Node(name, row).Add<Label>();
                return row;
            });
        });
        // Shown twice, to prove that the second call replaces the rows and does not add to them.
        for (var i = 0; i < 2; i++)
            board.ShowLeaderboard("title", "虎,500\tbroken\t熊,300", "120");
        // The broken entry gets no row but uses up place 2, so the second row says 3. Rows stand
        // 45 apart without a gap, and the player's own row comes last with no place.
        Assert.Equal([(-45f, "1"), (-90f, "3"), (-135f, "")], grid.Children.Select(Row));

        static (float, string) Row(Node row) => (row.LocalPosition.Y, row.Find("Places")!.Need<Label>().Text);
    }

    [Fact]
    public void A_draw_drops_stops_its_digits_one_by_one_and_leaves()
    {
        // The component is given no references, so it has to find its parts by the names used in
        // this tree.
        var root = new Node("draw", Root);
        var board = new Node("BG", root);
        foreach (var name in new[] { "Lights", "Number" })
            new Node(name, board);
        new Node("Award", board).Add<Label>();
        new Node("Shine", board).Add<Sprite>();
        for (var i = 0; i < 6; i++)
            new Node($"Light{i}", board.Find("Lights")).Add<Sprite>();
        for (var i = 0; i < 10; i++)
            new Node($"Num{i}", board.Find("Number")).Add<Label>();
        var draw = root.Add<LotteryAwardMgr>();
        var left = false;
        draw.Finish = () => left = true;
        draw.Play("0123456789", "100");
        while (draw.m_enuStatus != LotteryAwardMgr.enuStatus.PLAY)
            Steps(1);
        // The last digit stops exactly on the 192nd step of PLAY, so a change in the timing of any
        // digit shows up here.
        Steps(191);
        Assert.Equal(LotteryAwardMgr.enuStatus.PLAY, draw.m_enuStatus);
        Steps(1);
        Assert.Equal(LotteryAwardMgr.enuStatus.AWARD, draw.m_enuStatus);
        Assert.Equal(
            "0123456789",
            string.Concat(board.Find("Number")!.Children.Select(digit => digit.Need<Label>().Text))
        );
        Steps(200);
        Assert.Equal((true, false), (left, board.Active));
    }

    [Fact]
    public void Sprite_animations_show_their_pictures_in_time_and_end_as_they_are_set()
    {
        var sprite = new Node("fx", Root).Add<Sprite>();
        var names = new List<string>();
        sprite.Node.Add<SpriteAnim>(a =>
            (a.m_namePrefix, a.m_frameIndex, a.m_framerate, a.m_ReturnToBegin) = ("fx", 2, 5, true)
        );
        for (var i = 0; i < 12; i++)
        {
            Steps(1);
            names.Add(sprite.SpriteName);
        }
        // Two steps pass before the first picture. Then fx02 and fx03 stand for three steps each,
        // and m_ReturnToBegin brings fx02 back as the final one.
        Assert.Equal(["", "", "fx02", "fx02", "fx02", "fx03", "fx03", "fx03", "fx02"], names.Take(9));
        Assert.Equal("fx02", names[^1]);

        var listed = new Node("list", Root).Add<Sprite>();
        var advanced = listed.Node.Add<SpriteAnimationAdvanced>(a =>
            (a.m_UISprite, a.m_sArrFrames, a.m_fFrameRate) = (listed, ["a", "", "c"], 60)
        );
        // At 60 pictures a second a step moves on by one. The empty name in the middle switches
        // the sprite off, and the next picture has to switch it on again.
        Steps(1);
        Assert.False(listed.Enabled);
        Steps(1);
        Assert.Equal((true, "c"), (listed.Enabled, listed.SpriteName));
        advanced.PlayReverse();
        Steps(2);
        Assert.Equal("a", listed.SpriteName);
        // After a stop, enabling plays forward from the first picture again, although the last run
        // was in reverse: two steps lead from a to c.
        advanced.Stop();
        advanced.Enabled = true;
        Steps(2);
        Assert.Equal("c", listed.SpriteName);
    }

    [Theory]
    [InlineData("; ;", "before")]
    [InlineData(";only;", "only")]
    public void A_random_line_is_never_blank(string lines, string shown)
    {
        var label = new Node("line", Root).Add<Label>();
        label.Text = "before";
        label.Node.Add<RandomMsg>(message => (message.lblMsg, message.msgs) = (label, lines.Split(';')));
        // The line is picked while the component is being added, after its fields are set, so no
        // step is needed. If all lines are blank, the label keeps its text.
        Assert.Equal(shown, label.Text);
    }

    [Fact]
    public void A_picture_box_counts_down_beside_its_caption_and_closes()
    {
        var root = new Node("box", Root);
        var box = root.Add<UIImageBox>(b =>
        {
            b.image = new Node("image", root).Add<Picture>();
            (b.btnSave, b.btnShare) = (AddButton("save"), AddButton("share"));
            b.btnCancel = AddButton("cancel");
            b.lblCancel = new Node("caption", b.btnCancel.Node).Add<Label>();
            b.lblCancel.Text = "取消";
        });
        box.setCountDown(9);
        Steps(1);
        // Replaces the running count of 9. The caption must be built from the plain text, or it
        // would collect both numbers.
        box.setCountDown(1);
        Steps(1);
        Assert.Equal("取消(1)", box.lblCancel!.Text);
        Steps(60);
        Assert.Equal("取消(0)", box.lblCancel.Text);
        // The box closes only after 0 has stood for its own second, and the caption then loses its
        // number.
        Steps(61);
        Assert.Equal((false, "取消"), (root.Active, box.lblCancel.Text));

        Button AddButton(string name)
        {
            var button = new Node(name, root);
            button.Add<Sprite>();
            return button.Add<Button>();
        }
    }

    [Fact]
    public void An_answer_of_ones_own_switches_its_toggle()
    {
        var root = new Node("answer", Root);
        root.Add<Sprite>();
        var toggle = root.Add<Toggle>();
        var field = root.AddInput("");
        var answer = root.Add<ToggleWithInputField>(a => (a.toggle, a.inputField) = (toggle, field));
        field.Value = "  ";
        // Spaces leave the toggle on but are no answer. A real answer is given without the spaces
        // around it.
        Assert.Equal((true, false), (toggle.Value, answer.HasAnswer));
        field.Value = " cats ";
        Assert.Equal((true, "cats"), (answer.HasAnswer, answer.Answer));
        toggle.Value = false;
        // The link works both ways: switching the toggle off clears the text, and clearing the
        // text switches it off.
        Assert.Equal("", field.Value);
        field.Value = "dogs";
        field.Value = "";
        Assert.False(toggle.Value);
    }

    [Fact]
    public void An_event_carousel_goes_round_its_pages_whichever_way_it_is_dragged()
    {
        var window = new Node("events", Root);
        var view = new Node("area", window).Add<Panel>().Node.Add<ScrollView>(v => v.Movement = Movement.Horizontal);
        var pictures = Enumerable.Range(0, 3).Select(_ => new Node("page", view.Node).Add<Picture>()).ToArray();
        var close = new Node("close", window);
        close.Add<Sprite>();
        var events = window.Add<EventScreen>(screen =>
        {
            (screen.m_ScrollView, screen.m_BtnClose) = (view, close.Add<Button>());
            (screen.m_GridLeft, screen.m_GridCenter, screen.m_GridRight) = (pictures[0], pictures[1], pictures[2]);
            screen.m_Grid = new Node("grid", window).Add<Grid>(grid => grid.CellWidth = 400);
            screen.m_BackgroundSprite = new Node("ground", window).Add<Sprite>();
            for (var i = 0; i < 3; i++)
                screen._listFileTexture.Add(new(new Texture(1, 1, new byte[4]), $"page {i}"));
        });
        events.SetActiveOpen(true);
        // The names are those of the left, centre and right picture. Page 0 starts in the centre,
        // and a drag of 210, just over half the cell width, brings page 2 there; the opposite drag
        // goes back to page 0.
        foreach (var (moved, links) in new[] { (210f, "page 1,page 2,page 0"), (-210f, "page 2,page 0,page 1") })
        {
            Steps(1);
            events.ScrollViewMove(moved);
            Steps(1);
            Assert.Equal(links, string.Join(',', pictures.Select(picture => picture.Node.Name)));
            events.ScrollViewMove(0);
        }
        // left alone, it slides on to the next page
        Steps(5 * 60 + 12);
        Assert.Equal("page 1", pictures[1].Node.Name);
    }
}
