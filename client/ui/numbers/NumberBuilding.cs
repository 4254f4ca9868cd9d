using Engine;

/// <summary>Hangs a number made of sprites below a node.</summary>
public static class NumberBuilding
{
    /// <summary>Parts of a digit's width: the letters' rims overlap a little, and signs stand closer.</summary>
    private const float DigitStep = 0.82f;
    private const float SignStep = 0.58f;

    private const string Signs = ",.:-";

    /// <param name="x">Its middle, or the end that the alignment names.</param>
    /// <param name="height">Of the letters; their distances follow.</param>
    /// <param name="prefix">The sprites' names without their character; see <see cref="AbstractSpriteNumber"/>.</param>
    public static AbstractSpriteNumber AddNumber(
        this Node parent,
        string text,
        float x = 0,
        float y = 0,
        int height = 64,
        Align align = Align.Center,
        string atlas = "ui",
        string prefix = "digit_"
    )
    {
        var letters = Atlas.Find(atlas);
        var digit = letters?.Get(prefix + "0");
        var (width, scale) = digit == null ? (height, 1) : (digit.Width, height / digit.Height);
        // the row itself is aligned by the middles of its outer letters
        var edge =
            align == Align.Left ? width * scale / 2
            : align == Align.Right ? -width * scale / 2
            : 0;
        var node = parent.AddNode("Number", x + edge, y);
        node.LocalScale = new(scale, scale, 1);
        node.Add<Sprite>();
        var number = node.Add<CSpriteNumberWithSpecialChar>(n =>
        {
            (n.m_Atlas, n.m_sPreName, n.m_textAlign) = (letters, prefix, align);
            n.m_fNumberOffset = width * DigitStep;
            foreach (var sign in Signs)
                Space(sign, width * SignStep);
            if (letters?.Get(prefix + "percent") is { } percent)
                Space('%', (width + percent.Width) / 2 * DigitStep);

            void Space(char sign, float step) =>
                n.m_arrspecialCharSetting.Add(
                    new()
                    {
                        g_cTargetChar = sign,
                        g_fLeftOffset = step,
                        g_fRightOffset = step,
                    }
                );
        });
        number.SetNumber(text);
        return number;
    }
}
