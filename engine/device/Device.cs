using System.Diagnostics;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The machine that the program runs on, and the few things that it does for the program.</summary>
public static class Device
{
    private static string? dataFolder;
    private static string? deviceId;

    /// <summary>Where the player's files live. Set it before anything is read; the default is the user's own data folder.</summary>
    public static string DataFolder
    {
        get =>
            dataFolder ??= Path.Combine(
                Environment.GetFolderPath(
                    Environment.SpecialFolder.LocalApplicationData,
                    Environment.SpecialFolderOption.DoNotVerify
                ),
                "casino"
            );
        set => (dataFolder, deviceId) = (Path.GetFullPath(value), null);
    }

    /// <summary>What the system's task bar and its mixer call the program. Set it before a window or a sound is opened.</summary>
    public static string ProgramName { get; set; } = AppDomain.CurrentDomain.FriendlyName;

    public static string AppVersion { get; } =
        (Assembly.GetEntryAssembly() ?? typeof(Device).Assembly).GetName().Version?.ToString(3) ?? "1.0.0";

    /// <summary>
    /// A name for this installation. It has a file of its own: a guest who lost it would lose the account with it.
    /// </summary>
    public static string DeviceId => deviceId ??= ReadDeviceId();

    /// <summary>Set once the program shall end; whoever runs the frames ends after the current one.</summary>
    public static bool IsQuitting { get; private set; }

    /// <summary>Shows a page in the user's browser. Tests and pictures put their own in its place.</summary>
    public static Action<string> Browser { get; set; } = ShowInBrowser;

    public static void Quit() => IsQuitting = true;

    /// <summary>Opens a web page outside the program. Only pages of the program's own server are opened: false for others.</summary>
    public static bool OpenUrl(string url)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var address) && Http.MayReach(address))
        {
            Browser(address.AbsoluteUri);
            return true;
        }
        Log.Warn($"'{url}' is no page of our server and was not opened");
        return false;
    }

    /// <summary>Whether scenes clean up behind them. A test, which goes through hundreds of them, goes without.</summary>
    public static bool SavesMemory { get; set; } = true;

    /// <summary>Gives back what nobody holds any more: worth its pause only between scenes.</summary>
    public static void FreeMemory()
    {
        if (SavesMemory)
            GC.Collect();
    }

    /// <summary>Gives it back to the system too, which takes longer and makes the next scene take it anew.</summary>
    public static void ReturnMemory()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, true, true);
        ReturnBlocks();
    }

    /// <summary>
    /// Gives back what native code has freed, such as decoded pictures: the GNU C library keeps it until it is asked. The picture
    /// doesn't stop for it.
    /// </summary>
    public static unsafe void ReturnBlocks()
    {
        if (NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out var trim))
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    /// <summary>
    /// From now on native blocks of this size go back to the system as soon as they are freed. Otherwise the GNU C library
    /// keeps up to 64 MB for each thread that has drawn a large picture, and <see cref="ReturnMemory"/> can't reach them.
    /// </summary>
    public static unsafe void ReturnBlocksFrom(int bytes)
    {
        const int trimThreshold = -1;
        const int mmapThreshold = -3;
        if (!NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "mallopt", out var option))
            return;
        foreach (var threshold in (int[])[trimThreshold, mmapThreshold])
            ((delegate* unmanaged<int, int, int>)option)(threshold, bytes);
    }

    /// <summary>A desktop has nothing that shakes.</summary>
    public static void Vibrate() { }

    private static void ShowInBrowser(string url)
    {
        try
        {
            Process.Start(new ProcessStartInfo(url) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception error)
        {
            Log.Warn($"No browser opened '{url}': {error.Message}");
        }
    }

    private static string ReadDeviceId()
    {
        var path = Path.Combine(DataFolder, "device-id");
        var known = Files.ReadText(path)?.Trim();
        if (!string.IsNullOrEmpty(known))
            return known;
        var fresh = Guid.NewGuid().ToString("N");
        Files.Write(path, fresh);
        return fresh;
    }
}
