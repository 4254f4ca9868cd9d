using System.Runtime.InteropServices;

namespace Tests;

/// <summary>
/// Folders for clients that download: they flush each of their many files, which takes long on a disk and no time in
/// memory, where there is such a place. All go with the test process, even if it is stopped halfway.
/// </summary>
internal static class MemoryFolder
{
    private static readonly string Room = Path.Combine(
        Directory.Exists("/dev/shm") ? "/dev/shm" : Path.GetTempPath(),
        Path.GetRandomFileName()
    );

    static MemoryFolder()
    {
        // to the runtime that is no exit, and up to half a gigabyte of memory would stay taken each time
        var stop = PosixSignalRegistration.Create(PosixSignal.SIGTERM, _ => Directory.Delete(Room, true));
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            stop.Dispose();
            Directory.Delete(Room, true);
        };
    }

    public static string Create() => Directory.CreateDirectory(Path.Combine(Room, Path.GetRandomFileName())).FullName;
}
