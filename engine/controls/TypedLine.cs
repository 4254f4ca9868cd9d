using System.Numerics;

namespace Engine;

/// <summary>
/// Shows an edited text on a label: as much of it as fits around the caret, with caret, selection and what an input
/// method holds marked.
/// </summary>
internal sealed class TypedLine
{
    private const float CaretWidth = 2;
    private static readonly Color Marker = new(0.35f, 0.6f, 1, 0.45f);

    private readonly Label label;
    private readonly MeshWidget marks;
    private readonly Color textColor;

    /// <summary>Where each character begins, and the last one ends.</summary>
    private readonly List<float> edges = [0];
    private int firstShown;
    private int caret;

    public TypedLine(Label label)
    {
        this.label = label;
        textColor = label.Color;
        label.Encoded = false;
        marks = new Node("Marks", label.Node).Add<MeshWidget>(m => m.Depth = label.Depth);
    }

    /// <summary>The caret on the canvas.</summary>
    public Rect Caret
    {
        get
        {
            var place = label.Node.ToWorld(new(XOf(caret), label.LocalRect.MinY, 0));
            return new(place.X, place.Y, CaretWidth, label.Height);
        }
    }

    public void Show(string text, int caretPlace)
    {
        caret = caretPlace;
        Measure(text);
        var last = ScrollToCaret(text.Length);
        (label.Text, label.Color) = (text[firstShown..last], textColor);
    }

    public void ShowHint(string hint, Color color)
    {
        Show("", 0);
        (label.Text, label.Color) = (hint, color);
    }

    /// <param name="selection">From where to where; equal ends mark nothing.</param>
    /// <param name="composition">What the input method may still change.</param>
    public void Mark((int From, int To) selection, (int From, int To) composition, bool withCaret)
    {
        marks.Clear();
        var rect = label.LocalRect;
        if (selection.From != selection.To)
            Fill(XOf(selection.From), XOf(selection.To), rect.MinY, rect.MaxY, Marker);
        if (composition.From != composition.To)
            Fill(XOf(composition.From), XOf(composition.To), rect.MinY, rect.MinY + 2, textColor);
        if (withCaret)
            Fill(XOf(caret), XOf(caret) + CaretWidth, rect.MinY, rect.MaxY, textColor);
    }

    /// <summary>The place between two characters that is nearest to a point of the canvas.</summary>
    public int PlaceAt(Vector2 canvas)
    {
        var x = label.Node.ToLocal(new(canvas, 0)).X;
        return Enumerable.Range(0, edges.Count).MinBy(place => Math.Abs(XOf(place) - x));
    }

    private void Measure(string text)
    {
        var face = Fonts.Get(label.Weight);
        var end = 0f;
        edges.Clear();
        edges.Add(end);
        foreach (var letter in text.EnumerateRunes())
        {
            end += face.Advance(letter) * label.FontSize + label.SpacingX;
            // a letter of two characters has no place for the caret inside
            for (var i = 0; i < letter.Utf16SequenceLength; i++)
                edges.Add(end);
        }
    }

    /// <summary>Keeps the caret in sight and the line filled; gives the end of what shows.</summary>
    private int ScrollToCaret(int length)
    {
        float room = label.Width;
        firstShown = Math.Min(firstShown, caret);
        while (edges[caret] - edges[firstShown] > room)
            firstShown++;
        while (firstShown > 0 && edges[length] - edges[firstShown - 1] <= room)
            firstShown--;
        var last = length;
        while (edges[last] - edges[firstShown] > room)
            last--;
        return last;
    }

    /// <summary>Where a character begins, in the label's space.</summary>
    private float XOf(int place)
    {
        var rect = label.LocalRect;
        var width = Math.Min(rect.Width, edges[^1] - edges[firstShown]);
        var left = label.Align switch
        {
            Align.Left => rect.MinX,
            Align.Right => rect.MaxX - width,
            _ => rect.CenterX - width / 2,
        };
        return Math.Clamp(left + edges[place] - edges[firstShown], rect.MinX, rect.MaxX);
    }

    private void Fill(float left, float right, float bottom, float top, Color color)
    {
        var first = marks.Vertices.Count;
        marks.Vertices.AddRange([
            new(new Vector2(left, bottom), color),
            new(new Vector2(left, top), color),
            new(new Vector2(right, top), color),
            new(new Vector2(right, bottom), color),
        ]);
        marks.Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }
}
