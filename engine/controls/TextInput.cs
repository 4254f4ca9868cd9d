/*
 * Edits one line of text from the keyboard, the pointer, the clipboard and an input method. The
 * text, caret and selection live in an EditedText, and a TypedLine draws them on the label. Player
 * edits go through Edit, which redraws and then calls Changed if the text differs; mere caret
 * moves go through Move or Mark. Being selected makes the field the typist by way of the Select
 * signal, and losing the selection gives that up. Composed text is only displayed and stays out of
 * Value until it arrives through Type.
 */
namespace Engine;

/// <summary>A line that the player types into, with an input method where one is used.</summary>
public sealed class TextInput : Component, ITypist
{
    private const char Dot = '•';

    private readonly EditedText edited = new();
    private TypedLine? line;
    private string composition = "";
    private int compositionCaret;
    private string hint = "";
    private bool password;
    /// <summary>
    /// When the blinking last began anew; Redraw sets it, so the caret is visible right after an
    /// edit or a move.
    /// </summary>
    private double caretSince;
    private bool caretShown;

    public string Value
    {
        get => edited.Text;
        set
        {
            if (value == Value)
                return;
            SetWithoutNotice(value);
            Changed.Call(Value);
        }
    }

    /// <summary>Shows the text; what doesn't fit scrolls with the caret.</summary>
    public Label Label { get; set; } = null!;

    /// <summary>Shown in place of an empty text.</summary>
    public string Hint
    {
        get => hint;
        set
        {
            hint = value;
            Redraw();
        }
    }

    public Color HintColor { get; set; } = Color.White.WithAlpha(0.45f);

    /// <summary>In characters; 0 for no limit.</summary>
    public int MaxLength { get; set; }

    /// <summary>Shows dots, and keeps the text out of the clipboard.</summary>
    public bool Password
    {
        get => password;
        set
        {
            password = value;
            Redraw();
        }
    }

    /// <summary>Which characters are taken; none takes all.</summary>
    public Func<char, bool>? Validation { get; set; }

    public Signal<string> Changed { get; } = new();

    /// <summary>The player pressed Enter.</summary>
    public Signal<string> Submitted { get; } = new();

    public bool IsSelected => Input.Selected == Node;

    public Rect Caret => line?.Caret ?? default;

    public void SetWithoutNotice(string text)
    {
        EndComposition();
        edited.Set(Fitting(text));
        Redraw();
    }

    public void Select() => Input.Selected = Node;

    public void Deselect()
    {
        if (IsSelected)
            Input.Selected = null;
    }

    public void Type(string text)
    {
        EndComposition();
        // Insert replaces the selection and cuts what exceeds the limit: with MaxLength 5 and "bc"
        // selected in "abcd", there is room for three characters, so "wxyz" gives "awxyd".
        Edit(() => edited.Insert(Fitting(text), MaxLength));
    }

    public void Compose(string text, int caret)
    {
        // Composed text takes the selection's place, so the selection goes first. Delete ignores
        // its argument while something is selected.
        if (text != "" && edited.From != edited.To)
            Edit(() => edited.Delete(edited.Caret));
        (composition, compositionCaret) = (text, Math.Clamp(caret, 0, text.Length));
        Redraw();
    }

    /// <summary>
    /// Returns whether the field claims the key, even where the key itself changes nothing.
    /// </summary>
    public bool Take(Key key)
    {
        var (control, shift) = (Input.GetKey(Key.Control), Input.GetKey(Key.Shift));
        // these belong to the input method while it holds something
        if (composition != "")
            return key is not (Key.Shift or Key.Control or Key.Alt);
        switch (key)
        {
            // Without Shift an arrow only collapses a selection to its edge: with 2 to 5 selected,
            // Left leads to 2 and Right to 5.
            case Key.Left or Key.Right when edited.From != edited.To && !shift:
                Move(key == Key.Left ? edited.From : edited.To, false);
                break;
            case Key.Left or Key.Right:
                Move(edited.Step(key == Key.Right, control), shift);
                break;
            case Key.Home or Key.Up:
                Move(0, shift);
                break;
            case Key.End or Key.Down:
                Move(Value.Length, shift);
                break;
            case Key.Backspace or Key.Delete:
                // A selection is deleted as it is; otherwise the stretch from the caret to the
                // step's end goes, a whole word with Control.
                Edit(() => edited.Delete(edited.Step(key == Key.Delete, control)));
                break;
            case Key.Enter:
                Submitted.Call(Value);
                break;
            case Key.Escape:
                Deselect();
                break;
            case Key.Tab:
                SelectNeighbour(shift ? -1 : 1);
                break;
            // The shortcuts must stand before the range of letters below, which would otherwise
            // match them first.
            case Key.A when control:
                Mark(0, Value.Length);
                break;
            case Key.C or Key.X when control:
                Copy(key == Key.X);
                break;
            case Key.V when control:
                Type(Input.Clipboard.Text);
                break;
            // letters arrive as text
            case (>= Key.A and <= Key.D9) or Key.Space or Key.Minus or Key.Equals or Key.BackQuote:
                return !control;
            default:
                return false;
        }
        return true;
    }

    protected override void OnCreated()
    {
        // Label must be set by now. Until line exists Redraw does nothing, so Hint and Password
        // can be set earlier.
        line = new(Label);
        var touch = Touch.On(Node);
        touch.Select.Add(selected => OnSelect(selected.Selected));
        touch.Press.Add(press => OnPress(press.Down));
        touch.Drag.Add(_ => Move(line.PlaceAt(Input.Pointer), true));
        touch.DoubleClick.Add(_ => MarkWord());
        Redraw();
    }

    protected override void OnDisabled()
    {
        if (Input.Typist != this)
            return;
        Input.Selected = null;
        // Called directly, so that giving up the typist doesn't depend on the Select signal;
        // running twice does no harm.
        OnSelect(false);
    }

    protected override void OnUpdate()
    {
        // The caret shows for the first 0.55 of each second: at 2.3 seconds it is visible, at 2.7
        // hidden.
        var blinked = (Time.UnscaledNow - caretSince) % 1 < 0.55;
        if (caretShown != (IsSelected && blinked))
            DrawMarks(!caretShown);
    }

    private void OnSelect(bool selected)
    {
        // Cleared only while it is still this field, since another one may already have become the
        // typist.
        if (selected)
            Input.Typist = this;
        else if (Input.Typist == this)
            Input.Typist = null;
        EndComposition();
        // Moving the caret to where it stands drops the selection and redraws.
        Move(edited.Caret, false);
    }

    private void OnPress(bool down)
    {
        if (down)
            Move(line!.PlaceAt(Input.Pointer), Input.GetKey(Key.Shift));
    }

    private void MarkWord()
    {
        // A password is marked whole, so that the marks don't reveal where its words end.
        var (from, to) = Password ? (0, Value.Length) : edited.WordAt(edited.Caret);
        Mark(from, to);
    }

    private void Mark(int from, int to)
    {
        edited.Select(from, to);
        Redraw();
    }

    private void SelectNeighbour(int step)
    {
        var inputs = Stage.DrawnRoots.SelectMany(root => root.GetBelow<TextInput>()).ToList();
        // Adding the count keeps the index from going negative: of three fields, one step back
        // from index 0 gives 2, the last.
        inputs[(inputs.IndexOf(this) + step + inputs.Count) % inputs.Count].Select();
    }

    private void Copy(bool cut)
    {
        if (Password || edited.Selected == "")
            return;
        Input.Clipboard.Text = edited.Selected;
        if (cut)
            Edit(() => edited.Delete(edited.Caret));
    }

    private void Move(int to, bool select)
    {
        edited.MoveTo(to, select);
        Redraw();
    }

    private void Edit(Action change)
    {
        var old = Value;
        change();
        Redraw();
        if (Value != old)
            Changed.Call(Value);
    }

    private void EndComposition() => (composition, compositionCaret) = ("", 0);

    /// <summary>What of a text may stand here: one line, of the characters that are taken.</summary>
    private string Fitting(string text) =>
        string.Concat(text.Where(c => !char.IsControl(c) && (Validation?.Invoke(c) ?? true)));

    private void Redraw()
    {
        if (line == null)
            return;
        // The composition is spliced in at the caret for display only: "xy" composed at 2 in
        // "abcd" shows "abxycd", and with its own caret at 1 the caret is drawn at 3.
        var text = Value.Insert(edited.Caret, composition);
        if (text == "")
            line.ShowHint(Hint, HintColor);
        else
            line.Show(Password ? new string(Dot, text.Length) : text, edited.Caret + compositionCaret);
        caretSince = Time.UnscaledNow;
        DrawMarks(IsSelected);
    }

    private void DrawMarks(bool withCaret)
    {
        caretShown = withCaret;
        // The second range covers the composition and is empty while there is none.
        line!.Mark(
            IsSelected ? (edited.From, edited.To) : default,
            (edited.Caret, edited.Caret + composition.Length),
            withCaret
        );
    }
}
