using Engine;

namespace Desktop;

/// <summary>Draw calls of the busiest screen.</summary>
internal static class DrawsFigure
{
    public static double Measure() => Scenes.Names.Append("lobby").ToArray().Max(Count);

    private static int Count(string scene)
    {
        using var screen = new Rehearsal(scene);
        screen.Frames(60);
        return screen.Painter.BatchCount;
    }
}
