using System.Text.Json.Nodes;
using SkiaSharp;

namespace Baker.Art;

/// <summary>What every picture is drawn with.</summary>
internal sealed class Easel
{
    private readonly Icons icons;
    private readonly Actors actors;
    private readonly Figures? figures;

    public Easel(Pantry pantry) => (icons, actors, Lettering) = (new(pantry), new(pantry), new(pantry));

    private Easel(Easel plain, JsonObject theme) =>
        (icons, actors, Lettering, figures) = (plain.icons, plain.actors, plain.Lettering, new(theme, this));

    public static string Version { get; } =
        Fingerprint.Of(Sources.Version("art"), Pantry.Version("@expo-google-fonts", "@iconify-json", "@lobehub"));

    public Lettering Lettering { get; }

    public Figures Figures => figures ?? throw new BakeException("Only a game's theme has figures of its own.");

    /// <summary>The same, with the figures that a theme has drawn.</summary>
    public Easel For(JsonObject theme) => new(this, theme);

    /// <returns>0 for an icon that does not act, or can't do so now.</returns>
    public int CountFrames(string icon) => Figures.IsOne(icon) ? Figures.CountFrames(icon) : actors.Count(icon);

    /// <param name="frame">Of its act, if it has one.</param>
    /// <param name="sturdy">A silhouette's thin lines are drawn wider.</param>
    public SKImage Draw(string icon, int pixels, int? frame, bool sturdy) =>
        Figures.IsOne(icon) ? Figures.Draw(icon, pixels, frame)
        : frame is { } moment && actors.Frame(icon, moment) is { } pose ? pose
        : icons.Draw(icon, pixels, sturdy);

    /// <summary>What can be seen of a sturdy icon, or of all its act.</summary>
    public Extent Measure(string icon, int? frame) =>
        Figures.IsOne(icon) ? Figures.Measure(icon)
        : frame != null && actors.Count(icon) > 0 ? actors.Measure(icon)
        : icons.Measure(icon);
}
