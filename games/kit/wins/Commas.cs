using Engine;

namespace Games.Kit;

/// <summary>
/// The commas of an amount whose figures drop or fly off one by one. Each hangs on the figure before it, so the figures
/// keep their number and their pace.
/// </summary>
public static class Commas
{
    /// <summary>How much farther apart two figures stand with a comma between them, in steps of the row.</summary>
    private const float Gap = 0.3f;

    /// <summary>Where a figure stands, in steps from the middle of the row.</summary>
    public static float PlaceOf(int index, int length) =>
        index - (length - 1) / 2f + Gap * ((length - 1) / 3 / 2f - (length - 1 - index) / 3);

    /// <param name="behind">How many figures follow.</param>
    /// <param name="step">From one figure to the next.</param>
    public static void SetComma(this Sprite figure, int behind, float step)
    {
        var isShown = behind > 0 && behind % 3 == 0;
        var comma = figure.Node.Children.FirstOrDefault()?.Need<Sprite>();
        if (comma == null && isShown)
            comma = figure
                .Node.AddNode("Comma")
                .Add<Sprite>(sprite => (sprite.Atlas, sprite.SpriteName) = (figure.Atlas, "digit_comma"));
        // without pictures there is nothing to measure by
        if (comma == null || figure.Info is not { } picture)
            return;
        comma.Node.Active = isShown;
        comma.Node.LocalPosition = new(step * (1 + Gap) / 2, 0, 0);
        var scale = figure.Height / picture.Height;
        comma.SetSize((int)(comma.Info!.Width * scale), (int)(comma.Info.Height * scale));
    }
}
