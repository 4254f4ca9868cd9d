namespace Baker.Art;

/// <summary>What every picture is drawn with.</summary>
internal sealed class Easel(Pantry pantry)
{
    public static string Version { get; } =
        Fingerprint.Of(Sources.Version("art"), Pantry.Version("@expo-google-fonts", "@iconify-json", "@lobehub"));

    public Icons Icons { get; } = new(pantry);

    public Actors Actors { get; } = new(pantry);

    public Lettering Lettering { get; } = new(pantry);
}
