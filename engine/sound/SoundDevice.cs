using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The way from the mixer to the loudspeakers: the system asks for samples on a thread of its own.</summary>
internal static unsafe class SoundDevice
{
    /// <summary>What the system holds ready, in samples of each channel: 46 ms bridge a busy machine's pauses.</summary>
    public const int Ahead = 2048;

    /// <summary>A device that has asked for nothing for so many milliseconds is gone, or takes a rest.</summary>
    private const int Patience = 500;

    // a hundredth of a second: short enough for smooth changes of volume
    private static readonly float[] Piece = new float[2 * Mixer.Rate / 100];
    private static long askedAt = -Patience;

    /// <summary>Somebody listens.</summary>
    public static bool IsAsking => Environment.TickCount64 - Volatile.Read(ref askedAt) < Patience;

    public static void Open()
    {
        if (!(OperatingSystem.IsLinux() && SoundServer.Open()) && !OpenBySystem())
            Log.Info($"There is no sound device ({SDL_GetError()}); the game is silent");
    }

    /// <summary>The next piece of the mix: left and right by turns.</summary>
    public static float[] NextPiece()
    {
        Volatile.Write(ref askedAt, Environment.TickCount64);
        try
        {
            Mixer.Render(Piece);
        }
        catch (Exception error)
        {
            Log.Error(error, "Mixing");
        }
        return Piece;
    }

    private static bool OpenBySystem()
    {
        var format = new SDL_AudioSpec
        {
            format = BitConverter.IsLittleEndian ? SDL_AudioFormat.SDL_AUDIO_F32LE : SDL_AudioFormat.SDL_AUDIO_F32BE,
            channels = 2,
            freq = Mixer.Rate,
        };
        // SDL's own way to the sound server crashes where that has no output; and without any hardware the lowest layer
        // prints a page of errors
        if (OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, Directory.Exists("/dev/snd") ? "pipewire,alsa" : "pipewire");
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, $"{Ahead}");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return false;
        var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0);
        return stream != null && SDL_ResumeAudioStreamDevice(stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(nint user, SDL_AudioStream* stream, int wanted, int total)
    {
        for (; wanted > 0; wanted -= Piece.Length * sizeof(float))
            fixed (float* samples = NextPiece())
                SDL_PutAudioStreamData(stream, (nint)samples, Piece.Length * sizeof(float));
    }
}
