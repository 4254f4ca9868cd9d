/*
 * Drives the message boxes by pressing their buttons and reads back what the player would see. The
 * helper Show records its text in answers when the box is confirmed, so the list tells which boxes
 * were answered and in what order. Notices stack up: the newest is on top, and closing it brings
 * back the one below.
 */
using Engine;

namespace Tests.Client;

public class MessageBoxTests : TestStage
{
    private readonly List<string> answers = [];
    private readonly Node boxes;

    public MessageBoxTests()
    {
        var box = UIMsgBox.Build(Root);
        box.Initialize();
        boxes = box.Node;
    }

    private string Shown => UIMsgBox.IsShow ? Message.Text : "";

    private Label Message => boxes.Find("Message/Window")!.GetBelow<Label>(true).MaxBy(label => label.Height)!;

    [Fact]
    public void A_new_notice_covers_the_old_one_and_gives_it_back()
    {
        var a = Show("A");
        Assert.Equal(a + 1, Show("B"));
        Press("確定");
        Assert.Equal("A", Shown);
        Press("確定");
        Assert.Equal(("", false), (Shown, UIMsgBox.HasNext));
        Assert.Equal(["B", "A"], answers);
    }

    [Fact]
    public void Errors_take_over_until_the_last_is_closed()
    {
        Show("notice");
        Show("E1", EMessageType.ERROR);
        var second = Show("E2", EMessageType.ERROR);
        // While an error is open a notice is refused. The tuple is evaluated from left to right,
        // so Shown is read after the refused call.
        Assert.Equal((MsgBox.ADD_MESSAGE_FAIL, "E2"), (Show("refused"), Shown));
        UIMsgBox.RemoveMessage(second);
        Assert.Equal((MsgBox.ADD_MESSAGE_FAIL, "E1"), (Show("refused"), Shown));
        Press("確定");
        Assert.Equal("", Shown);
        // The refused calls used up no number, so this one follows directly on E2. E1 alone was
        // confirmed: E2 was removed and the first notice dropped without an answer.
        Assert.Equal(second + 1, Show("welcome again"));
        Assert.Equal(["E1"], answers);
    }

    [Fact]
    public void An_answer_may_ask_the_next_question()
    {
        UIMsgBox.Show(EMessageType.NORMAL, "first", _ => Show("second"));
        Press("確定");
        Assert.Equal("second", Shown);
        // The box has to close although its answer throws, so that the one below shows again.
        UIMsgBox.Show(EMessageType.NORMAL, "broken", _ => throw new InvalidOperationException("expected by this test"));
        Press("確定");
        Assert.Equal("second", Shown);
    }

    [Fact]
    public void A_countdown_shows_the_time_and_ends_in_an_answer_that_may_show_a_box()
    {
        UIMsgBox.g_eExtraSetting.duration = TimeSpan.FromSeconds(90);
        UIMsgBox.Show(EMessageType.NORMAL, "%s left", _ => Show("time is up"), buttons: MsgBoxType.MsgBoxType_DURATION);
        Steps(60);
        Assert.Equal("1:29 left", Message.Text);
        Show("covers it");
        // 100 seconds are more than the 89 left, yet the covered box may not push itself forward.
        Steps(60 * 100);
        Assert.Equal("covers it", Shown);
        Press("確定");
        Steps(60 * 91);
        Assert.Equal("time is up", Shown);
        Press("確定");
        Assert.False(UIMsgBox.HasNext);
    }

    [Fact]
    public void Downloads_are_asked_for_in_a_box_of_their_own()
    {
        UIMsgBox.Show(EMessageType.Download, "3 MB", _ => answers.Add("yes"), _ => answers.Add("no"));
        Assert.False(UIMsgBox.IsShow);
        Assert.Contains(boxes.GetBelow<Label>(), label => label.Text == "Download size: 3 MB");
        Press("取消");
        Assert.Equal(["no"], answers);
    }

    private int Show(string text, EMessageType type = EMessageType.NORMAL) =>
        UIMsgBox.Show(type, text, _ => answers.Add(text));

    private void Press(string caption)
    {
        var button = boxes.GetBelow<Button>().First(known => known.Node.GetBelow<Label>().Any(l => l.Text == caption));
        button.Click.Call();
    }
}
