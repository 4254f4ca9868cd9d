namespace Engine;

/// <summary>Takes what the player types.</summary>
public interface ITypist
{
    /// <summary>The caret on the canvas; the input method shows its candidates beside it.</summary>
    Rect Caret { get; }

    void Type(string text);

    void Compose(string text, int caret);

    /// <summary>A key that means something for the text, such as an arrow; false leaves it to everybody else.</summary>
    bool Take(Key key);
}

/// <summary>The system's clipboard where there is one.</summary>
public interface IClipboard
{
    string Text { get; set; }
}
