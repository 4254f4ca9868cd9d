using System.Numerics;

namespace Engine;

/// <summary>
/// A look that texts share. Sizes are parts of the font size, so that a style fits small and large texts. Letters stand
/// so close that outlines and shadows overlap: they are solid, or the overlaps would show.
/// </summary>
/// <param name="Fill">Colours from top to bottom; one for a plain text.</param>
public sealed record TextStyle(
    FontWeight Weight,
    IReadOnlyList<Color> Fill,
    Color OutlineColor = default,
    float Outline = 0,
    Color ShadowColor = default,
    Vector2 Shadow = default
)
{
    /// <summary>Text of dialogs and lists.</summary>
    public static readonly TextStyle Plain = new(FontWeight.Medium, [Color.White]);

    /// <summary>Text on busy ground: names under icons, captions of buttons.</summary>
    public static readonly TextStyle Outlined = new(
        FontWeight.Bold,
        [Color.White],
        Color.FromHex("#2e1240"),
        0.07f,
        Color.FromHex("#1b0828"),
        new(0, -0.05f)
    );

    /// <summary>Text on pale bubbles.</summary>
    public static readonly TextStyle Ink = new(FontWeight.Bold, [Color.FromHex("#4a2410")]);

    /// <summary>Titles and amounts.</summary>
    public static readonly TextStyle Gold = new(
        FontWeight.Black,
        [Color.FromHex("#fff7c2"), Color.FromHex("#ffd54a"), Color.FromHex("#f09a12"), Color.FromHex("#ffe58a")],
        Color.FromHex("#5a1208"),
        0.08f,
        Color.FromHex("#32070a"),
        new(0, -0.06f)
    );

    /// <summary>The one great word of a screen.</summary>
    public static readonly TextStyle Title = Gold with
    {
        OutlineColor = Color.FromHex("#74110a"),
        Outline = 0.1f,
        ShadowColor = Color.FromHex("#430805"),
    };

    /// <summary>Amounts that must be read quickly: nearly white, with a warm edge.</summary>
    public static readonly TextStyle Amount = new(
        FontWeight.Black,
        [Color.White, Color.FromHex("#fff3b0"), Color.FromHex("#ffc93a")],
        Color.FromHex("#4a1006"),
        0.08f,
        Color.FromHex("#2b0803"),
        new(0, -0.045f)
    );
}
