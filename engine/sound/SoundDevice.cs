using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The way from the mixer to the loudspeakers: the system asks for samples on a thread of its own.</summary>
internal static unsafe class SoundDevice
{
    // a hundredth of a second: short enough for smooth changes of volume
    private static readonly float[] Piece = new float[2 * Mixer.Rate / 100];

    public static bool Open()
    {
        var format = new SDL_AudioSpec
        {
            format = BitConverter.IsLittleEndian ? SDL_AudioFormat.SDL_AUDIO_F32LE : SDL_AudioFormat.SDL_AUDIO_F32BE,
            channels = 2,
            freq = Mixer.Rate,
        };
        // without any hardware the lowest layer prints a page of errors; a sound server may still be there
        if (OperatingSystem.IsLinux() && !Directory.Exists("/dev/snd"))
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio");
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0);
            if (stream != null && SDL_ResumeAudioStreamDevice(stream))
                return true;
        }
        Log.Info($"There is no sound device ({SDL_GetError()}); the game is silent");
        return false;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(nint user, SDL_AudioStream* stream, int wanted, int total)
    {
        try
        {
            fixed (float* samples = Piece)
                for (; wanted > 0; wanted -= Piece.Length * sizeof(float))
                {
                    Mixer.Render(Piece);
                    SDL_PutAudioStreamData(stream, (nint)samples, Piece.Length * sizeof(float));
                }
        }
        catch (Exception error)
        {
            Log.Error(error, "Mixing");
        }
    }
}
