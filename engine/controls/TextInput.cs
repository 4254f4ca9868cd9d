using System.Numerics;

namespace Engine;

/// <summary>A line that the player types into, with an input method where one is used.</summary>
public sealed class TextInput : Component, ITypist
{
    private const string Dot = "•";
    private readonly EditedText edited = new();
    private readonly List<float> edges = [];
    private readonly Label ruler = new Node("Ruler").Add<Label>(label =>
        (label.Encoded, label.Overflow) = (false, Overflow.ResizeFreely)
    );
    private MeshWidget marks = null!;
    private string composition = "";
    private int compositionCaret;
    private int firstShown;
    private Color textColor;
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

    public Label Label { get; set; } = null!;

    /// <summary>Shown in place of an empty text.</summary>
    public string Hint { get; set; } = "";

    public Color HintColor { get; set; } = Color.White.WithAlpha(0.45f);

    public Color SelectionColor { get; set; } = new(0.35f, 0.6f, 1, 0.45f);

    /// <summary>In characters; 0 for no limit.</summary>
    public int MaxLength { get; set; }

    /// <summary>Shows dots, and keeps the text out of the clipboard.</summary>
    public bool Password { get; set; }

    /// <summary>Which characters are taken; none takes all.</summary>
    public Func<char, bool>? Validation { get; set; }

    public Signal<string> Changed { get; } = new();

    /// <summary>The player pressed Enter.</summary>
    public Signal<string> Submitted { get; } = new();

    public bool IsSelected => Input.Selected == Node;

    public Rect Caret
    {
        get
        {
            var place = Label.Node.ToWorld(new(XOf(CaretShown), Label.LocalRect.MinY, 0));
            return new(place.X, place.Y, 2, Label.Height);
        }
    }

    /// <summary>The text with what the input method holds, as it is shown.</summary>
    private string Shown
    {
        get
        {
            var text = Value.Insert(edited.Caret, composition);
            return Password ? string.Concat(Enumerable.Repeat(Dot, text.Length)) : text;
        }
    }

    private int CaretShown => edited.Caret + compositionCaret;

    public void SetWithoutNotice(string text)
    {
        edited.Set(Fitting(text ?? ""));
        EndComposition();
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
        Edit(() => edited.Insert(Fitting(text), MaxLength));
    }

    public void Compose(string text, int caret)
    {
        if (text != "" && edited.From != edited.To)
            Edit(() => edited.Delete(edited.Caret));
        (composition, compositionCaret) = (text, Math.Clamp(caret, 0, text.Length));
        Redraw();
    }

    public bool Take(Key key)
    {
        var (control, shift) = (Input.GetKey(Key.Control), Input.GetKey(Key.Shift));
        // these belong to the input method while it holds something
        if (composition != "")
            return key is not (Key.Shift or Key.Control or Key.Alt);
        switch (key)
        {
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
            case Key.A when control:
                edited.Select(0, Value.Length);
                Redraw();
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
        textColor = Label.Color;
        Label.Encoded = false;
        var touch = Touch.On(Node);
        touch.Select.Add(selected => OnSelect(selected.Selected));
        touch.Press.Add(press => OnPress(press.Down));
        touch.Drag.Add(_ => Move(PlaceAt(Input.Pointer), true));
        touch.DoubleClick.Add(_ => SelectWord());
        marks = new Node("Marks", Label.Node).Add<MeshWidget>(m => m.Depth = Label.Depth + 1);
        Redraw();
    }

    protected override void OnDisabled()
    {
        Deselect();
        OnSelect(false);
    }

    protected override void OnUpdate()
    {
        var shown = IsSelected && (Time.UnscaledNow - caretSince) % 1.0 < 0.55;
        if (shown != caretShown)
            DrawMarks(shown);
    }

    private void OnSelect(bool selected)
    {
        if (selected)
            Input.Typist = this;
        else if (Input.Typist == this)
            Input.Typist = null;
        EndComposition();
        if (!selected)
            edited.MoveTo(edited.Caret, false);
        Redraw();
    }

    private void OnPress(bool down)
    {
        if (down)
            Move(PlaceAt(Input.Pointer), Input.GetKey(Key.Shift));
    }

    private void SelectWord()
    {
        var (from, to) = Password ? (0, Value.Length) : edited.WordAt(edited.Caret);
        edited.Select(from, to);
        Redraw();
    }

    private void SelectNeighbour(int step)
    {
        var inputs = Stage.DrawnRoots.SelectMany(root => root.GetBelow<TextInput>()).ToList();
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
        if (marks == null)
            return;
        var text = Shown;
        if (text == "")
        {
            edges.Clear();
            edges.Add(0);
            (firstShown, Label.Text, Label.Color) = (0, Hint, HintColor);
        }
        else
        {
            Measure(text);
            var last = ScrollToCaret(text.Length);
            (Label.Text, Label.Color) = (text[firstShown..last], textColor);
        }
        caretSince = Time.UnscaledNow;
        DrawMarks(IsSelected);
    }

    private void Measure(string text)
    {
        ruler.Style = Label.Style;
        (ruler.FontSize, ruler.Weight, ruler.SpacingX) = (Label.FontSize, Label.Weight, Label.SpacingX);
        edges.Clear();
        for (var i = 0; i <= text.Length; i++)
        {
            ruler.Text = text[..i];
            edges.Add(i == 0 ? 0 : ruler.PrintedSize.X);
        }
    }

    /// <summary>Keeps the caret in sight and the line filled; gives the end of what shows.</summary>
    private int ScrollToCaret(int length)
    {
        float room = Label.Width;
        firstShown = Math.Min(firstShown, CaretShown);
        while (edges[CaretShown] - edges[firstShown] > room)
            firstShown++;
        while (firstShown > 0 && edges[length] - edges[firstShown - 1] <= room)
            firstShown--;
        var last = length;
        while (edges[last] - edges[firstShown] > room)
            last--;
        return last;
    }

    private void DrawMarks(bool withCaret)
    {
        caretShown = withCaret;
        marks.Clear();
        var rect = Label.LocalRect;
        if (IsSelected && edited.From != edited.To)
            Mark(XOf(edited.From), XOf(edited.To), rect.MinY, rect.MaxY, SelectionColor);
        if (composition != "")
            Mark(XOf(edited.Caret), XOf(edited.Caret + composition.Length), rect.MinY, rect.MinY + 2, textColor);
        if (withCaret)
            Mark(XOf(CaretShown), XOf(CaretShown) + 2, rect.MinY, rect.MaxY, textColor);
    }

    private void Mark(float from, float to, float bottom, float top, Color color)
    {
        var first = marks.Vertices.Count;
        marks.Vertices.AddRange([
            new(new Vector2(from, bottom), color),
            new(new Vector2(from, top), color),
            new(new Vector2(to, top), color),
            new(new Vector2(to, bottom), color),
        ]);
        marks.Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    /// <summary>Where the text's edge before a character lies, in the label's space.</summary>
    private float XOf(int place)
    {
        var rect = Label.LocalRect;
        var width = Math.Min(rect.Width, edges[^1] - edges[firstShown]);
        var left = Label.Align switch
        {
            Align.Left => rect.MinX,
            Align.Right => rect.MaxX - width,
            _ => rect.CenterX - width / 2,
        };
        return Math.Clamp(left + edges[Math.Min(place, edges.Count - 1)] - edges[firstShown], rect.MinX, rect.MaxX);
    }

    /// <summary>The place between two characters that is nearest to a point of the canvas.</summary>
    private int PlaceAt(Vector2 canvas)
    {
        var x = Label.Node.ToLocal(new(canvas, 0)).X;
        return Enumerable.Range(0, Value.Length + 1).MinBy(place => Math.Abs(XOf(place) - x));
    }
}
