using Games.Kit;

namespace Game14;

/// <summary>The portrait of the bride or the groom in an oval frame.</summary>
public static class Locket
{
    public const int FigureSize = 240;

    /// <summary>Puts the frame behind the figure, and a bow with two blossoms on its lower edge.</summary>
    public static void Frame(Character figure)
    {
        figure.Add(Acts.Rock());
        var frame = figure.AddProp("Locket", "locket", 0, 124, 250, shown: true);
        (frame.Height, frame.Node.SiblingIndex) = (300, 0);
        foreach (var (x, y) in new[] { (-46, -6), (46, -6) })
            figure.AddProp($"Bloom{x}", "bloom", x, y, 56, shown: true);
        figure.AddProp("Bow", "ribbon_bow", 0, -24, 76, shown: true);
    }
}
