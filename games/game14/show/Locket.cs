using Games.Kit;

namespace Game14;

/// <summary>The portrait of the bride or the groom in an oval frame.</summary>
public static class Locket
{
    public const int FigureSize = 210;

    /// <summary>Puts the frame behind the figure, and a garland over its lower edge.</summary>
    public static void Frame(Character figure)
    {
        figure.Add(Acts.Rock());
        var frame = figure.AddProp("Locket", "locket", 0, 96, 250, shown: true);
        (frame.Height, frame.Node.SiblingIndex) = (300, 0);
        foreach (var (x, y) in new[] { (0, 14), (-84, 26), (84, 26), (-46, 4), (46, 4) })
            figure.AddProp($"Bloom{x}", "bloom", x, y, 76, shown: true);
        figure.AddProp("Bow", "ribbon_bow", 0, -28, 96, shown: true);
    }
}
