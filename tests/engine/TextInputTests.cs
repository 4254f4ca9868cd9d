/*
 * Drives one text input with injected keys, text and clipboard contents, and checks its value, the
 * text its label shows and its caret. The test framework builds the class anew for every case, so
 * each begins on a fresh stage with an empty, selected input. Most tests go through Type, which
 * injects text and then runs frames, because the input takes it in only as frames pass. What the
 * input reports through Changed gathers in a list.
 */
using Engine;

namespace Tests.Engine;

public class TextInputTests
{
    private readonly TextInput input;
    private readonly List<string> changes = [];

    public TextInputTests()
    {
        Stage.Begin(new ManualClock());
        var node = Hand.Box("input", Scenes.Current, default, 400, 60);
        var label = new Node("Label", node).Add<Label>(l => (l.Width, l.Align) = (380, Align.Left));
        input = node.Add<TextInput>(i => i.Label = label);
        input.Changed.Add(changes.Add);
        // Typed text reaches only the selected input; the last test shows that it goes nowhere
        // after a click elsewhere.
        input.Select();
    }

    /// <summary>
    /// Each row has a name, the expected value and an edit made after "abc" was typed. For "into
    /// the middle", two steps left put the caret behind the a, so X gives "aXbc". The actions run
    /// only inside the test, once the constructor has set the stage.
    /// </summary>
    public static TheoryData<string, string, Action> Edits =>
        new()
        {
            { "typing", "abcd", () => Type("d") },
            { "backspace", "ab", () => Hand.Key(Key.Backspace) },
            {
                "into the middle",
                "aXbc",
                () => Do(() => Hand.Key(Key.Left), () => Hand.Key(Key.Left), () => Type("X"))
            },
            { "over the selection", "X", () => Do(() => Hand.Key(Key.A, control: true), () => Type("X")) },
            {
                "selecting with shift",
                "aX",
                () => Do(() => Hand.Key(Key.Left, shift: true), () => Hand.Key(Key.Left, shift: true), () => Type("X"))
            },
            { "delete at the start", "bc", () => Do(() => Hand.Key(Key.Home), () => Hand.Key(Key.Delete)) },
            {
                "cut and paste twice",
                "abcabc",
                () =>
                    Do(
                        () => Hand.Key(Key.A, control: true),
                        () => Hand.Key(Key.X, control: true),
                        () => Hand.Key(Key.V, control: true),
                        () => Hand.Key(Key.V, control: true)
                    )
            },
            {
                "a picture letter goes as a whole",
                "abc",
                () => Do(() => Type("👨‍👩‍👧"), () => Hand.Key(Key.Backspace))
            },
            { "line breaks stay out", "abcde", () => Type("d\ne") },
        };

    [Theory]
    [MemberData(nameof(Edits))]
    public void Keys_edit_the_text(string what, string expected, Action edit)
    {
        Type("abc");
        edit();
        Assert.True(expected == input.Value, $"{what}: {input.Value}");
    }

    [Fact]
    public void What_the_input_method_holds_is_shown_but_not_yet_the_value()
    {
        Type("你");
        Input.InjectComposition("ㄏㄠ", 2);
        Hand.Frames();
        Assert.Equal(("你", "你ㄏㄠ"), (input.Value, input.Label.Text));
        // While a composition is open, Backspace belongs to the input method, so the finished
        // letter must stay.
        Hand.Key(Key.Backspace);
        Assert.Equal("你", input.Value);

        Input.InjectComposition("", 0);
        Input.InjectText("好");
        Hand.Frames();
        Assert.Equal(("你好", "你好"), (input.Value, input.Label.Text));
        // Only finished text counts as a change: neither the composition nor the Backspace has
        // told one.
        Assert.Equal(["你", "你好"], changes);
    }

    [Fact]
    public void A_limit_a_filter_and_a_password_hold_for_pasted_text_too()
    {
        input.MaxLength = 4;
        input.Validation = char.IsDigit;
        input.Password = true;
        Input.Clipboard.Text = "12a345";
        Hand.Key(Key.V, control: true);
        // The filter comes before the limit: "12a345" loses its a, and "12345" is cut to four. The
        // other way round, "12a3" would leave only "123".
        Assert.Equal(("1234", "••••"), (input.Value, input.Label.Text));
        Hand.Key(Key.A, control: true);
        Hand.Key(Key.C, control: true);
        // Copying from a password must leave the clipboard alone, so it still holds the unfiltered
        // text from before.
        Assert.Equal("12a345", Input.Clipboard.Text);
    }

    [Fact]
    public void The_caret_stands_behind_what_was_typed_a_space_included()
    {
        Type("小虎 hello there");
        var end = input.Caret.X;
        Assert.Equal(input.Label.LocalRect.MinX + input.Label.PrintedSize.X, end, 1f);
        Type(" ");
        Assert.True(input.Caret.X > end + 2);
    }

    [Fact]
    public void A_line_too_long_scrolls_with_the_caret()
    {
        Type(string.Concat(Enumerable.Range(0, 60).Select(i => (char)('a' + i % 26))));
        // The last letter is number 59, and 59 % 26 is 7, an h.
        Assert.EndsWith("h", input.Label.Text);
        Assert.True(input.Label.Text.Length < 60);
        Hand.Key(Key.Home);
        Assert.StartsWith("abc", input.Label.Text);
    }

    [Fact]
    public void A_long_text_is_measured_once_for_each_key()
    {
        Type(new string('a', 1000));
        // The bytes allocated stand for the work done: measuring anew for each of the 1000 letters
        // would go far over the bound.
        var garbage = Garbage.Of(() => Hand.Key(Key.Left));
        Assert.True(garbage < 100_000, $"{garbage:N0} bytes");
    }

    [Fact]
    public void Keys_belong_to_the_text_while_it_is_selected_and_to_the_game_after_that()
    {
        var submitted = "";
        input.Submitted.Add(text => submitted = text);
        Input.InjectKey(Key.H, true);
        Input.InjectKey(Key.H, false);
        Input.InjectText("h");
        Hand.Frames();
        // The selected input keeps the key, so the game must not see it.
        Assert.False(Input.GetKeyDown(Key.H));
        Hand.Key(Key.Enter);
        Assert.Equal("h", submitted);

        Hand.Click(new(600, 300));
        Assert.Null(Input.Typist);
        Hand.Key(Key.H);
        Assert.True(Input.GetKeyDown(Key.H));
        Type("x");
        Assert.Equal("h", input.Value);
    }

    private static void Type(string text)
    {
        Input.InjectText(text);
        Hand.Frames();
    }

    private static void Do(params Action[] steps)
    {
        foreach (var step in steps)
            step();
    }
}
