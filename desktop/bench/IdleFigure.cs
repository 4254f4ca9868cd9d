namespace Desktop;

/// <summary>Bytes allocated a frame while the lobby is at rest.</summary>
internal static class IdleFigure
{
    private const int Frames = 300;

    public static double Measure()
    {
        using var screen = new Rehearsal("lobby");
        screen.Frames(120);
        var before = GC.GetAllocatedBytesForCurrentThread();
        screen.Frames(Frames);
        return (double)(GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
    }
}
