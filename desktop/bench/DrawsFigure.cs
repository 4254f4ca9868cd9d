using Engine;

namespace Desktop;

/// <summary>Draw calls of the busiest screen.</summary>
internal static class DrawsFigure
{
    public static double Measure() => Scenes.Names.Where(name => name.StartsWith("gallery/")).ToArray().Max(Count);

    private static int Count(string scene)
    {
        var screen = new Rehearsal(scene);
        screen.Frames(60);
        return screen.Painter.BatchCount;
    }
}
