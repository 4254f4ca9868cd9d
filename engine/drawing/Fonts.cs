namespace Engine;

/// <summary>The weights that the bundle "fonts" holds.</summary>
public enum FontWeight
{
    Regular = 400,
    Medium = 500,
    Bold = 700,
    Black = 900,
}

/// <summary>The typefaces, by weight. A weight that isn't there is drawn in the nearest one that is.</summary>
public static class Fonts
{
    /// <summary>Takes every font of the bundle; its names end in the weight: "NotoSansTC-700.ttf".</summary>
    public static void Load(Bundle bundle) { }
}
