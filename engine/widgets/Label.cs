using System.Numerics;

namespace Engine;

public enum Align
{
    /// <summary>To the side on which the pivot lies.</summary>
    Automatic,
    Left,
    Center,
    Right,
}

/// <summary>What happens to a text that is larger than its label.</summary>
public enum Overflow
{
    /// <summary>The text gets smaller until it fits.</summary>
    Shrink,

    /// <summary>What doesn't fit is left out.</summary>
    Clamp,

    /// <summary>The label takes the text's size.</summary>
    ResizeFreely,

    /// <summary>The label keeps its width and takes the text's height.</summary>
    ResizeHeight,
}

/// <summary>Draws a text. With a pivot at the top or the bottom it starts there, else it stands in the middle.</summary>
public sealed class Label : Widget
{
    private const int SmallestSize = 6;

    /// <summary>From the top of one line to the next, in parts of the font size.</summary>
    private const float LineStep = 1.25f;

    /// <summary>How far a letter's box reaches below the baseline.</summary>
    private const float Descent = 0.12f;
    private const float RaisedSize = 0.6f;
    private const float RaisedBy = 0.4f;

    private readonly List<Letter> letters = [];
    private readonly List<float> advances = [];
    private readonly List<TextLines.Line> lines = [];
    private readonly LabelInk ink = new();
    private string text = "";
    private TextStyle style = TextStyle.Plain;
    private FontWeight? weight;
    private IReadOnlyList<Color>? fill;
    private Color? outlineColor;
    private float? outline;
    private Color? shadowColor;
    private Vector2? shadow;
    private float printedFontSize;
    private Vector2 printedSize;
    private bool stale = true;
    private bool measuring;
    private int fontsVersion;

    public string Text
    {
        get => text;
        set
        {
            value ??= "";
            if (text == value)
                return;
            text = value;
            Changed();
        }
    }

    /// <summary>Height of a Chinese letter in units of the canvas.</summary>
    public int FontSize
    {
        get;
        set => Change(ref field, value);
    } = 24;

    public Align Align
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Added between letters.</summary>
    public int SpacingX
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Added between lines.</summary>
    public int SpacingY
    {
        get;
        set => Change(ref field, value);
    }

    public Overflow Overflow
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>0 for as many as fit. 1 keeps the text unbroken with <see cref="Overflow.Shrink"/> only.</summary>
    public int MaxLines
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Whether [RRGGBB]..[-], [b]..[/b] and [sup]..[/sup] are codes; off for what players typed.</summary>
    public bool Encoded
    {
        get;
        set => Change(ref field, value);
    } = true;

    /// <summary>Letters made of sprites in place of a font.</summary>
    public BitmapFont? Font
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Takes over a look as a whole; what is set afterwards replaces that part of it.</summary>
    public TextStyle Style
    {
        get => style;
        set
        {
            style = value;
            (weight, fill, outlineColor, outline, shadowColor, shadow) = (null, null, null, null, null, null);
            Changed();
        }
    }

    public FontWeight Weight
    {
        get => weight ?? style.Weight;
        set => Change(ref weight, value);
    }

    /// <summary>The colours of the letters from top to bottom; the widget's own colour tints them.</summary>
    public IReadOnlyList<Color> Fill
    {
        get => fill ?? style.Fill;
        set => Change(ref fill, value);
    }

    public Color OutlineColor
    {
        get => outlineColor ?? style.OutlineColor;
        set => Change(ref outlineColor, value);
    }

    /// <summary>How far the outline reaches beyond the letters, in units of the canvas.</summary>
    public float Outline
    {
        get => outline ?? style.Outline * FontSize;
        set => Change(ref outline, value);
    }

    public Color ShadowColor
    {
        get => shadowColor ?? style.ShadowColor;
        set => Change(ref shadowColor, value);
    }

    /// <summary>How far the shadow lies off, in units of the canvas; y up.</summary>
    public Vector2 Shadow
    {
        get => shadow ?? style.Shadow * FontSize;
        set => Change(ref shadow, value);
    }

    /// <summary>The text's own size, right as soon as the text is set.</summary>
    public Vector2 PrintedSize
    {
        get
        {
            Measure();
            return printedSize;
        }
    }

    /// <summary>The font size that is drawn: smaller than asked for where the text had to shrink.</summary>
    public float PrintedFontSize
    {
        get
        {
            Measure();
            return printedFontSize;
        }
    }

    /// <summary>Outline and shadow lie outside the letters' own boxes.</summary>
    protected internal override Rect PaintedArea => LocalRect.Inset(-FontSize, -FontSize, -FontSize, -FontSize);

    protected override void OnResized()
    {
        if (!measuring)
            stale = true;
    }

    protected override void Paint(Painter painter)
    {
        Measure();
        var scale = painter.SettleText();
        if (ink.Scale != scale)
            Set(scale);
        ink.Paint(painter);
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changed();
    }

    private void Changed()
    {
        stale = true;
        if (Overflow is Overflow.ResizeFreely or Overflow.ResizeHeight)
            Measure();
    }

    private void Measure()
    {
        if (!stale && fontsVersion == Fonts.Version)
            return;
        (stale, fontsVersion) = (false, Fonts.Version);
        TextCodes.Parse(text, Encoded, letters);
        printedFontSize = FontSize;
        BreakLines();
        while (Overflow == Overflow.Shrink && printedFontSize > SmallestSize && !Fits())
        {
            printedFontSize--;
            BreakLines();
        }
        if (Overflow is Overflow.Shrink or Overflow.Clamp)
            while (lines.Count > 1 && (MaxLines > 0 && lines.Count > MaxLines || !FitsHeight()))
                lines.RemoveAt(lines.Count - 1);
        var widest = 0f;
        foreach (var line in lines)
            widest = Math.Max(widest, line.Width);
        printedSize = new(widest, TextHeight);
        measuring = true;
        if (Overflow == Overflow.ResizeFreely)
            SetSize((int)MathF.Ceiling(widest), (int)MathF.Ceiling(TextHeight));
        else if (Overflow == Overflow.ResizeHeight)
            SetSize(Width, (int)MathF.Ceiling(TextHeight));
        measuring = false;
        ink.Scale = 0;
    }

    private float TextHeight =>
        lines.Count == 0 ? 0 : printedFontSize + (lines.Count - 1) * (printedFontSize * LineStep + SpacingY);

    private bool FitsHeight() => TextHeight <= Height + 0.01f;

    private bool Fits()
    {
        if (!FitsHeight() || MaxLines > 0 && lines.Count > MaxLines)
            return false;
        foreach (var line in lines)
            if (line.Width > Width + 0.01f)
                return false;
        return true;
    }

    private void BreakLines()
    {
        advances.Clear();
        foreach (var letter in letters)
            advances.Add(Advance(letter));
        var free = Overflow == Overflow.ResizeFreely || Overflow == Overflow.Shrink && MaxLines == 1;
        // a word in two pieces is no reason to stay large: a great sum would stand in two lines
        var tears = Overflow != Overflow.Shrink || printedFontSize <= SmallestSize;
        TextLines.Break(letters, advances, free ? float.MaxValue : Width, lines, tears);
    }

    private float Advance(Letter letter)
    {
        var size = letter.Raised ? printedFontSize * RaisedSize : printedFontSize;
        if (Font == null)
            return Face(letter).Advance(letter.Rune) * size + SpacingX;
        return Font.Get((char)letter.Rune.Value) is { } sprite
            ? sprite.Width * size / Font.Height + SpacingX
            : size / 3;
    }

    private Typeface Face(Letter letter) => Fonts.Get(letter.Bold ? FontWeight.Black : Weight);

    /// <summary>Works out what to draw for this many pixels to a unit.</summary>
    private void Set(float scale)
    {
        ink.Begin(scale);
        var rect = LocalRect;
        var pivot = Pivot.Share();
        var side = Align switch
        {
            Align.Left => 0,
            Align.Center => 0.5f,
            Align.Right => 1,
            _ => pivot.X,
        };
        var baseline = rect.Y + (rect.Height - TextHeight) * pivot.Y + TextHeight - printedFontSize * (1 - Descent);
        var shrunk = printedFontSize / FontSize;
        ink.SetLook(Fill, OutlineColor, Outline * shrunk, ShadowColor, Shadow * shrunk);
        foreach (var line in lines)
        {
            var x = rect.X + (rect.Width - line.Width) * side;
            for (var i = line.Start; i < line.End; i++)
            {
                var letter = letters[i];
                var size = letter.Raised ? printedFontSize * RaisedSize : printedFontSize;
                var y = letter.Raised ? baseline + printedFontSize * RaisedBy : baseline;
                if (Font == null)
                    ink.Add(Face(letter), letter.Rune, new(x, y), size, letter.Color);
                else if (Font.Get((char)letter.Rune.Value) is { } sprite)
                {
                    var unit = size / Font.Height;
                    var lift = Font.LiftOf((char)letter.Rune.Value) * unit;
                    ink.Add(sprite, new(x, y - size * Descent + lift), unit, letter.Color);
                }
                if (letter.Struck)
                    ink.Strike(new(x, y + size * 0.32f, advances[i], size * 0.06f), letter.Color);
                x += advances[i];
            }
            baseline -= printedFontSize * LineStep + SpacingY;
        }
        ink.End();
    }
}
