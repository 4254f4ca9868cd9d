namespace Desktop;

/// <summary>Bytes allocated a frame while a screen full of widgets and text is at rest.</summary>
internal static class IdleFigure
{
    private const int Frames = 300;

    public static double Measure()
    {
        var screen = new Rehearsal("gallery/Text");
        screen.Frames(120);
        var before = GC.GetAllocatedBytesForCurrentThread();
        screen.Frames(Frames);
        return (double)(GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
    }
}
