using System.Globalization;
using Engine;

/// <summary>Lets the player pick a colour: each child of the plate is a swatch, and its name the colour's key.</summary>
public class ChatColor : Component
{
    /// <param name="m_ColorCode">What puts a label's text into this colour.</param>
    public readonly record struct ColorData(Color m_Color, string m_ColorCode);

    /// <summary>This swatch is never drawn by lot.</summary>
    private const string NotByLot = "F";

    public Node m_AllColorParentTrans = null!;

    /// <summary>Three lines a colour (key, RGBA(...), code); without it the swatches show their own.</summary>
    public string m_ColorTXT = "";

    private readonly Dictionary<string, ColorData> m_AllColorData = [];

    public event Action<Color, string>? ChoiceColor;

    /// <summary>Closes the plate, whatever was clicked.</summary>
    public void OnColorClick(Node swatch)
    {
        if (m_AllColorData.TryGetValue(swatch.Name, out var data))
            ChoiceColor?.Invoke(data.m_Color, swatch.Name);
        Node.Active = false;
    }

    /// <summary>Any but the last one.</summary>
    public void SelectRandomColor()
    {
        var swatches = m_AllColorParentTrans.Children.SkipLast(1).Where(swatch => swatch.Name != NotByLot).ToList();
        if (swatches.Count > 0)
            OnColorClick(Maths.RandomOf(swatches));
    }

    public string GetColorCode(string key) =>
        m_AllColorData.TryGetValue(key, out var data)
            ? data.m_ColorCode
            : key switch
            {
                "L" => "[E1FF4B]",
                "Z" => "[FFFFFF]",
                "Y" => "[FFEB04]",
                _ => "[00FF6C]",
            };

    public static string GetColorCodeWithBracket(Color color) =>
        $"[{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}]";

    public void MakeAllColorData()
    {
        if (m_ColorTXT.Length > 0)
            ReadTable();
        else
            foreach (var swatch in m_AllColorParentTrans.Children)
                if (swatch.Get<Widget>() is { } widget)
                    m_AllColorData[swatch.Name] = new(widget.Color, GetColorCodeWithBracket(widget.Color));
    }

    protected override void OnStart()
    {
        if (m_AllColorData.Count == 0)
            MakeAllColorData();
        foreach (var swatch in m_AllColorParentTrans.Children)
            Touch.On(swatch).Click.Add(OnColorClick);
    }

    private void ReadTable()
    {
        foreach (var lines in m_ColorTXT.ReplaceLineEndings("\n").Split('\n').Chunk(3))
            if (lines.Length == 3 && ReadColor(lines[1]) is { } color)
                m_AllColorData[lines[0]] = new(color, lines[2]);
    }

    private static Color? ReadColor(string line)
    {
        var parts = line.Replace("RGBA(", "").Replace(")", "").Split(',');
        var values = new float[4];
        if (parts.Length != values.Length)
            return null;
        for (var i = 0; i < values.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out values[i]))
                return null;
        return new Color(values[0], values[1], values[2], values[3]);
    }

    private static int Byte(float part) => (int)MathF.Round(Math.Clamp(part, 0, 1) * 255);
}
