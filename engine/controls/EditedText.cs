using System.Globalization;

namespace Engine;

/// <summary>A line of text that is being edited: what the keys do to it, its caret and its selection.</summary>
public sealed class EditedText
{
    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    /// <summary>The other end of the selection; where the caret is when nothing is selected.</summary>
    public int Anchor { get; private set; }

    public int From => Math.Min(Caret, Anchor);

    public int To => Math.Max(Caret, Anchor);

    public string Selected => Text[From..To];

    public void Set(string text)
    {
        Text = text;
        Caret = Anchor = text.Length;
    }

    /// <summary>Puts a text in the place of the selection; what would make the whole too long is left out.</summary>
    public void Insert(string text, int maxLength)
    {
        var room = maxLength > 0 ? Math.Max(0, maxLength - (Text.Length - (To - From))) : int.MaxValue;
        if (text.Length > room)
            text = text[..Boundary(text, room)];
        var from = From;
        Text = Text[..from] + text + Text[To..];
        Caret = Anchor = from + text.Length;
    }

    /// <summary>Deletes the selection, or from the caret to a place.</summary>
    public void Delete(int to)
    {
        if (Caret == Anchor)
            Anchor = to;
        Insert("", 0);
    }

    public void MoveTo(int caret, bool select)
    {
        Caret = Boundary(Text, Math.Clamp(caret, 0, Text.Length));
        if (!select)
            Anchor = Caret;
    }

    public void Select(int from, int to) => (Anchor, Caret) = (from, to);

    /// <summary>Where a step from the caret leads. Letters of several characters are passed as one.</summary>
    public int Step(bool forward, bool word)
    {
        var to = Next(Caret, forward);
        // over the gap first, then to the word's end
        while (word && to > 0 && to < Text.Length && IsGap(forward ? to - 1 : to))
            to = Next(to, forward);
        while (word && to > 0 && to < Text.Length && !IsGap(forward ? to : to - 1))
            to = Next(to, forward);
        return to;
    }

    /// <summary>The word around a place.</summary>
    public (int From, int To) WordAt(int place)
    {
        var (from, to) = (place, place);
        while (from > 0 && !IsGap(from - 1))
            from--;
        while (to < Text.Length && !IsGap(to))
            to++;
        return (from, to);
    }

    private bool IsGap(int index) => char.IsWhiteSpace(Text[index]) || char.IsPunctuation(Text[index]);

    private int Next(int place, bool forward)
    {
        if (forward)
            return place < Text.Length ? place + StringInfo.GetNextTextElementLength(Text, place) : place;
        return place > 0 ? Boundary(Text, place - 1) : 0;
    }

    /// <summary>The last place up to this one that doesn't cut a letter apart.</summary>
    private static int Boundary(string text, int place)
    {
        var start = 0;
        while (start < place)
        {
            var next = start + StringInfo.GetNextTextElementLength(text, start);
            if (next > place)
                break;
            start = next;
        }
        return start;
    }
}
