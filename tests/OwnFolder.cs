using System.Runtime.CompilerServices;
using Engine;

namespace Tests;

/// <summary>
/// Each test process begins like a fresh installation: it neither reads nor changes what the user's own program or another
/// test run has stored.
/// </summary>
internal static class OwnFolder
{
    [ModuleInitializer]
    internal static void Start()
    {
        Device.DataFolder = Directory.CreateTempSubdirectory("casino-tests").FullName;
        var folder = Device.DataFolder;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
    }
}
