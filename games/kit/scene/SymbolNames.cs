namespace Games.Kit;

/// <summary>How a game's atlas calls its symbols.</summary>
public static class SymbolNames
{
    private const int Most = 200;

    // reels ask for them in every frame
    private static readonly string[] Names = [.. Enumerable.Range(0, Most).Select(icon => $"symbol_{icon:00}")];
    private static readonly string[] BlurredNames = [.. Names.Select(name => name + "_blur")];
    private static readonly string[] PictureNames = [.. Names.Select(name => name + "_icon")];

    private static readonly string[] PlateNames = [.. Names.Select(name => name + "_plate")];

    public static string Of(int icon) => Names[icon];

    /// <summary>While its reel runs.</summary>
    public static string Blurred(int icon) => BlurredNames[icon];

    /// <summary>Without its plate.</summary>
    public static string Picture(int icon) => PictureNames[icon];

    /// <summary>Without its picture; not every symbol has one.</summary>
    public static string Plate(int icon) => PlateNames[icon];
}
