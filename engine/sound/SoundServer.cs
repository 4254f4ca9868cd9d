using System.Runtime.InteropServices;
using SDL;

namespace Engine;

/// <summary>
/// The sound server that Linux desktops have. It may have no output for a while, or end and come back: the mix goes on in
/// silence then, and is heard again as soon as it can be.
/// </summary>
internal static unsafe partial class SoundServer
{
    private const string Library = "libpulse-simple.so.0";
    private const int Playback = 1;
    private const int Refused = 6;

    private static readonly TimeSpan UntilNextTry = TimeSpan.FromSeconds(2);

    /// <summary>False if no server runs here.</summary>
    public static bool Open()
    {
        nint stream;
        try
        {
            stream = Connect(out var error);
            if (stream == 0 && error == Refused)
                return false;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
        new Thread(() => Play(stream)) { IsBackground = true, Name = nameof(SoundServer) }.Start();
        return true;
    }

    private static void Play(nint stream)
    {
        // other programs may keep all cores busy. A player without the right to go before them gets it from the desktop,
        // where it grants that
        _ = SDL3.SDL_SetCurrentThreadPriority(SDL_ThreadPriority.SDL_THREAD_PRIORITY_HIGH);
        while (true)
        {
            if (stream != 0)
            {
                while (Write(stream, SoundDevice.NextPiece())) { }
                Free(stream);
                Log.Info("The sound server has gone; the game is silent until it is back");
            }
            Thread.Sleep(UntilNextTry);
            stream = Connect(out _);
        }
    }

    private static nint Connect(out int error)
    {
        const int FrameSize = 2 * sizeof(float);
        var format = new Format(BitConverter.IsLittleEndian ? 5 : 6, Mixer.Rate, 2);
        var room = new Room { Target = SoundDevice.Ahead * FrameSize };
        return New(null, Device.ProgramName, Playback, null, "", &format, 0, &room, out error);
    }

    /// <summary>Waits until the server has room.</summary>
    private static bool Write(nint stream, float[] piece)
    {
        fixed (float* samples = piece)
            return Write(stream, samples, (nuint)(piece.Length * sizeof(float)), out _) == 0;
    }

    [LibraryImport(Library, EntryPoint = "pa_simple_new", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint New(
        string? server,
        string program,
        int direction,
        string? device,
        string stream,
        Format* format,
        nint channels,
        Room* room,
        out int error
    );

    [LibraryImport(Library, EntryPoint = "pa_simple_write")]
    private static partial int Write(nint stream, float* samples, nuint bytes, out int error);

    [LibraryImport(Library, EntryPoint = "pa_simple_free")]
    private static partial void Free(nint stream);

    private readonly record struct Format(int Kind, uint Rate, byte Channels);

    /// <summary>How much the server holds, in bytes; what is -1 it chooses itself.</summary>
    private struct Room()
    {
        public uint Most = uint.MaxValue;
        public uint Target;
        public uint BeforeStart = uint.MaxValue;
        public uint Least = uint.MaxValue;
        public uint Piece = uint.MaxValue;
    }
}
